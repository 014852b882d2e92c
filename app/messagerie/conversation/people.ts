import type { ConversationDetail, DestinataireConversation } from '@/api/conversation.types';
import { generateLabelForPS } from '@/annuaire/nomenclature/generateLabelForPS';
import type { Presence } from '@/annuaire/presence/presence.rules';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import type { DestinataireBrouillon } from '../brouillon/brouillon.types';

/** A member of the open conversation. His presence is loaded a moment later. */
export type Membre = DestinataireConversation & Partial<Presence>;

export const getEmail = ({ email, emailMSS }: DestinataireConversation): string => email || emailMSS || '';

/** The key of a member. One who is only a mail address has no identifier. */
export const getKey = (membre: DestinataireConversation): string => String(membre.idTechPs || getEmail(membre));

export const getNameLine = ({ libelle, prenom, nom }: DestinataireConversation): string =>
  libelle || [prenom, nom].filter(Boolean).join(' ');

export const findMembre = (
  conversation: Partial<Pick<ConversationDetail, 'listeDestinataires'>> | null | undefined,
  idTechPs: Id | null | undefined,
): Membre | undefined => conversation?.listeDestinataires?.find((membre) => isSameId(membre.idTechPs, idTechPs));

/** The member in whose inbox the conversation lies; undefined once he has left it. */
export const findParticipant = (
  conversation:
    | (Partial<Pick<ConversationDetail, 'listeDestinataires'>> & { idTechPsDelegant?: AccountId | null })
    | null
    | undefined,
): Membre | undefined => findMembre(conversation, conversation?.idTechPsDelegant);

export function haveSamePeople(one: DestinataireConversation[], other: DestinataireConversation[]): boolean {
  const keys = new Set(one.map(getKey));
  return one.length === other.length && other.every((membre) => keys.has(getKey(membre)));
}

/** A member as a recipient of the next message, who can't be deselected. */
export interface MembreDestinataire extends DestinataireBrouillon {
  forceSelected: true;
  LibelleNomPrenom: string;
  LibelleProfession: string;
}

export function toDestinataire(membre: DestinataireConversation): MembreDestinataire {
  const { nomPrenom, profession } = generateLabelForPS(membre);
  return { ...membre, forceSelected: true, LibelleNomPrenom: nomPrenom, LibelleProfession: profession };
}
