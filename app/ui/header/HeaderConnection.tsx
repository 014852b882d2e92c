import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { middle, WHITE } from '../styles/shared';

interface HeaderConnectionProps {
  isConnected: boolean | undefined;
}

export function HeaderConnection({ isConnected }: HeaderConnectionProps) {
  if (isConnected) return null;
  return (
    <View role="status" accessibilityLiveRegion="polite" style={styles.strip}>
      <Text style={styles.text}>En attente de réseau</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { ...middle, width: '100%', height: 25, elevation: 8, backgroundColor: COLORS.SECONDARY_DARKER_COLOR },
  text: { fontSize: 12, color: WHITE },
});
