import MarkdownIt from 'markdown-it';

import { openableAddress } from '@/platform/links/openableAddress';

export interface MessageRun {
  text: string;
  isBold?: boolean;
  isItalic?: boolean;
  /** True for a text between backquotes, and for a mention of the reader, which is highlighted in the same way. */
  isCode?: boolean;
  /** The address of a link, if the app may open it. */
  href?: string;
}

const ENDS_WORD = /[\p{L}\p{M}\p{N})\]%°]/u;
const BEGINS_WORD = /[\p{L}\p{N}([]/u;
const WWW_REST = /^[\w-]+(?:\.[\w-]+)+(?:[/?#](?:[^\s<>]*[\w/=])?)?/;

/**
 * Whether the backquote at `start` begins a piece of code: another single one must end it, and
 * neither may stand inside a word.
 */
function opensCode(source: string, start: number): boolean {
  if (ENDS_WORD.test(source.charAt(start - 1))) return false;
  const end = source.indexOf('`', start + 1);
  const after = source.charAt(end + 1);
  return end > 0 && after !== '`' && !BEGINS_WORD.test(after);
}

/** Makes a parser for the given marks only. Signs as in "2*500 mg", "10**9" and "l`enfant" stay text. */
function createReader(marks: string[], rules: string[]): MarkdownIt {
  const reader = new MarkdownIt('zero', { linkify: true }).enable(rules);
  reader.inline.ruler.before('backticks', 'plain_signs', (state, isSilent) => {
    const { src, pos, posMax } = state;
    if (!'*_`'.includes(src[pos])) return false;
    let end = pos + 1;
    while (end < posMax && src[end] === src[pos]) end += 1;
    const signs = src.slice(pos, end);
    const isWithinWord = ENDS_WORD.test(src.charAt(pos - 1)) && BEGINS_WORD.test(src.charAt(end));
    if (marks.includes(signs) && !isWithinWord && (signs !== '`' || opensCode(src, pos))) return false;
    if (!isSilent) state.pending += signs;
    state.pos = end;
    return true;
  });

  // An address that can't be opened makes no link: "[Na](140)" keeps its brackets.
  reader.validateLink = (address) => openableAddress(address) !== null;
  reader.normalizeLinkText = (text) => text;
  // Many units and words are also endings of domain names: "5mg.ml" must not become a link.
  reader.linkify.set({ fuzzyLink: false }).add('www.', {
    validate: (text, position) => WWW_REST.exec(text.slice(position))?.[0].length ?? 0,
    normalize: (match) => {
      match.url = `https://${match.url}`;
    },
  });
  return reader;
}

const SETTINGS = {
  all: { marks: ['**', '_', '`'], rules: ['emphasis', 'backticks', 'link', 'linkify'] },
  bold: { marks: ['**'], rules: ['emphasis'] },
};
export type Marks = keyof typeof SETTINGS;

// Parsers are made on first use, because they compile long patterns: that must not delay the app's start.
const readers: Partial<Record<Marks, MarkdownIt>> = {};

/** Cuts a text into pieces of the same format. Everything that isn't a mark stays as it was typed. */
export function readMarks(text: string, marks: Marks): MessageRun[] {
  const reader = (readers[marks] ??= createReader(SETTINGS[marks].marks, SETTINGS[marks].rules));
  const runs: MessageRun[] = [];
  let [bold, italic] = [0, 0];
  let link: { href?: string; title: string | null; start: number } | undefined;
  const write = (words: string, isCode = false) => {
    if (words) runs.push({ text: words, isBold: bold > 0, isItalic: italic > 0, isCode, href: link?.href });
  };

  for (const token of reader.parseInline(text, {})[0]?.children ?? []) {
    if (token.tag === 'strong') bold += token.nesting;
    else if (token.tag === 'em') italic += token.nesting;
    else if (token.type === 'link_open') {
      const href = openableAddress(token.attrGet('href') ?? '') ?? undefined;
      link = { href, title: token.attrGet('title'), start: runs.length };
    } else if (token.type === 'link_close') {
      // A link without words would be invisible, and a phone shows no tooltip: both texts are written out.
      if (link?.start === runs.length) write(link.href ?? '[]()');
      if (link?.title) write(` "${link.title}"`);
      link = undefined;
    } else write(token.content, token.type === 'code_inline');
  }
  return runs;
}
