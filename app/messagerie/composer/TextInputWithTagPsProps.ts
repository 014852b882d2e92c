import type { Ref } from 'react';

import type { DisplayedPart } from './displayedParts.rules';

export interface Focusable {
  focus: () => void;
}

export interface TextInputWithTagPsProps {
  ref?: Ref<Focusable>;
  displayedParts: DisplayedPart[];
  setDisplayedParts: (parts: DisplayedPart[]) => void;
  setCursorPosition: (position: number) => void;
  /** The message is on its way. */
  envoiEnCours: boolean;
  onBlur?: () => void;
}

export const PLACEHOLDER = 'Rédiger un message...';

/** How high the field grows before it scrolls, so that the thread stays in sight. */
export const BESIDE_KEYBOARD = 110;
