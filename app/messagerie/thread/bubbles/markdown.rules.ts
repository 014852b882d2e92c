import { lexer, type Token } from 'marked';

import type { MentionEchange } from '@/api/conversation.types';
import { replaceMentions } from '@/core/mentions';
import { decodeEntities } from '@/ui/html/decodeEntities';
import { openableAddress } from '@/platform/links/openableAddress';

interface Look {
  isBold?: boolean;
  isItalic?: boolean;
  isStruck?: boolean;
  /** Between backquotes; so stands out, too, whom a mention addresses. */
  isCode?: boolean;
  /** An address that may be opened. */
  href?: string;
}

export interface MessageRun extends Look {
  text: string;
}

export interface MessageBlock {
  kind: 'paragraph' | 'heading' | 'item' | 'quote';
  /** As it was written: a list that begins with 7 or jumps from 3 to 5 stays so. */
  marker?: string;
  runs: MessageRun[];
}

/** Whether a mention addresses the reader. */
export type IsAddressed = (mention: MentionEchange) => boolean;

const LINE_BREAK = /<\/?br\/?>/g;
const ITEM = /^[-*+]\s/;
const MARKER = /^\s*(?:[-*+]|\d+[.)])(?=\s)/;

// Characters that nobody writes stand for the mentions, so that a name is never read as Markdown.
const [OPEN, CLOSE] = ['\uE000', '\uE001'];
const PLACEHOLDERS = /\uE000(\d+)\uE001/;

/** Every line is a paragraph of its own; list items stay together. */
function separateLines(text: string): string {
  const lines = text
    .replace(LINE_BREAK, '\n')
    .split('\n')
    .map((line) => line.trimStart());
  return lines
    .flatMap((line, index) => {
      const isWithinList = ITEM.test(line) && ITEM.test(lines[index + 1] ?? '');
      return isWithinList ? [line] : [line, ''];
    })
    .join('\n')
    .trim();
}

const childrenOf = (token: Token): Token[] | undefined =>
  'tokens' in token && token.tokens?.length ? token.tokens : undefined;

const LOOKS: Partial<Record<string, Look>> = {
  strong: { isBold: true },
  em: { isItalic: true },
  del: { isStruck: true },
  codespan: { isCode: true },
  code: { isCode: true },
};

type Write = (text: string, look: Look) => MessageRun[];

/** Whatever has no look here, HTML included, is shown as it was written. */
function readRuns(token: Token, write: Write, outer: Look = {}): MessageRun[] {
  const look = { ...outer, ...LOOKS[token.type] };
  if (token.type === 'br') return [{ text: '\n', ...outer }];
  if (token.type === 'link' || token.type === 'image') {
    const href = openableAddress(String(token.href)) ?? undefined;
    // Pictures aren't fetched: it would tell their sender who reads him, and when.
    const parts = (token.type === 'link' && childrenOf(token)) || [{ type: 'text', raw: token.text, text: token.text }];
    return parts.flatMap((part) => readRuns(part as Token, write, { ...look, href }));
  }
  const children = childrenOf(token);
  if (children) return children.flatMap((child) => readRuns(child, write, look));
  const isText = ['text', 'escape', 'codespan', 'code'].includes(token.type) && 'text' in token;
  return write(isText ? String(token.text) : token.raw.trimEnd(), look);
}

function readBlock(token: Token, write: Write): MessageBlock[] {
  switch (token.type) {
    case 'space':
      return [];
    case 'list':
      return (token.items as Token[]).map((item) => ({
        kind: 'item',
        marker: MARKER.exec(item.raw)?.[0]
          .trim()
          .replace(/^[-*+]$/, '•'),
        runs: readRuns(item, write),
      }));
    case 'blockquote':
      return [{ kind: 'quote', runs: readRuns(token, write) }];
    case 'heading':
      return [{ kind: 'heading', runs: readRuns(token, write) }];
    default:
      return [{ kind: 'paragraph', runs: readRuns(token, write) }];
  }
}

/** What a message says, ready to be drawn: Markdown from other people never becomes markup. */
export function parseMessage(
  commentaire: string,
  mentions: readonly MentionEchange[] = [],
  isAddressed: IsAddressed = () => false,
): MessageBlock[] {
  const named: MentionEchange[] = [];
  const hold = (mention: MentionEchange) => `${OPEN}${named.push(mention) - 1}${CLOSE}`;
  const text = replaceMentions(commentaire.replace(/[\uE000\uE001]/g, ''), mentions, hold, 'onceEach');

  const write: Write = (written, look) =>
    written.split(PLACEHOLDERS).flatMap((part, index) => {
      // Every second part is the number of a mention.
      if (index % 2 === 0) return part ? [{ text: decodeEntities(part), ...look }] : [];
      const mention = named[Number(part)];
      return [{ ...look, text: mention.nom, ...(isAddressed(mention) ? { isCode: true } : { isBold: true }) }];
    });
  return lexer(separateLines(text)).flatMap((token) => readBlock(token, write));
}
