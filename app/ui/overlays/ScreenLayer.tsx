import { Modal, View } from 'react-native';

import { fill } from '../styles/shared';
import type { LayerProps } from './LayerProps';

/** A layer over the whole window, which can be opened from anywhere in a screen. */
export function ScreenLayer({ label, onClose, isSliding = false, children }: LayerProps) {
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
      <View accessibilityViewIsModal onAccessibilityEscape={onClose} style={fill}>
        {children}
      </View>
    </Modal>
  );
}
