import { type ColorValue, StyleSheet, Text, View } from 'react-native';

import { getTrigram } from '@/core/helpers/texts';
import { middle, WHITE } from '../styles/shared';

interface VignettePsProps {
  lastName?: string | null;
  firstName?: string | null;
  size?: number;
  backgroundColor: ColorValue;
}

/** A person's initials on a disc. */
export function VignettePs({ lastName, firstName, size = 30, backgroundColor }: VignettePsProps) {
  const name = [firstName, lastName].filter(Boolean).join(' ');
  return (
    <View
      role="img"
      accessible={name !== ''}
      accessibilityLabel={name}
      style={[styles.disc, { width: size, height: size, borderRadius: size, backgroundColor }]}
    >
      <Text aria-hidden style={styles.text}>
        {getTrigram(lastName, firstName).slice(0, 3)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { ...middle, marginRight: 1 },
  text: { fontSize: 12, fontWeight: 'bold', lineHeight: 14, textAlign: 'center', color: WHITE },
});
