import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { fill, middle, row, TOUCH_SIZE } from '@/ui/styles/shared';

export const GREY = '#6b6b6b';

interface EntreeProps {
  label: string;
  icon?: GlyphName;
  /** A drawing in place of `icon`. */
  drawing?: ReactNode;
  disabled?: boolean;
  'aria-expanded'?: boolean;
  onPress: () => void;
  /** Shown at the end of the line, such as a number or an arrow. */
  children?: ReactNode;
  /** Describes `children` in words, for screen readers. */
  note?: string | false;
}

/** A line of the drawer. */
export function Entree({ label, icon, drawing, children, note, ...handed }: EntreeProps) {
  return (
    <Touchable {...handed} label={[label, note]} style={styles.entree}>
      <View style={styles.icon}>{icon ? <Glyph name={icon} size={21} color={GREY} /> : drawing}</View>
      <Text style={styles.label}>{label}</Text>
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  entree: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE, paddingRight: 14 },
  icon: { ...middle, width: 44, marginLeft: 5 },
  label: { ...fill, fontSize: 17, color: GREY },
});
