import type { ConversationDetail, Echange } from '@/api/conversation.types';
import { isSameId } from '@/core/ids';
import { isEqualData, keepUnchanged } from '@/core/keepUnchanged';
import type { Brouillon } from '../brouillon/brouillon.types';
import { PROVISIONAL } from '../boites/conversation.rules';
import type { EntreeConversation, OpenConversation } from '../boites/conversation.types';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import { getKey, type Membre } from './people';

const timeOf = ({ dateHeure }: { dateHeure: string }): number => Date.parse(dateHeure);
const idOf = ({ idEchange }: Echange): string => String(idEchange);

/** The loaded pages of messages, 0 being the newest. With a page size of 0 all messages come at once. */
export interface Pages {
  loaded: number[];
  size: number;
}

/**
 * Joins messages and events in one list, oldest first. Events are left out if they belong between
 * messages that aren't loaded.
 */
export function concatEchangesAndEvenements(
  { listeEchanges, listeEvenements, listeEchangesCount }: ConversationDetail,
  { loaded, size }: Pages,
): EntreeConversation[] {
  const isEmpty = listeEchanges.length === 0;
  const start = isEmpty ? Infinity : timeOf(listeEchanges[0]);
  const end = isEmpty ? Infinity : timeOf(listeEchanges[listeEchanges.length - 1]);
  const hasNewest = size === 0 || loaded.includes(0);
  const hasOldest = isEmpty || size === 0 || loaded.includes(Math.ceil((listeEchangesCount ?? 0) / size) - 1);

  const evenements = (listeEvenements ?? []).filter((evenement) => {
    const time = timeOf(evenement);
    return (time > start && time < end) || (hasNewest && time > end) || (hasOldest && time < start);
  });
  const entries: EntreeConversation[] = [
    ...listeEchanges.map((echange) => ({ ...echange, _id: `ech-${echange.idEchange}`, _type: 'ech' as const })),
    ...evenements.map((evenement) => ({ ...evenement, _id: `evt-${evenement.idEvenement}`, _type: 'evt' as const })),
  ];
  return entries
    .map((entry) => ({ entry, time: timeOf(entry) }))
    .sort((one, other) => one.time - other.time)
    .map(({ entry }) => entry);
}

/** Adds a new page to the loaded messages, each message once and oldest first. */
export function joinPage(loaded: Echange[], page: Echange[]): Echange[] {
  if (page.length === 0) return loaded;
  const ids = new Set(page.map(idOf));
  const [start, end] = [timeOf(page[0]), timeOf(page[page.length - 1])];
  const others = loaded.filter((echange) => !ids.has(idOf(echange)));
  return [
    ...others.filter((echange) => timeOf(echange) <= start && timeOf(echange) < end),
    ...page,
    ...others.filter((echange) => timeOf(echange) >= end),
  ];
}

/** Whether a page shares a message with the loaded ones. If it doesn't, joining them would leave a gap. */
export function isAdjoining(loaded: Echange[], page: Echange[]): boolean {
  const ids = new Set(page.map(idOf));
  return loaded.some((echange) => ids.has(idOf(echange)));
}

/**
 * New messages have moved the loaded ones to other pages. Given one page with its index, finds all pages on which they
 * lie now, and those of which none is missing.
 */
export function findPages(
  loaded: Echange[],
  { listeEchanges: page, listeEchangesCount: count }: Pick<ConversationDetail, 'listeEchanges' | 'listeEchangesCount'>,
  index: number,
  size: number,
): { all: number[]; whole: number[] } {
  const end = loaded.findIndex(({ idEchange }) => isSameId(idEchange, page.at(-1)?.idEchange));
  if (size === 0 || end < 0) return { all: [index], whole: [index] };
  // The places of the oldest and the newest loaded message, counted from the newest of the conversation.
  const oldest = index * size + end;
  const newest = Math.max(0, oldest - loaded.length + 1);
  const first = Math.floor(newest / size);
  const all = Array.from({ length: Math.floor(oldest / size) - first + 1 }, (_, position) => first + position);
  const isWhole = (each: number) => newest <= each * size && (oldest >= (each + 1) * size - 1 || oldest + 1 === count);
  return { all, whole: all.filter((each) => each === index || isWhole(each)) };
}

/** Where the page next to the loaded ones lies after the arrival of new messages. */
export const findMovedPage = (index: number, direction: 'older' | 'newer', news: number, size: number): number =>
  size === 0 ? index : index + (direction === 'older' ? Math.floor(news / size) : Math.ceil(news / size));

/** Replaces the loaded messages by their newer records in these pages. No message is added. */
export function renewEchanges(loaded: Echange[], pages: Echange[]): Echange[] {
  const renewed = new Map(pages.map((echange) => [idOf(echange), echange]));
  return loaded.map((echange) => renewed.get(idOf(echange)) ?? echange);
}

/**
 * How many messages of others have arrived since the conversation was last loaded. While its newest page is missing,
 * only the total tells it.
 */
