export interface Run {
  text: string;
  isBold: boolean;
  isItalic: boolean;
  isUnderlined: boolean;
  isStruck: boolean;
  /** An address that may be opened. */
  href?: string;
}

export interface Block {
  kind: 'paragraph' | 'heading' | 'item';
  /** The bullet or the number of an item. */
  marker?: string;
  runs: Run[];
}
