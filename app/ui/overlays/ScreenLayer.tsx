import { Modal, View } from 'react-native';

import { fill } from '../styles/shared';
import type { LayerProps } from './LayerProps';
import { useIsInFront } from './topLayer';

/** A layer over the whole window, which can be opened from anywhere in a screen. It shows only while that screen does. */
export function ScreenLayer({ label, onClose, isSliding = false, children }: LayerProps) {
  if (!useIsInFront()) return null;
  return (
    <Modal
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={label}
      animationType={isSliding ? 'slide' : 'none'}
      onRequestClose={onClose}
    >
      <View style={fill}>{children}</View>
    </Modal>
  );
}
