import { StyleSheet, View } from 'react-native';

import { Choice } from '@/ui/checkbox/Choice';
import { BLACK, middle, row, TOUCH_SIZE } from '@/ui/styles/shared';
import type { Importance } from '../brouillon/brouillon.types';
import { IconRedigerMessage } from './IconRedigerMessage';

const CHOICES = [
  { value: 'Haute', label: 'Message important', icon: 'importanceHaute' },
  { value: 'Question', label: 'Question', icon: 'importanceQuestion' },
] as const;

interface ImportanceButtonsProps {
  importance: Importance;
  /** Called with the pressed importance. Pressing the present one again removes it. */
  onChoose: (importance: Importance) => void;
  disabled: boolean;
}

export function ImportanceButtons({ importance, onChoose, disabled }: ImportanceButtonsProps) {
  return (
    <View style={styles.buttons}>
      {CHOICES.map(({ value, label, icon }) => (
        <Choice
          key={value}
          role="checkbox"
          label={label}
          isOn={importance === value}
          disabled={disabled}
          onPress={() => onChoose(value)}
          style={styles.button}
        >
          <IconRedigerMessage name={icon} width={20} height={20} fill={importance === value ? BLACK : 'lightgrey'} />
        </Choice>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Aligns the icons, which are smaller than their buttons, with the rest of the composer.
  buttons: { ...row, alignSelf: 'flex-end', marginLeft: -12 },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
