import type { Id } from '@/core/ids';
import { EVERYONE, MENTION_TOKEN, replaceMentions } from '@/core/mentions';
import type { Mention } from '../brouillon/brouillon.types';

export const partTypes = { TEXT: 'TEXT', TAGPS: 'TAGPS' } as const;

/** A mentioned person, or everybody. */
export interface Mentionne {
  idTechPs: Id;
  libelle: string;
}

export const TOUS: Mentionne = { idTechPs: EVERYONE, libelle: 'tous' };

interface Part {
  text: string;
  /** The part's place in the whole text, end excluded, in UTF-16 units like the positions of the text field. */
  position: { start: number; end: number };
}

interface TextPart extends Part {
  partType: typeof partTypes.TEXT;
}

interface TagPsPart extends Part {
  partType: typeof partTypes.TAGPS;
  destinataire: Mentionne;
}

/** A piece of the text being written: plain text, or a mention, which can only be kept or deleted as a whole. */
export type DisplayedPart = TextPart | TagPsPart;

type Piece = string | Mentionne;

/** Puts the pieces one behind the other and joins neighbouring texts. */
function layOut(pieces: Piece[]): DisplayedPart[] {
  const parts: DisplayedPart[] = [];
  for (const piece of pieces) {
    const last = parts.at(-1);
    const start = last?.position.end ?? 0;
    if (typeof piece !== 'string') {
      const text = `@${piece.libelle}`;
      const position = { start, end: start + text.length };
      parts.push({ partType: partTypes.TAGPS, text, position, destinataire: piece });
    } else if (last?.partType === partTypes.TEXT) {
      const position = { start: last.position.start, end: start + piece.length };
      parts[parts.length - 1] = { ...last, text: last.text + piece, position };
    } else if (piece) {
      parts.push({ partType: partTypes.TEXT, text: piece, position: { start, end: start + piece.length } });
    }
  }
  return parts;
}

const toPiece = (part: DisplayedPart): Piece => (part.partType === partTypes.TAGPS ? part.destinataire : part.text);

export const getDisplayedText = (parts: DisplayedPart[]): string => parts.map(({ text }) => text).join('');

/** The part in which the cursor stands: -1 when there is none, the earlier one on a border. */
export function getPartIndexByCursor(
  parts: DisplayedPart[],
  cursor: number,
  isEndIncluded = true,
  isStartIncluded = true,
): number {
  return parts.findIndex(
    ({ position: { start, end } }) =>
      (isStartIncluded ? cursor >= start : cursor > start) && (isEndIncluded ? cursor <= end : cursor < end),
  );
}

interface Change {
  /** The range of the old text that was replaced. */
  start: number;
  end: number;
  inserted: string;
}

/** Compares two texts as if a single piece had been replaced by another. */
export function findChange(before: string, after: string): Change {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start += 1;
  let tail = 0;
  while (tail < shorter - start && before.at(-1 - tail) === after.at(-1 - tail)) tail += 1;
  return { start, end: before.length - tail, inserted: after.slice(start, after.length - tail) };
}

/**
 * Whether a change deletes a mention. Changing any of its characters does, and so does writing right before it, except
 * an "@", which may begin another mention.
 */
const isTouched = ({ position }: DisplayedPart, { start, end, inserted }: Change): boolean =>
  (start < position.end && end > position.start) || (position.start === end && inserted !== '' && inserted !== '@');

/**
 * Between two equal letters nobody can tell which one was typed or deleted. Of the possible places, this takes the one
 * that leaves the mentions alone.
 */
function spareMentions(change: Change, text: string, parts: DisplayedPart[]): Change {
  const mentions = parts.filter(({ partType }) => partType === partTypes.TAGPS);
  const isReplacement = change.inserted !== '' && change.end > change.start;
  let moved = change;
  while (mentions.some((part) => isTouched(part, moved))) {
    const { start, end, inserted } = moved;
    const letter = text[start - 1];
    if (isReplacement || !letter || !(inserted || text.slice(start, end)).endsWith(letter)) return change;
    moved = { start: start - 1, end: end - 1, inserted: inserted && letter + inserted.slice(0, -1) };
  }
  return moved;
}

