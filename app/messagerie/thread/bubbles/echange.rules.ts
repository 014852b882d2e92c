import type {
  AuteurConversation,
  ConversationDetail,
  DestinataireConversation,
  Echange,
  EchangeCite,
  MentionEchange,
} from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';
import { EVERYONE, replaceMentions } from '@/core/mentions';
import type { Mention } from '../../brouillon/brouillon.types';
import { findMembre, findParticipant } from '../../conversation/people';

type Conversation = Pick<ConversationDetail, 'idTechPsDelegant' | 'listeDestinataires'>;

/** Written in the name of the account in whose box the conversation lies. */
export const isOwn = ({ auteur }: Echange, { idTechPsDelegant }: Pick<Conversation, 'idTechPsDelegant'>): boolean =>
  isSameId(auteur?.idTechPs, idTechPsDelegant);

/** It is still on its way to the server. */
export const isOnItsWay = ({ _id, idEchange }: Echange & { _id: string }): boolean => _id !== `ech-${idEchange}`;

/** A colleague wrote it for the author. */
export const isDelegated = ({ auteur, expediteur }: Echange): boolean =>
  Boolean(expediteur?.idTechPs) && !isSameId(auteur?.idTechPs, expediteur?.idTechPs);

export const isTagged = ({ mentions }: Echange, reader: Id | null): boolean =>
  Boolean(mentions?.some(({ idTechPs }) => isSameId(idTechPs, reader)));

/** The first message of a conversation comes without the list of its mentions: the members give their names. */
export function findMentions(commentaire: string, membres: readonly DestinataireConversation[]): Mention[] {
  const found: Mention[] = [];
  replaceMentions(commentaire, [...membres, { idTechPs: EVERYONE, libelle: 'tous' }], ({ idTechPs, libelle }) => {
    if (idTechPs && libelle) found.push({ idTechPs, nom: libelle });
    return '';
  });
  return found;
}

/** Whom the message that is answered may mention: others than the answer does, and some who have left. */
export function listNames(
  { mentions, replyToEchange }: Echange,
  membres: readonly DestinataireConversation[],
): (MentionEchange | DestinataireConversation)[] {
  const answered: (EchangeCite & { mentions?: MentionEchange[] | null }) | null | undefined = replyToEchange;
  return [...(answered?.mentions ?? []), ...(mentions ?? []), ...membres, { idTechPs: EVERYONE, nom: 'tous' }];
}

export interface PatientAuteur {
  /** The account that stands for the patient. */
  idTechPs?: Id;
  libelle: string;
}

/** The account behind a patient has no name of its own. */
export function nameAuteur<Ps extends AuteurConversation>(ps: Ps, patient: PatientAuteur): Ps {
  const isPatient = isSameId(ps.idTechPs, patient.idTechPs) && patient.libelle;
  return isPatient ? { ...ps, libelle: patient.libelle } : ps;
}

interface Deletion {
  /** The connected professional and those who delegated their accounts to him. */
  accounts: (Id | null)[];
  /** For how many minutes a message can be taken back; 0 means for ever. */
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

/** Somebody who has left the conversation can only read it. */
export const canAct = (echange: Echange, conversation: Conversation): boolean =>
  !echange.isDeleted && findParticipant(conversation) !== undefined;
