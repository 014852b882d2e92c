import type { ReactNode } from 'react';
import type { ColorValue } from 'react-native';

import { Dialog } from './Dialog';

interface ModalFrame {
  showModal: boolean;
  /** Called by a touch beside the card, the close disc, the back button and Escape. */
  closeModal: () => void;
  /** A touch beside the card leaves it open. */
  ignoresTouchBeside?: boolean;
  customBackgroundColor?: ColorValue;
  children?: ReactNode;
}

/** A card without a title still needs a name for whoever can't see it. */
export type ModalProps = ModalFrame & ({ title: string; label?: undefined } | { title?: undefined; label: string });

export function ModalComponent(props: ModalProps) {
  return props.showModal ? <Dialog {...props} /> : null;
}
