/*
 * Serves the lists of conversations, the unread counts and the status changes for chats and mails.
 * The two services share their handlers: `list` and `countUnread` are made once for each, and
 * `isServedBy` sorts conversations by source. Lists and counts get their inboxes from
 * `listInboxes`, which checks the accounts first. A `boite` is one account's view of a
 * conversation, so a status change touches that account's flags and not those of the other
 * members.
 */
import type { ConversationsQuery, InfoPs, NbNonLusParType, StatutConversationUpdate } from '@/api/conversation.types';
import { MessagerieClient } from '@/api/v1/MessagerieClient';
import { ConversationClient } from '@/api/v2/ConversationClient';
import { MailClient } from '@/api/v2/MailClient';
import { announceReading } from '../messagerie/announce';
import { describeRow } from '../messagerie/describeRow';
import type { Inbox, Row } from '../messagerie/Messagerie';
import type { Conversation } from '../messagerie/records';
import { createFilter } from '../messagerie/search';
import { readAccount, readHeld } from './access';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';

/** Chats and mails have separate services. */
type Service = 'chat' | 'mail';
/**
 * Only the source "Chat" belongs to chats. Any other, such as "Courrier", belongs to mails, so
 * each conversation is served by exactly one service.
 */
const isServedBy = (service: Service, { source }: Conversation) => (source === 'Chat') === (service === 'chat');

/**
 * The inboxes of the given accounts. An account that kept its conversations to itself gives none; one that
 * isn't delegated is refused.
 */
function listInboxes({ region, edition, person }: RegionRequest, comptes: unknown): Inbox[] {
  const asked = (Array.isArray(comptes) ? (comptes as InfoPs[]) : []).map(({ idTechPs }) => String(idTechPs));
  const reached = region.people.reachedBy(person).map(({ idTechPs }) => idTechPs);
  // One account out of reach refuses the whole request, even if the others are allowed. An empty
  // list passes and gives no inboxes.
  if (!asked.every((id) => reached.includes(id))) {
    throw new Refusal(403, { Message: 'Ce compte ne vous a pas été délégué.' });
  }
  const messagerie = region.messagerieOf(edition);
  // Goes through the shared accounts rather than the requested ones, so an account named twice
  // still gives one inbox and isn't counted double.
  const shared = region.people.discussionsOf(person).filter(({ idTechPs }) => asked.includes(idTechPs));
  return shared.map(({ idTechPs }) => messagerie.inboxOf(idTechPs));
}

/** The first rows that match the filter. The search stops once there are enough. */
function take(rows: readonly Row[], count: number, isWanted: (row: Row) => boolean): Row[] {
  const taken: Row[] = [];
  for (const row of rows) {
    if (taken.length >= count) break;
    if (isWanted(row)) taken.push(row);
  }
  return taken;
}

function describeNewest(
  { region }: RegionRequest,
  inboxes: Inbox[],
  pageSize: number,
  isWanted: (row: Row) => boolean,
) {
  // No inbox can fill more than one page, so `pageSize` rows from each are enough. This needs the
  // rows of an inbox to be newest first already. With two inboxes and a page of 15, at most 30
  // rows are sorted and 15 described.
  const rows = inboxes.flatMap((inbox) => take(inbox.rows, pageSize, isWanted));
  rows.sort((one, other) => other.date - one.date);
  return rows.slice(0, pageSize).map(({ boite, conversation }) => describeRow(region, boite, conversation));
}

const list = (service: Service) => (request: RegionRequest) => {
  const { region, person, body } = request;
  const { infoPsCibles, filtre = {}, pageSize = 15 } = (body ?? {}) as Partial<ConversationsQuery>;
  // Comes before the accounts are checked, so a request that is then refused still marks the
  // person as present.
  region.presence.note(person);
  const isShown = createFilter(filtre, region.contacts);
  const isWanted = ({ boite, conversation }: Row) => isServedBy(service, conversation) && isShown(boite, conversation);
  return { data: describeNewest(request, listInboxes(request, infoPsCibles), pageSize, isWanted) };
};

