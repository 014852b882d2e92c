import { decodeEntities } from '@/ui/html/decodeEntities';

// Notes are HTML when they come from the web site and plain text when they come from a phone, where "TA < 10 et
// pouls > 90" is no tag.

const BLOCKS = 'p|div|h[1-6]|ul|ol|li|dl|dt|dd|blockquote|pre|table|tr|hr|br';
const OTHERS =
  'a|b|i|u|s|em|strong|span|font|sub|sup|strike|del|ins|cite|code|mark|small|big|center|img|figure|figcaption|' +
  'td|th|thead|tbody|tfoot|caption|col|colgroup|section|article|html|head|body|meta|link|script|style|iframe|svg|o:p';
const ATTRIBUTES = String.raw`(?:\s+[\w:-]+\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'<>]+))*`;

const TAG = new RegExp(String.raw`(<!--[^]*?-->|</?(?:${BLOCKS}|${OTHERS})${ATTRIBUTES}\s*/?>)`, 'i');
const BLOCK_TAG = new RegExp(String.raw`^</?(?:${BLOCKS})\b`, 'i');

const isTag = (position: number) => position % 2 === 1;

/** The words of a note, a line for each of its paragraphs. */
export function cleanNoteText(text: string | null | undefined): string {
  const pieces = (text ?? '')
    .split(TAG)
    .map((piece, position) => (isTag(position) ? (BLOCK_TAG.test(piece) ? '\n' : '') : piece));
  const words =
    pieces.length > 1
      ? pieces
          .join('')
          .replace(/\n\s*\n/g, '\n')
          .trim()
      : pieces[0];
  return decodeEntities(words);
}

/** A note as HTML, with the signs and the lines that were typed. */
export function toNoteHtml(text: string | null | undefined): string {
  const pieces = (text ?? '').split(TAG);
  const html = pieces.map((piece, position) => (isTag(position) ? piece : piece.replace(/</g, '&lt;'))).join('');
  return pieces.length > 1 ? html : html.replace(/\r?\n/g, '<br>');
}
