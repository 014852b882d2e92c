import type {
  AuteurConversation,
  ConversationDetail,
  DestinataireConversation,
  Echange,
  EchangeCite,
  MentionEchange,
} from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';
import { EVERYONE, MENTION_TOKEN, replaceMentions } from '@/core/mentions';
import type { Mention } from '../../brouillon/brouillon.types';
import { findMembre, findParticipant } from '../../conversation/people';

const FORMER = new RegExp(`${MENTION_TOKEN}(\\w+)`, 'g');

type Conversation = Pick<ConversationDetail, 'idTechPsDelegant' | 'listeDestinataires'>;

/** Whether a message was written in the name of the account in whose inbox the conversation lies. */
export const isOwn = ({ auteur }: Echange, { idTechPsDelegant }: Pick<Conversation, 'idTechPsDelegant'>): boolean =>
  isSameId(auteur?.idTechPs, idTechPsDelegant);

/** Whether a message is still being sent. */
export const isOnItsWay = ({ _id, idEchange }: Echange & { _id: string }): boolean => _id !== `ech-${idEchange}`;

/** Whether a colleague wrote the message for its author. */
export const isDelegated = ({ auteur, expediteur }: Echange): boolean =>
  Boolean(expediteur?.idTechPs) && !isSameId(auteur?.idTechPs, expediteur?.idTechPs);

export const isTagged = ({ mentions }: Echange, reader: Id | null): boolean =>
  Boolean(mentions?.some(({ idTechPs }) => isSameId(idTechPs, reader)));

/** The mentions that are left in a text once all known names are written: those of people who have left. */
const listFormer = (text: string): Mention[] =>
  [...text.matchAll(FORMER)].map(([, idTechPs]) => ({ idTechPs, nom: 'un ancien membre' }));

/**
 * The people mentioned in a text. The first message of a conversation has no list of them: its mentions
 * are found among the members.
 */
export function findMentions(commentaire: string, membres: readonly DestinataireConversation[]): Mention[] {
  const found: Mention[] = [];
  const rest = replaceMentions(
    commentaire,
    [...membres, { idTechPs: EVERYONE, libelle: 'tous' }],
    ({ idTechPs, libelle }) => {
      if (idTechPs && libelle) found.push({ idTechPs, nom: libelle });
      return '';
    },
  );
  return [...found, ...listFormer(rest)];
}

/** The people whom an answered message may mention: also some who aren't in the answer, or who have left. */
export function listNames(
  { mentions, replyToEchange }: Echange,
  membres: readonly DestinataireConversation[],
): (MentionEchange | DestinataireConversation)[] {
  const answered: (EchangeCite & { mentions?: MentionEchange[] | null }) | null | undefined = replyToEchange;
  const names = [...(answered?.mentions ?? []), ...(mentions ?? []), ...membres, { idTechPs: EVERYONE, nom: 'tous' }];
  return [...names, ...listFormer(replaceMentions(answered?.commentaire ?? '', names, () => ''))];
}

export interface PatientAuteur {
  /** The account that the server uses for the patient. */
  idTechPs?: Id;
  libelle: string;
}

/** Names an author. The patient's account has no name of its own: it gets the patient's. */
export function nameAuteur<Ps extends AuteurConversation>(ps: Ps, patient: PatientAuteur): Ps {
  const isPatient = isSameId(ps.idTechPs, patient.idTechPs) && patient.libelle;
  return isPatient ? { ...ps, libelle: patient.libelle } : ps;
}

interface Deletion {
  /** The accounts of the user himself and of those who delegated theirs to him. */
  accounts: (Id | null)[];
  /** For how many minutes a message can be deleted; 0 means always. */
  minutes: number;
  now: number;
}

export function canDelete(echange: Echange, conversation: Conversation, { accounts, minutes, now }: Deletion): boolean {
  const age = Math.trunc((now - Date.parse(echange.dateHeure)) / 60_000);
  if (minutes !== 0 && age > minutes) return false;
  const idTechPs = echange.auteur?.idTechPs;
  const isHis = accounts.some((account) => isSameId(account, idTechPs));
  return isOwn(echange, conversation) || (isHis && findMembre(conversation, idTechPs) !== undefined);
}

/** Whether the user may act on a message: after leaving the conversation he can only read it. */
export const canAct = (echange: Echange, conversation: Conversation): boolean =>
  !echange.isDeleted && findParticipant(conversation) !== undefined;
