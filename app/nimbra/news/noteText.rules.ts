import { decodeEntities } from '@/ui/html/decodeEntities';

// A note from the web site is HTML, but one from a phone is plain text: "TA < 10 et pouls > 90" contains no tag.

const BLOCKS = 'p|div|h[1-6]|ul|ol|li|dl|dt|dd|blockquote|pre|table|tr|hr|br';
const OTHERS =
  'a|b|i|u|s|em|strong|span|font|sub|sup|strike|del|ins|cite|code|mark|small|big|center|img|figure|figcaption|' +
  'td|th|thead|tbody|tfoot|caption|col|colgroup|section|article|html|head|body|meta|link|script|style|iframe|svg|o:p';
const ATTRIBUTES = String.raw`(?:\s+[\w:-]+\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'<>]+))*`;

const TAG = new RegExp(String.raw`(<!--[^]*?-->|</?(?:${BLOCKS}|${OTHERS})${ATTRIBUTES}\s*/?>)`, 'i');
const BLOCK_TAG = new RegExp(String.raw`^</?(?:${BLOCKS})\b`, 'i');

const isTag = (position: number) => position % 2 === 1;

/** The plain text of a note, with one line for each paragraph. */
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

/** A note as HTML that shows the signs and lines as they were typed. */
export function toNoteHtml(text: string | null | undefined): string {
  const pieces = (text ?? '').split(TAG);
  const html = pieces.map((piece, position) => (isTag(position) ? piece : piece.replace(/</g, '&lt;'))).join('');
  return pieces.length > 1 ? html : html.replace(/\r?\n/g, '<br>');
}
