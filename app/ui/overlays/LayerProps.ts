import type { ReactNode } from 'react';

export interface LayerProps {
  /** What opened, for whoever can't see it. */
  label: string;
  /** The back button, or Escape. */
  onClose: () => void;
  /** The content slides up from the bottom. */
  isSliding?: boolean;
  children: ReactNode;
}
