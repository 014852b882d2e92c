import { parseHtml } from './parseHtml';

/** For a text that may be HTML or may have been typed: in HTML alone its line breaks would be blanks. */
export const keepLineBreaks = (text: string): string =>
  text.replace(/(<\/?(?:br|p|div|ul|ol|li|h\d)\b[^<>]*>)\s*\n|\r?\n/gi, (_all, tag?: string) => tag ?? '<br>');

/** What `HtmlText` would show, without its looks: one line for each line and each paragraph. */
export const toPlainText = (html: string): string =>
  parseHtml(keepLineBreaks(html))
    .map(({ marker, runs }) => (marker ? `${marker} ` : '') + runs.map(({ text }) => text).join(''))
    .join('\n');
