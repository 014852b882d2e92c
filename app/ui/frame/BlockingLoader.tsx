import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { middle, whole } from '../styles/shared';
import { blockAround } from './blockAround';

export function BlockingLoader() {
  const layer = useRef<View>(null);

  useEffect(() => blockAround(layer.current), []);

  return (
    <View
      ref={layer}
      accessibilityViewIsModal
      role="progressbar"
      accessibilityLabel="Chargement en cours"
      style={styles.layer}
    >
      <ActivityIndicator size={45} color={COLORS.PRIMARY_COLOR} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...whole, ...middle, backgroundColor: '#00000033' },
});
