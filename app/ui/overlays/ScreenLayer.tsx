import { Modal, View } from 'react-native';

import { fill } from '../styles/shared';
import type { LayerProps } from './LayerProps';

/** Covers the whole window, from wherever it stands in a screen. */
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
