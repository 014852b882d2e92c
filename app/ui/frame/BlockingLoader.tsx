import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useTouch } from '../buttons/useTouch';
import { middle, whole } from '../styles/shared';
import { blockAround } from './blockAround';

export function BlockingLoader() {
  const layer = useRef<View>(null);

  useEffect(() => blockAround(layer.current), []);
  // Somebody who keeps tapping while he waits must not press what then appears: `useTouch` has to know of these touches.
  const touch = useTouch(undefined);

  return (
    <View
      ref={layer}
      accessibilityViewIsModal
      role="progressbar"
      accessibilityLabel="Chargement en cours"
      onStartShouldSetResponder={() => true}
      onResponderRelease={touch}
      style={styles.layer}
    >
      <ActivityIndicator size={45} color={COLORS.PRIMARY_COLOR} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...whole, ...middle, backgroundColor: '#00000033' },
});
