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
  /** True while the message is being sent. */
  envoiEnCours: boolean;
  onBlur?: () => void;
}

export const PLACEHOLDER = 'Rédiger un message...';

/**
 * The greatest height of the field beside an open keyboard: beyond it the text scrolls, so that
 * the thread stays visible.
 */
export const BESIDE_KEYBOARD = 110;
