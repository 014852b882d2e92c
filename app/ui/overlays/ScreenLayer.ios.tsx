import { Modal, type ModalProps } from 'react-native';

import { AppLayer } from './AppLayer';
import type { LayerProps } from './LayerProps';
import { useIsInFront } from './topLayer';

/** By default an open layer turns the screen upright. */
const ALL_ORIENTATIONS: ModalProps['supportedOrientations'] = [
  'portrait',
  'portrait-upside-down',
  'landscape',
  'landscape-left',
  'landscape-right',
];

/**
 * A layer over the whole window, which can be opened from anywhere in a screen. It shows only while that screen does.
 * Its content slides, not its window: while a window slides away, iOS opens no other and doesn't close the one below.
 */
export function ScreenLayer(props: LayerProps) {
  if (!useIsInFront()) return null;
  return (
    <Modal
      visible
      transparent
      supportedOrientations={ALL_ORIENTATIONS}
      animationType="none"
      onRequestClose={props.onClose}
    >
      <AppLayer {...props} />
    </Modal>
  );
}
