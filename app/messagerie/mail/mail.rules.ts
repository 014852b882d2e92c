import type { AuteurConversation, ConversationDetail, DestinataireConversation } from '@/api/conversation.types';
import { formatDate } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { getEmail } from '../conversation/people';

type Mail = Pick<ConversationDetail, 'listeDestinataires' | 'adresseMSSPatient'>;

/** The name with the address in brackets, or the one of them that there is. */
export function namePerson(person: DestinataireConversation | null | undefined): string {
  const email = getEmail(person ?? {});
  const libelle = person?.libelle || email;
  return email && email !== libelle ? `${libelle} (${email})` : libelle;
}

function isAuteur(membre: DestinataireConversation, auteur: AuteurConversation | null): boolean {
  if (auteur?.idTechPs) return isSameId(membre.idTechPs, auteur.idTechPs);
  return getEmail(membre) !== '' && getEmail(membre) === getEmail(auteur ?? {});
}

/** Whom a mail was sent to. Its only member is shown even when he wrote it. */
export function listRecipients(mail: Mail, auteur: AuteurConversation | null): DestinataireConversation[] {
  const { adresseMSSPatient: email } = mail;
  const membres = mail.listeDestinataires ?? [];
  if (membres.length === 1 && !email) return membres;
  return [...membres.filter((membre) => !isAuteur(membre, auteur)), ...(email ? [{ email }] : [])];
}

/** "lundi 1er juin 2026 à 9:05". */
export function writeMailDate(timeStamp: string | null | undefined): string {
  const date = formatDate(timeStamp);
  if (!timeStamp || !date.isValid()) return '';
  return date.format(date.date() === 1 ? 'dddd D[er] MMMM YYYY [à] H:mm' : 'dddd D MMMM YYYY [à] H:mm');
}

const REPLIES = [
  { choice: 'Repondre', label: 'Répondre', glyph: 'reply' },
  { choice: 'RepondreATous', label: 'Répondre à tous', glyph: 'reply-all' },
  { choice: 'Transferer', label: 'Transférer', glyph: 'share' },
] as const;

/** An alert takes no answer, and a patient's mail only one to himself. */
export function listReplies(type: string, canWriteToPatient: boolean): readonly (typeof REPLIES)[number][] {
  if (type === 'MSSPatient') return canWriteToPatient ? [REPLIES[0]] : [];
  return type === 'DGS' ? [] : REPLIES;
}