const countUnread = (service: Service) => (request: RegionRequest) => {
  const counts: NbNonLusParType = {};
  for (const { boite, conversation } of listInboxes(request, request.body).flatMap(({ unread }) => unread)) {
    if (!isServedBy(service, conversation)) continue;
    // A type gets its counters with its first unread conversation, so types without any are
    // absent. The counters overlap: two unread, one of them both archived and favourite, give
    // `tous` 2, `estArchive` 1 and `estFavori` 1.
    const count = (counts[conversation.type] ??= { tous: 0, estArchive: 0, estFavori: 0, estATraiter: 0 });
    count.tous += 1;
    count.estArchive += Number(boite.archivee);
    count.estFavori += Number(boite.favorite);
    count.estATraiter += Number(boite.aTraiter);
  }
  return counts;
};

/** Changes a conversation's status. The app itself tells the other devices once this is accepted. */
function updateStatus(request: RegionRequest): null {
  const { idConversation, source } = request.parameters;
  const statut = readFields(request) as Partial<StatutConversationUpdate>;
  const { boite, conversation } = readHeld(
    request,
    idConversation,
    readAccount(request, statut.infoPsIdentifie?.idTechPs),
  );
  // Has to stay above the assignments, so that a request with the wrong source changes nothing.
  if (conversation.source !== source) throw new Refusal(404, { Message: 'Conversation inconnue.' });
  // `??` keeps the old value for a missing or null field, while an explicit `false` is applied.
  // Sending only `archivee: false` takes the conversation out of the archive and leaves the other
  // flags.
  boite.archivee = statut.archivee ?? boite.archivee;
  boite.favorite = statut.estFavorie ?? boite.favorite;
  boite.aTraiter = statut.aTraiter ?? boite.aTraiter;
  boite.mutee = statut.estMutee ?? boite.mutee;
  boite.important = statut.estImportant ?? boite.important;
  boite.question = statut.estQuestion ?? boite.question;
  const { estLue } = statut;
  const { region, edition } = request;
  const messagerie = region.messagerieOf(edition);
  // Without a boolean the reading state isn't touched. Marking as unread goes through `setRead`
  // too, but only a change to read is announced.
  const isNewlyRead = typeof estLue === 'boolean' && messagerie.setRead(boite, conversation, estLue) && estLue;
  if (isNewlyRead) announceReading(region, conversation, boite);
  return null;
}

/** The conversations that an account shares with the given people, or has about a patient. */
function listShared(request: RegionRequest) {
  const { parameters, query } = request;
  const { idTechPs } = readAccount(request, parameters.idTechPsIdentifie);
  const members = query.getAll('idTechPsList');
  // Without members in the query, `every` holds for any chat. When members and a patient are both
  // given, both have to match.
  const isShared = ({ conversation: { source, membres, patient } }: Row) =>
    source === 'Chat' &&
    members.every((id) => membres.includes(id)) &&
    (parameters.idPatient === undefined || patient?.ippr === parameters.idPatient);
  // Wraps the account in a list so that it passes the same sharing check as the other lists.
  return describeNewest(request, listInboxes(request, [{ idTechPs }]), Number(parameters.pageSize), isShared);
}

export const inboxAnswers: Answer[] = [
  answer('securedServices', ConversationClient.operations.getConversations, list('chat')),
  answer('securedServices', MailClient.operations.getMails, list('mail')),
  answer('securedServices', ConversationClient.operations.countConversationNonLues, countUnread('chat')),
  answer('securedServices', MailClient.operations.countMailNonLus, countUnread('mail')),
  answer('securedServices', ConversationClient.operations.updateStatusConversation, updateStatus),
  answer('securedServices', MailClient.operations.updateMail, updateStatus),
  answer('securedServices', MessagerieClient.operations.getListeConversationsWithDestinatairesAndPatient, listShared),
];
