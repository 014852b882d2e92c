import { parseHtml } from './parseHtml';

/** Turns line breaks into `<br>`, for a text that may be HTML or plain: HTML would show them as blanks. */
export const keepLineBreaks = (text: string): string =>
  text.replace(/(<\/?(?:br|p|div|ul|ol|li|h\d)\b[^<>]*>)\s*\n|\r?\n/gi, (_all, tag?: string) => tag ?? '<br>');

/** The text that `HtmlText` would show, without formatting: one line for each line and paragraph. */
export const toPlainText = (html: string): string =>
  parseHtml(keepLineBreaks(html))
    .map(({ marker, runs }) => (marker ? `${marker} ` : '') + runs.map(({ text }) => text).join(''))
    .join('\n');
