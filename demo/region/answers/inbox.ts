import type { ConversationsQuery, InfoPs, NbNonLusParType, StatutConversationUpdate } from '@/api/conversation.types';
import { MessagerieClient } from '@/api/first/MessagerieClient';
import { ConversationClient } from '@/api/v2/ConversationClient';
import { MailClient } from '@/api/v2/MailClient';
import { announceReading } from '../messagerie/announce';
import { describeRow } from '../messagerie/describeRow';
import { type Boite, boiteOf, type Conversation, isRead, visibleTo } from '../messagerie/records';
import { createFilter } from '../messagerie/search';
import { readAccount, readHeld } from './access';
import { type Answer, answer, readFields, Refusal, type RegionRequest } from './types';

/** The chat and the mails are two services. */
type Service = 'chat' | 'mail';
const isServedBy = (service: Service, { source }: Conversation) => (source === 'Chat') === (service === 'chat');

interface Row {
  boite: Boite;
  conversation: Conversation;
}

/** All that the accounts hold. Whoever kept his discussions to himself has none here; a stranger is refused. */
function listHeld({ region, edition, person }: RegionRequest, comptes: unknown): Row[] {
  const asked = (Array.isArray(comptes) ? (comptes as InfoPs[]) : []).map(({ idTechPs }) => String(idTechPs));
  const reached = region.people.reachedBy(person).map(({ idTechPs }) => idTechPs);
  if (!asked.every((id) => reached.includes(id))) {
    throw new Refusal(403, { Message: 'Ce compte ne vous a pas été délégué.' });
  }
  const messagerie = region.messagerieOf(edition);
  const shared = region.people.discussionsOf(person).filter(({ idTechPs }) => asked.includes(idTechPs));
  return shared.flatMap(({ idTechPs }) =>
    messagerie.heldBy(idTechPs).flatMap((conversation) => {
      const boite = boiteOf(conversation, idTechPs);
      return boite ? [{ boite, conversation }] : [];
    }),
  );
}

function describeNewest({ region }: RegionRequest, rows: Row[], pageSize: number) {
  const dated = rows.map((row) => ({ ...row, date: visibleTo(row.boite, row.conversation).at(-1)?.date ?? Infinity }));
  dated.sort((one, other) => other.date - one.date);
  return dated.slice(0, pageSize).map(({ boite, conversation }) => describeRow(region, boite, conversation));
}

const list = (service: Service) => (request: RegionRequest) => {
  const { region, person, body } = request;
  const { infoPsCibles, filtre = {}, pageSize = 15 } = (body ?? {}) as Partial<ConversationsQuery>;
  region.presence.note(person);
  const isShown = createFilter(filtre, region.contacts);
  const rows = listHeld(request, infoPsCibles).filter(
    ({ boite, conversation }) => isServedBy(service, conversation) && isShown(boite, conversation),
  );
  return { data: describeNewest(request, rows, pageSize) };
};

const countUnread = (service: Service) => (request: RegionRequest) => {
  const counts: NbNonLusParType = {};
  for (const { boite, conversation } of listHeld(request, request.body)) {
    if (!isServedBy(service, conversation) || isRead(boite, conversation)) continue;
    const count = (counts[conversation.type] ??= { tous: 0, estArchive: 0, estFavori: 0, estATraiter: 0 });
    count.tous += 1;
    count.estArchive += Number(boite.archivee);
    count.estFavori += Number(boite.favorite);
    count.estATraiter += Number(boite.aTraiter);
  }
  return counts;
};

/** Gives whether anything changed. */
export function setRead(boite: Boite, conversation: Conversation, estLue: boolean): boolean {
  if (isRead(boite, conversation) === estLue) return false;
  const { length } = visibleTo(boite, conversation);
  boite.lus = estLue ? length : length - 1;
  if (estLue) boite.dateLecture = Date.now();
  return true;
}

/** The app itself tells the other windows of these inboxes, once this is accepted. */
function updateStatus(request: RegionRequest): null {
  const { idConversation, source } = request.parameters;
  const statut = readFields(request) as Partial<StatutConversationUpdate>;
  const { boite, conversation } = readHeld(
    request,
    idConversation,
    readAccount(request, statut.infoPsIdentifie?.idTechPs),
  );
  if (conversation.source !== source) throw new Refusal(404, { Message: 'Conversation inconnue.' });
  boite.archivee = statut.archivee ?? boite.archivee;
  boite.favorite = statut.estFavorie ?? boite.favorite;
  boite.aTraiter = statut.aTraiter ?? boite.aTraiter;
  boite.mutee = statut.estMutee ?? boite.mutee;
  boite.important = statut.estImportant ?? boite.important;
  boite.question = statut.estQuestion ?? boite.question;
  const { estLue } = statut;
  const isNewlyRead = typeof estLue === 'boolean' && setRead(boite, conversation, estLue) && estLue;
  if (isNewlyRead) announceReading(request.region, conversation, boite);
  return null;
}

/** Conversations that an account shares with others, or has about a patient. */
function listShared(request: RegionRequest) {
  const { parameters, query } = request;
  const { idTechPs } = readAccount(request, parameters.idTechPsIdentifie);
  const members = query.getAll('idTechPsList');
  const rows = listHeld(request, [{ idTechPs }]).filter(
    ({ conversation: { source, membres, patient } }) =>
      source === 'Chat' &&
      members.every((id) => membres.includes(id)) &&
      (parameters.idPatient === undefined || patient?.ippr === parameters.idPatient),
  );
  return describeNewest(request, rows, Number(parameters.pageSize));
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
