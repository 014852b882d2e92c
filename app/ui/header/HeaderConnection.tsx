import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { SpokenText } from '../spoken/SpokenText';
import { middle, WHITE } from '../styles/shared';

interface HeaderConnectionProps {
  isConnected: boolean | undefined;
}

export function HeaderConnection({ isConnected }: HeaderConnectionProps) {
  if (isConnected) return null;
  return (
    <View style={styles.strip}>
      <SpokenText role="status" style={styles.text}>
        En attente de réseau
      </SpokenText>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { ...middle, width: '100%', height: 25, elevation: 8, backgroundColor: COLORS.SECONDARY_DARKER_COLOR },
  text: { fontSize: 12, color: WHITE },
});