/** The new parts after the text field has changed; the same list when nothing has. */
export function generateDisplayedPartsFromChangedText(newText: string, parts: DisplayedPart[]): DisplayedPart[] {
  const text = getDisplayedText(parts);
  if (newText === text) return parts;
  const change = spareMentions(findChange(text, newText), text, parts);
  const before: Piece[] = [];
  const after: Piece[] = [];
  for (const part of parts) {
    const { start, end } = part.position;
    if (part.partType === partTypes.TEXT) {
      before.push(part.text.slice(0, Math.max(0, change.start - start)));
      after.push(part.text.slice(Math.max(0, change.end - start)));
    } else if (!isTouched(part, change)) {
      (end <= change.start ? before : after).push(part.destinataire);
    }
  }
  return layOut([...before, change.inserted, ...after]);
}

/** An "@" at the start or after a blank begins a mention; "glued@" is an e-mail address. */
const ASKED = /(^|\s)@(\w*)$/;

/** Replaces the "@" and the letters before the cursor by a mention; undefined when there is no "@". */
export function insertTagPsAtCursorPosition(
  cursor: number,
  { idTechPs, libelle }: Mentionne,
  parts: DisplayedPart[],
): DisplayedPart[] | undefined {
  const index = getPartIndexByCursor(parts, cursor);
  const part = parts[index];
  if (part?.partType !== partTypes.TEXT) return undefined;
  const offset = cursor - part.position.start;
  const before = part.text.slice(0, offset);
  const asked = ASKED.exec(before);
  if (!asked) return undefined;
  return layOut([
    ...parts.slice(0, index).map(toPiece),
    before.slice(0, asked.index) + asked[1],
    { idTechPs, libelle },
    part.text.slice(offset),
    ...parts.slice(index + 1).map(toPiece),
  ]);
}

/**
 * The typed letters of the name to mention; null when no name is being typed. If the cursor is reported beyond the
 * known text, `shown` stays.
 */
export function getMentionFilter(
  parts: DisplayedPart[],
  cursor: number | null,
  shown: string | null = null,
): string | null {
  if (cursor === null) return null;
  const part = parts[getPartIndexByCursor(parts, cursor)];
  if (!part) return parts.length > 0 ? shown : null;
  if (part.partType !== partTypes.TEXT) return null;
  const offset = cursor - part.position.start;
  const asked = ASKED.exec(part.text.slice(0, offset));
  return asked && asked[2] + (/^\w*/.exec(part.text.slice(offset))?.[0] ?? '');
}

/** The text in the form in which it is sent and stored. */
export const generateCommentaireFromDisplayedParts = (parts: DisplayedPart[]): string =>
  parts
    .map((part) => (part.partType === partTypes.TAGPS ? MENTION_TOKEN + part.destinataire.idTechPs : part.text))
    .join('');

/** The mentions that are sent beside the text, one for each occurrence. */
export const getMentions = (parts: DisplayedPart[]): Mention[] =>
  parts.flatMap((part) =>
    part.partType === partTypes.TAGPS ? { nom: part.destinataire.libelle, idTechPs: part.destinataire.idTechPs } : [],
  );

/** A character that can't be typed. */
const MARK = '\0';

/** Turns a stored text back into the parts from which it was written. */
export function generateDisplayedPartsFromCommentaire(commentaire: string, mentions: Mention[]): DisplayedPart[] {
  const found: Mentionne[] = [];
  const marked = replaceMentions(commentaire, mentions, ({ idTechPs, nom }) => {
    found.push({ idTechPs, libelle: nom });
    return MARK;
  });
  return layOut(marked.split(MARK).flatMap((text, index): Piece[] => (index ? [found[index - 1], text] : [text])));
}
