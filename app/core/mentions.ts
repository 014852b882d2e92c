import type { Id } from './ids';

/** In a stored text, a mention is this token followed by the professional's identifier, without any end mark. */
export const MENTION_TOKEN = '@tagps_';
/** Stands for all members in place of an identifier. */
export const EVERYONE = 'everyone';

interface Mentioned {
  idTechPs?: Id | null;
}

/** With "all" an entry replaces every mention of its professional; with "onceEach" each entry replaces one. */
type Use = 'all' | 'onceEach';

const escape = (text: string): string => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Writes names in place of the tokens; a token of somebody who isn't in the list stays. */
export function replaceMentions<Mention extends Mentioned>(
  text: string,
  list: readonly Mention[],
  render: (mention: Mention) => string,
  use: Use = 'all',
): string {
  if (!text.includes(MENTION_TOKEN)) return text;
  const entries = new Map<string, Mention[]>();
  for (const mention of list) {
    const id = String(mention.idTechPs ?? '');
    if (id) entries.set(id, [...(entries.get(id) ?? []), mention]);
  }
  if (entries.size === 0) return text;

  // The longest identifiers come first: the token of 123 also begins like the one of 12.
  const ids = [...entries.keys()].sort((one, other) => other.length - one.length);
  const tokens = new RegExp(`${MENTION_TOKEN}(${ids.map(escape).join('|')})`, 'g');
  return text.replace(tokens, (token, id: string) => {
    const left = entries.get(id) ?? [];
    const mention = use === 'all' ? left[0] : left.shift();
    return mention ? render(mention) : token;
  });
}

/**
 * Gives the mentioned people who don't get the message their plain name: its readers know only each other, and couldn't
 * replace the token.
 */
export function nameAbsent(
  text: string,
  mentions: readonly { idTechPs: Id; nom: string }[],
  recipients: readonly Id[],
): string {
  const present = [...recipients, EVERYONE].map((idTechPs) => ({ idTechPs, nom: MENTION_TOKEN + idTechPs }));
  return replaceMentions(text, [...present, ...mentions], ({ nom }) => nom);
}
