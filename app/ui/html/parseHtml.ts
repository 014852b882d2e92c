import { Parser } from 'htmlparser2';

import { openableAddress } from '@/platform/links/openableAddress';
import { escapeSigns, isBlock, keepLineBreaks, removeTags } from './tags';
import { type Script, writeScript } from './writeScript';

interface Look {
  isBold?: boolean;
  isItalic?: boolean;
  isUnderlined?: boolean;
  isStruck?: boolean;
  /** The address of a link, if the app may open it. */
  href?: string;
  script?: Script;
  isUnseen?: boolean;
}

export interface Run extends Look {
  text: string;
}

export interface Block {
  kind: 'paragraph' | 'heading' | 'item';
  /** The bullet or the number of a list item. */
  marker?: string;
  runs: Run[];
}

const give = (look: Look, tags: string) => tags.split(' ').map((tag) => [tag, look] as const);

const LOOKS = new Map([
  ...give({ isBold: true }, 'b strong th dt'),
  ...give({ isItalic: true }, 'i em cite'),
  ...give({ isUnderlined: true }, 'u ins'),
  ...give({ isStruck: true }, 's strike del'),
  ...give({ script: 'sup' }, 'sup'),
  ...give({ script: 'sub' }, 'sub'),
  // The content of these elements isn't meant to be read.
  ...give({ isUnseen: true }, 'script style head title template iframe object noscript textarea svg math'),
]);

/** How many elements may stand inside each other. With many thousands the parser would be busy for seconds. */
const MAX_DEPTH = 100;

/** Joins blanks, and removes them at the beginning and at the end of a line, as a browser does. */
function tidy(runs: Run[]): Run[] {
  let isAfterBlank = true;
  const tidied = runs.flatMap((run) => {
    let text = run.text.replace(/ +/g, ' ').replace(/ ?\n ?/g, '\n');
    if (isAfterBlank) text = text.replace(/^ /, '');
    if (text === '') return [];
    isAfterBlank = /[ \n]$/.test(text);
    return [{ ...run, text: run.script ? writeScript(run.script, text) : text }];
  });
  const last = tidied.at(-1);
  if (last) last.text = last.text.replace(/[ \n]$/, '');
  return tidied.filter(({ text }) => text !== '');
}

/** Reads HTML or a plain text as paragraphs of formatted text. Elements that aren't listed above leave only their text. */
export function parseHtml(html: string): Block[] {
  const blocks: Block[] = [];
  const lists: { isOrdered: boolean; count: number }[] = [];
  const outerLooks: Look[] = [];
  let look: Look = {};
  let lookOfLastRun: Look | undefined;
  let block: Block = { kind: 'paragraph', runs: [] };
  let hasWords = false;

  const startBlock = (next: Omit<Block, 'runs'>) => {
    const runs = tidy(block.runs);
    if (runs.length > 0) blocks.push({ ...block, runs });
    block = { ...next, runs: [] };
    hasWords = false;
  };
  // The parser cuts a text at each entity: its pieces are joined again.
  const addText = (text: string) => {
    const last = block.runs.at(-1);
    if (last && lookOfLastRun === look) last.text += text;
    else block.runs.push({ ...look, text });
    lookOfLastRun = look;
    hasWords ||= text !== ' ';
  };
  const openBlock = (tag: string) => {
    // A paragraph that opens a list item stays on the line of the bullet.
    if (/^(p|div)$/.test(tag) && block.kind === 'item' && !hasWords) return;
    if (tag === 'ul' || tag === 'ol') lists.push({ isOrdered: tag === 'ol', count: 0 });
    const list = lists.at(-1);
    if (tag !== 'li' || !list) return startBlock({ kind: /^h\d/.test(tag) ? 'heading' : 'paragraph' });
    list.count += 1;
    startBlock({ kind: 'item', marker: list.isOrdered ? `${list.count}.` : '•' });
  };

  // The parser closes every opened tag in order, even those that the source left open.
  const parser = new Parser({
    onopentag(tag, { href = '' }) {
      if (outerLooks.push(look) > MAX_DEPTH) parser.pause();
      const own = tag === 'a' ? { href: openableAddress(href.trim()) ?? undefined } : LOOKS.get(tag);
      if (own) look = { ...look, ...own };
      if (look.isUnseen) return;
      if (tag === 'br') addText('\n');
      else if (tag === 'td' || tag === 'th') addText(' ');
      else if (isBlock(tag)) openBlock(tag);
    },
    ontext(text) {
      // Line breaks in the source count as blanks: only "br" makes a new line.
      if (!look.isUnseen) addText(text.replace(/[ \t\r\n\f]+/g, ' '));
    },
    onclosetag(tag) {
      if (!look.isUnseen && isBlock(tag)) {
        if (tag === 'ul' || tag === 'ol') lists.pop();
        startBlock({ kind: 'paragraph' });
      }
      look = outerLooks.pop() ?? {};
    },
  });
  parser.end(keepLineBreaks(escapeSigns(html)));
  // A paused parser leaves its elements open. The text is then read without its formatting, so that no word is lost.
  if (outerLooks.length > 0) return parseHtml(removeTags(html));
  startBlock({ kind: 'paragraph' });
  return blocks;
}
