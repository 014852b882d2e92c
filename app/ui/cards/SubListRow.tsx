import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { BLACK, BORDER_GREY, fill, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';

interface SubListRowProps {
  title: string;
  names: readonly (string | null | undefined)[];
  /** Shown when `names` is empty. */
  empty?: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A row of a form that shows the entries of a list and opens the screen on which they are edited. */
export function SubListRow({ title, names, empty, disabled, onPress }: SubListRowProps) {
  return (
    <View style={styles.block}>
      <Touchable label={title} disabled={disabled} onPress={() => onPress()} style={styles.row}>
        <Text style={[styles.title, disabled && styles.grey]}>{title}</Text>
        <Glyph name="chevron-right" size={18} color={disabled ? TEXT_GREY : COLORS.PRIMARY_DARKER4_COLOR} />
      </Touchable>
      {names.map((name, index) => (
        <Text key={index} style={styles.name}>
          {name}
        </Text>
      ))}
      {names.length === 0 && !!empty && <Text style={[styles.name, styles.grey]}>{empty}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { margin: 10, paddingHorizontal: 10, borderWidth: 1, borderColor: BORDER_GREY, borderRadius: 10 },
  row: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  title: { ...fill, fontSize: 16, fontWeight: 'bold', color: COLORS.PRIMARY_DARKER4_COLOR },
  name: { marginBottom: 8, fontSize: 16, color: BLACK },
  grey: { color: TEXT_GREY },
});
