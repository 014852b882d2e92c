export interface HtmlEditorProps {
  label: string;
  /** Read once: from then on the editor owns its content, and nothing moves the caret. */
  initialHtml: string;
  /** What the first content and everything pasted go through. */
  sanitize: (html: string) => string;
  /** The whole content after each change; the empty text once nothing is left to be seen. */
  onChange: (html: string) => void;
  onBlur?: () => void;
  disabled?: boolean;
  /** Begins with the caret before its content. */
  autoFocus?: boolean;
}

/** Content without a letter that can be seen all the same. */
export const SEEN_ELEMENTS = 'img,hr,table,li';
