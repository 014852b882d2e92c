import type { ReactNode } from 'react';
import type { ColorValue } from 'react-native';

import { Dialog } from './Dialog';

interface ModalFrame {
  showModal: boolean;
  /** Called by a touch outside the card, its close button, the back button and Escape. */
  closeModal: () => void;
  /** Keeps the card open when somebody touches outside it. */
  ignoresTouchBeside?: boolean;
  customBackgroundColor?: ColorValue;
  children?: ReactNode;
}

/** Without a visible title the card needs a `label` for screen readers. */
export type ModalProps = ModalFrame & ({ title: string; label?: undefined } | { title?: undefined; label: string });

export function ModalComponent(props: ModalProps) {
  return props.showModal ? <Dialog {...props} /> : null;
}
