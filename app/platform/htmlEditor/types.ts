export interface HtmlEditorProps {
  label: string;
  /** The first content. Later changes of this property are ignored: they would move the caret. */
  initialHtml: string;
  /** Cleans the first content and everything that is pasted. */
  sanitize: (html: string) => string;
  /** Called with the whole content after each change; with an empty text when nothing visible is left. */
  onChange: (html: string) => void;
  onBlur?: () => void;
  disabled?: boolean;
  /** Starts with the caret at the beginning of the content. */
  autoFocus?: boolean;
}

/** Elements that are visible without holding a letter. */
export const SEEN_ELEMENTS = 'img,hr,table,li';
