import { Modal, type ModalProps, View } from 'react-native';

import { fill } from '../styles/shared';
import type { LayerProps } from './LayerProps';
import { useIsInFront } from './topLayer';

/** By default an open layer turns an iPhone's screen upright. */
const ALL_ORIENTATIONS: ModalProps['supportedOrientations'] = [
  'portrait',
  'portrait-upside-down',
  'landscape',
  'landscape-left',
  'landscape-right',
];

/** A layer over the whole window, which can be opened from anywhere in a screen. It shows only while that screen does. */
export function ScreenLayer({ label, onClose, isSliding = false, children }: LayerProps) {
  if (!useIsInFront()) return null;
  return (
    <Modal
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={ALL_ORIENTATIONS}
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
