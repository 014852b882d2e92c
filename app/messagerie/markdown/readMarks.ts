import MarkdownIt from 'markdown-it';

import { openableAddress } from '@/platform/links/openableAddress';

export interface MessageRun {
  text: string;
  isBold?: boolean;
  isItalic?: boolean;
  /** Between backquotes; so stands out, too, whom a mention addresses. */
  isCode?: boolean;
  /** An address that may be opened. */
  href?: string;
}

const ENDS_WORD = /[\p{L}\p{M}\p{N})\]%°]/u;
const BEGINS_WORD = /[\p{L}\p{N}([]/u;
const WWW_REST = /^[\w-]+(?:\.[\w-]+)+(?:[/?#](?:[^\s<>]*[\w/=])?)?/;

/** The backquote at `start` opens a piece that a lone one closes, neither of them within a word. */
function opensCode(source: string, start: number): boolean {
  if (ENDS_WORD.test(source.charAt(start - 1))) return false;
  const end = source.indexOf('`', start + 1);
  const after = source.charAt(end + 1);
  return end > 0 && after !== '`' && !BEGINS_WORD.test(after);
}

/** Knows the given marks only: "2*500 mg", "10**9" and "l`enfant" hold none. */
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

  // What leads nowhere is no link and keeps its brackets: "[Na](140)".
  reader.validateLink = (address) => openableAddress(address) !== null;
  reader.normalizeLinkText = (text) => text;
  // Many units and words are also endings of domains: "5mg.ml" is no address.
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

// A reader compiles long patterns: the first message pays for it, not the start of the app.
const readers: Partial<Record<Marks, MarkdownIt>> = {};

/** Cuts a text where its look changes. Whatever is no mark stays as it was typed. */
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
      // A phone shows no tooltip, and a link without words would not show at all.
      if (link?.start === runs.length) write(link.href ?? '[]()');
      if (link?.title) write(` "${link.title}"`);
      link = undefined;
    } else write(token.content, token.type === 'code_inline');
  }
  return runs;
}
