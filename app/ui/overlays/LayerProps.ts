import type { ReactNode } from 'react';

export interface LayerProps {
  /** Says what has opened, for screen readers. */
  label: string;
  /** Called by the back button, or by Escape. */
  onClose: () => void;
  /** Makes the content slide up from the bottom. */
  isSliding?: boolean;
  children: ReactNode;
}
