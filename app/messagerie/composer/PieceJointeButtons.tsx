import { StyleSheet, View } from 'react-native';

import type { PictureName } from '@/images/pictures';
import { Touchable } from '@/ui/buttons/Touchable';
import { Picture } from '@/ui/icons/Picture';
import { middle, row, TOUCH_SIZE } from '@/ui/styles/shared';

export type PieceJointeSource = 'library' | 'camera' | 'files';

const BUTTONS: { source: PieceJointeSource; label: string; picture: PictureName }[] = [
  { source: 'library', label: 'Joindre une photo', picture: 'conversation/btn-img.mobile.png' },
  { source: 'camera', label: 'Prendre une photo', picture: 'conversation/btn-photo.mobile.png' },
  { source: 'files', label: 'Joindre un fichier', picture: 'conversation/btn-pj.mobile.png' },
];

interface PieceJointeButtonsProps {
  onChoose: (source: PieceJointeSource) => void;
  disabled: boolean;
}

export function PieceJointeButtons({ onChoose, disabled }: PieceJointeButtonsProps) {
  return (
    <View style={styles.buttons}>
      {BUTTONS.map(({ source, label, picture }) => (
        <Touchable
          key={source}
          label={label}
          disabled={disabled}
          onPress={() => onChoose(source)}
          style={[styles.button, disabled && styles.disabled]}
        >
          <Picture name={picture} />
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Aligns the icons, which are smaller than their buttons, with the rest of the composer.
  buttons: { ...row, marginLeft: -10 },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  disabled: { opacity: 0.4 },
});
