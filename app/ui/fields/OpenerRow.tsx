import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';

interface OpenerRowProps {
  label: string;
  /** The chosen value, at the end of the row. */
  value?: string;
  /** Several chosen values, one under the other. */
  lines?: readonly (string | null | undefined)[];
  icon?: GlyphName;
  disabled?: boolean;
  onPress: () => void;
}

/** A row of a form whose value is chosen on another screen. */
export function OpenerRow({ label, value, lines, icon = 'chevron-right', disabled, onPress }: OpenerRowProps) {
  return (
    <View style={styles.block}>
      <Touchable
        label={value ? `${label} : ${value}` : label}
        disabled={disabled}
        onPress={() => onPress()}
        style={[styles.row, disabled && styles.disabled]}
      >
        <Text style={styles.label}>{label}</Text>
        {value ? <Text style={styles.value}>{value}</Text> : null}
        <Glyph name={icon} solid size={16} color={COLORS.PRIMARY_COLOR} />
      </Touchable>
      {lines?.map((line, index) => (
        <Text key={index} style={[styles.value, styles.line]}>
          {line}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginHorizontal: 10 },
  row: { ...row, alignItems: 'center', gap: 10, minHeight: TOUCH_SIZE },
  disabled: { opacity: 0.5 },
  label: { ...fill, fontSize: 16, color: BLACK },
  value: { fontSize: 15, color: TEXT_GREY },
  line: { marginBottom: 6, marginLeft: 10, fontWeight: 'bold' },
});
