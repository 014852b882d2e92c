import { openableAddress } from '@/platform/links/openableAddress';
import { decodeEntities } from './decodeEntities';
import type { Block, Run } from './types';

// A comment, a tag with its attributes, or the text between two of them.
const TOKENS = /<!--[\s\S]*?(?:-->|$)|<(\/?)([a-z][a-z0-9]*)\b((?:"[^"]*"|'[^']*'|[^'">])*)>|<[!?][^>]*>|[^<]+|</gi;

/** What stands inside these is no text for people. */
const UNSEEN =
  /<(script|style|head|title|template|iframe|object|noscript|textarea|svg|math)\b[\s\S]*?(?:<\/\1\s*>|$)/gi;

const BLOCKS = /^(p|div|h[1-6]|ul|ol|li|dl|dt|dd|blockquote|pre|table|tr|hr|section|article|header|footer|address)$/;

const BOLD = ['b', 'strong', 'th', 'dt'];
const ITALIC = ['i', 'em', 'cite'];
const UNDERLINED = ['u', 'ins'];
const STRUCK = ['s', 'strike', 'del'];
const INLINE = [...BOLD, ...ITALIC, ...UNDERLINED, ...STRUCK, 'a'];

function readHref(attributes: string): string | undefined {
  const [, , quoted, bare] = /(?:^|\s)href\s*=\s*(?:(["'])(.*?)\1|([^\s"']+))/is.exec(attributes) ?? [];
  return openableAddress(decodeEntities(quoted ?? bare ?? '').trim()) ?? undefined;
}

/** White space counts once, and not at all where a line begins or ends. */
function tidy(runs: Run[]): Run[] {
  let before = '\n';
  const tidied = runs.map((run) => {
    let text = '';
    for (const character of run.text) {
      if (character === ' ' && /[ \n]/.test(before)) continue;
      if (character === '\n' && before === ' ') text = text.replace(/ $/, '');
      text += character;
      before = character;
    }
    return { ...run, text };
  });
  const last = tidied.at(-1);
  if (last) last.text = last.text.replace(/ ?\n?$/, '');
  return tidied.filter(({ text }) => text !== '');
}

/** Reads a server's HTML as texts with their looks: only what is named here comes through, whatever it held. */
export function parseHtml(html: string): Block[] {
  const blocks: Block[] = [];
  const open: { tag: string; href?: string }[] = [];
  const lists: { isOrdered: boolean; count: number }[] = [];
  let block: Block = { kind: 'paragraph', runs: [] };

  const startBlock = (next: Omit<Block, 'runs'>) => {
    const runs = tidy(block.runs);
    if (runs.length > 0) blocks.push({ ...block, runs });
    block = { ...next, runs: [] };
  };
  const isIn = (tags: string[]) => open.some(({ tag }) => tags.includes(tag));
  const addText = (text: string) =>
    block.runs.push({
      text,
      isBold: isIn(BOLD),
      isItalic: isIn(ITALIC),
      isUnderlined: isIn(UNDERLINED),
      isStruck: isIn(STRUCK),
      href: open.findLast(({ tag }) => tag === 'a')?.href,
    });

  const openBlock = (tag: string) => {
    if (tag === 'ul' || tag === 'ol') lists.push({ isOrdered: tag === 'ol', count: 0 });
    const list = lists.at(-1);
    if (tag !== 'li' || !list) return startBlock({ kind: /^h\d/.test(tag) ? 'heading' : 'paragraph' });
    list.count += 1;
    startBlock({ kind: 'item', marker: list.isOrdered ? `${list.count}.` : '•' });
  };
  const closeBlock = (tag: string) => {
    if (tag === 'ul' || tag === 'ol') lists.pop();
    startBlock({ kind: 'paragraph' });
  };

  for (const [token, slash, name, attributes] of html.replace(UNSEEN, '').matchAll(TOKENS)) {
    const tag = name?.toLowerCase();
    if (!tag) {
      // Line breaks of the source are blanks; only "br" makes a line.
      if (!/^<[!?]/.test(token)) addText(decodeEntities(token.replace(/[ \t\r\n\f]+/g, ' ')));
    } else if (tag === 'br') addText('\n');
    else if (tag === 'td' || tag === 'th') addText(' ');
    else if (BLOCKS.test(tag)) {
      // A paragraph inside an item stands beside the item's mark.
      const isBesideMark = /^(p|div)$/.test(tag) && block.kind === 'item' && tidy(block.runs).length === 0;
      if (slash) closeBlock(tag);
      else if (!isBesideMark) openBlock(tag);
    }
    if (tag && INLINE.includes(tag)) {
      if (!slash) open.push({ tag, href: tag === 'a' ? readHref(attributes) : undefined });
      else {
        const index = open.findLastIndex((entry) => entry.tag === tag);
        if (index >= 0) open.splice(index, 1);
      }
    }
  }
  startBlock({ kind: 'paragraph' });
  return blocks;
}