export function countNews(
  before: ConversationDetail,
  { listeEchanges, listeEchangesCount }: ConversationDetail,
  hasNewest: boolean,
): number {
  if (!hasNewest) return Math.max(0, (listeEchangesCount ?? 0) - (before.listeEchangesCount ?? 0));
  const ids = new Set(before.listeEchanges.map(idOf));
  const last = before.listeEchanges.at(-1);
  return listeEchanges.filter(
    (echange) =>
      !ids.has(idOf(echange)) &&
      (!last || timeOf(echange) >= timeOf(last)) &&
      !isSameId(echange.auteur?.idTechPs, before.idTechPsDelegant),
  ).length;
}

/** Keeps deleted messages deleted: an answer that still holds one was sent before the deletion. */
function keepDeleted(before: Echange[], after: Echange[]): Echange[] {
  const deleted = new Map(before.filter(({ isDeleted }) => isDeleted).map((echange) => [idOf(echange), echange]));
  return after.map((echange) => (echange.isDeleted ? echange : (deleted.get(idOf(echange)) ?? echange)));
}

/** A text without the differences in white space that a server may make. */
export const wordsOf = (text: string | null | undefined): string =>
  (text ?? '').replace(/(?:<br ?\/?>|\s)+/g, ' ').trim();

/** Whether a message whose sending seemed to fail has arrived after all, because only the answer was lost. */
export function hasArrived(
  sent: Pick<Brouillon, 'commentaire' | 'dernierEchange' | 'dernierEnvoi' | 'fichiersTravail'>,
  { idTechPsDelegant, listeEchanges }: Pick<ConversationDetail, 'idTechPsDelegant' | 'listeEchanges'>,
): boolean {
  const { commentaire, dernierEchange, fichiersTravail } = sent;
  const known = listeEchanges.findIndex(({ idEchange }) => isSameId(idEchange, dernierEchange));
  if (dernierEchange === undefined || (dernierEchange !== null && known < 0)) return false;
  // Two photos without a text can't be told apart. Sending one again does no harm: the server knows its document.
  if (!commentaire.trim()) return false;
  // A photo that was put in the place of the sent one hasn't arrived with it.
  if (!fichiersTravail.every(({ IdDocumentTravail }) => isSentDocument(sent, IdDocumentTravail))) return false;
  return listeEchanges
    .slice(known + 1)
    .some(
      (echange) =>
        isSameId(echange.auteur?.idTechPs, idTechPsDelegant) &&
        wordsOf(echange.commentaire) === wordsOf(commentaire) &&
        (echange.listeDocuments ?? []).length === fichiersTravail.length,
    );
}

/** Gives a conversation and its patient the same identifier: the server may leave out either. */
export function identifyPatient<Conversation extends ConversationDetail>(conversation: Conversation): Conversation {
  const { patient, patientIppr } = conversation;
  if (!patient || isSameId(patientIppr, patient.idPatient)) return conversation;
  if (!patient.idPatient) return { ...conversation, patient: { ...patient, idPatient: patientIppr } };
  return { ...conversation, patientIppr: String(patient.idPatient) };
}

/** The server lists members without their presence: the known presence stays until a new one arrives. */
function keepPresence(before: Membre[], after: Membre[]): Membre[] {
  const known = new Map(before.map((membre) => [getKey(membre), membre]));
  return after.map((membre) => {
    const { statut, derniereConsultationMessagerie, messageAbsence } = known.get(getKey(membre)) ?? {};
    if (statut === undefined || membre.statut !== undefined) return membre;
    return { ...membre, statut, derniereConsultationMessagerie, messageAbsence };
  });
}

/** A message that has just been sent stays in the thread until an answer holds it: the server may need a moment. */
function keepSending(before: OpenConversation | null, { listeEchanges }: ConversationDetail): EntreeConversation[] {
  const sending = before?.echangesAndEvenements?.filter(({ _id }) => _id === PROVISIONAL) ?? [];
  const known = new Set(before?.listeEchanges.map(idOf));
  // An older page may hold messages of the same author. A colleague's newer message may have come before this one.
  const start = listeEchanges.findIndex((one) => known.has(idOf(one)));
  const hasCome = listeEchanges
    .slice(start + 1)
    .some((one) => !known.has(idOf(one)) && isSameId(one.auteur?.idTechPs, before?.idTechPsDelegant));
  return hasCome ? [] : sending;
}

/** The conversation with its thread. Every message, event and member that hasn't changed keeps its old record. */
export function renewConversation(
  before: OpenConversation | null,
  detail: ConversationDetail,
  pages: Pages,
): OpenConversation {
  const { listeDestinataires: known } = before ?? {};
  const membres = keepPresence(known ?? [], detail.listeDestinataires ?? []);
  const echanges = keepDeleted(before?.listeEchanges ?? [], detail.listeEchanges);
  const conversation: OpenConversation = {
    ...detail,
    listeEchanges: keepUnchanged(before?.listeEchanges, echanges, idOf),
    listeDestinataires: keepUnchanged(known ?? undefined, membres, getKey),
  };
  const entries = [...concatEchangesAndEvenements(conversation, pages), ...keepSending(before, detail)];
  conversation.echangesAndEvenements = keepUnchanged(before?.echangesAndEvenements, entries, ({ _id }) => _id);
  return before && isEqualData(before, conversation) ? before : conversation;
}
