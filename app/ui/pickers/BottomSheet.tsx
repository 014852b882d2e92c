import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { useSystemInsets } from '../frame/systemInsets';
import { Backdrop } from '../overlays/Backdrop';
import { DialogMessages } from '../overlays/DialogMessages';
import { ScreenLayer } from '../overlays/ScreenLayer';
import { fill, middle, TOUCH_SIZE, WHITE } from '../styles/shared';

interface BottomSheetProps {
  label: string;
  /** Called when the sheet is closed without "OK". */
  onClose: () => void;
  onConfirm: () => void;
  isPadded?: boolean;
  children: ReactNode;
}

const HEIGHT = 255;

/** A sheet at the bottom of the screen for the wheel of a picker. */
export function BottomSheet({ label, onClose, onConfirm, isPadded = false, children }: BottomSheetProps) {
  const { bottom } = useSystemInsets();

  return (
    <ScreenLayer label={label} onClose={onClose} isSliding>
      <Backdrop color="#00000033" onPress={onClose} />
      <View style={[styles.panel, isPadded && styles.padded, { height: HEIGHT + bottom }]}>
        <Touchable label="OK" onPress={onConfirm} style={styles.button}>
          <Text style={styles.ok}>OK</Text>
        </Touchable>
        <View style={[styles.content, { marginBottom: bottom }]}>{children}</View>
      </View>
      <DialogMessages />
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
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
