import { decodeEntities } from './decodeEntities';
import { parseHtml } from './parseHtml';
import { escapeSigns } from './tags';

/** The text without formatting, with one line for each line and paragraph. A text without any tag keeps its blanks. */
export function toPlainText(text: string): string {
  const html = escapeSigns(text);
  if (!html.includes('<')) return decodeEntities(html);
  return parseHtml(text)
    .map(({ marker, runs }) => (marker ? `${marker} ` : '') + runs.map((run) => run.text).join(''))
    .join('\n');
}
