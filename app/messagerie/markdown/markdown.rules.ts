import type { MentionEchange } from '@/api/conversation.types';
import type { Id } from '@/core/ids';
import { replaceMentions } from '@/core/mentions';
import { type MessageRun, readMarks } from './readMarks';

/** A paragraph, or an item of a list. */
export interface MessageBlock {
  /** The sign or number of a list item, as it was typed: "+ 2 kg" must not become "- 2 kg". */
  marker?: string;
  runs: MessageRun[];
}

export interface UserForMention {
  idTechPs?: Id | null;
  nom?: string | null;
  libelle?: string | null;
}

/** Whether a mention means the reader himself. */
export type IsAddressed = (mention: MentionEchange) => boolean;

const LINE_BREAK = /<\/?br\/?>|\r\n?/g;
const MARKER = /^(?:[-*+]|\d{1,3}[.)])(?=\s)/;

// Private characters stand for mentions while the text is parsed, so that no name is read as Markdown.
const [OPEN, CLOSE] = ['\uE000', '\uE001'];
const PLACEHOLDERS = /\uE000(\d+)\uE001/;

/** Replaces the mentions by private characters, and gives the function that puts the names back after parsing. */
function holdMentions<Mention extends UserForMention>(
  commentaire: string,
  mentions: readonly Mention[],
  use: 'all' | 'onceEach',
  lookOf: (mention: Mention) => Partial<MessageRun>,
) {
  const held: Mention[] = [];
  const hold = (mention: Mention) => `${OPEN}${held.push(mention) - 1}${CLOSE}`;
  const written = commentaire.replace(/[\uE000\uE001]/g, '').replace(LINE_BREAK, '\n');
  const putNames = (run: MessageRun): MessageRun[] =>
    run.text.split(PLACEHOLDERS).flatMap((part, index) => {
      // In the split text, every second part is the number of a mention.
      if (index % 2 === 0) return part ? [{ ...run, text: part }] : [];
      const mention = held[Number(part)];
      return [{ ...run, text: mention.nom || mention.libelle || '', ...lookOf(mention) }];
    });
  return { text: replaceMentions(written, mentions, hold, use), putNames };
}

/** Parses a message for display. Each line is a block of its own, and no text of the message becomes HTML. */
export function parseMessage(
  commentaire: string,
  mentions: readonly MentionEchange[] = [],
  isAddressed: IsAddressed = () => false,
): MessageBlock[] {
  const { text, putNames } = holdMentions(commentaire, mentions, 'onceEach', (mention) =>
    isAddressed(mention) ? { isCode: true } : { isBold: true },
  );
  return text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .map((line) => {
      const marker = MARKER.exec(line)?.[0];
      const words = line.slice(marker?.length).trimStart();
      return { marker, runs: readMarks(words, 'all').flatMap(putNames) };
    });
}

/** Parses the quote of an answered message, which shows no formatting but bold. */
export function parseQuote(commentaire: string, users: readonly UserForMention[]): MessageRun[] {
  const { text, putNames } = holdMentions(commentaire, users, 'all', () => ({ isBold: true }));
  return readMarks(text, 'bold').flatMap(putNames);
}
