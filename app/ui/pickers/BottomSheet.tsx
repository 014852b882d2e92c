import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Backdrop } from '../overlays/Backdrop';
import { ScreenLayer } from '../overlays/ScreenLayer';
import { fill, middle, TOUCH_SIZE, WHITE } from '../styles/shared';

interface BottomSheetProps {
  label: string;
  /** Left without "OK". */
  onClose: () => void;
  onConfirm: () => void;
  isPadded?: boolean;
  children: ReactNode;
}

/** Holds the wheel of a picker. */
export function BottomSheet({ label, onClose, onConfirm, isPadded = false, children }: BottomSheetProps) {
  return (
    <ScreenLayer label={label} onClose={onClose} isSliding>
      <Backdrop color="#00000033" onPress={onClose} />
      <View style={[styles.panel, isPadded && styles.padded]}>
        <Touchable label="OK" onPress={onConfirm} style={styles.button}>
          <Text style={styles.ok}>OK</Text>
        </Touchable>
        <View style={styles.content}>{children}</View>
      </View>
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 255,
    borderTopWidth: 0.5,
    borderTopColor: 'lightgrey',
    backgroundColor: WHITE,
  },
  padded: { padding: 12 },
  button: {
    ...middle,
    minHeight: TOUCH_SIZE,
    marginTop: 10,
    marginHorizontal: 10,
    borderRadius: 10,
    backgroundColor: COLORS.PRIMARY_COLOR,
  },
  ok: { fontSize: 18, color: WHITE },
  content: { ...fill, justifyContent: 'center', overflow: 'hidden' },
});
