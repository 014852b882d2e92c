import type { AuteurConversation, ConversationDetail, DestinataireConversation } from '@/api/conversation.types';
import { formatDate } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { getEmail } from '../conversation/people';

type Mail = Pick<ConversationDetail, 'listeDestinataires' | 'adresseMSSPatient'>;

/** A person as "name (address)", or the one of both that is known. */
export function namePerson(person: DestinataireConversation | null | undefined): string {
  const email = getEmail(person ?? {});
  const libelle = person?.libelle || email;
  return email && email !== libelle ? `${libelle} (${email})` : libelle;
}

function isAuteur(membre: DestinataireConversation, auteur: AuteurConversation | null): boolean {
  if (auteur?.idTechPs) return isSameId(membre.idTechPs, auteur.idTechPs);
  return getEmail(membre) !== '' && getEmail(membre).toLowerCase() === getEmail(auteur ?? {}).toLowerCase();
}

/** The recipients of a mail. An only member is listed even if he wrote it himself. */
export function listRecipients(mail: Mail, auteur: AuteurConversation | null): DestinataireConversation[] {
  const { adresseMSSPatient: email } = mail;
  const membres = mail.listeDestinataires ?? [];
  if (membres.length === 1 && !email) return membres;
  return [...membres.filter((membre) => !isAuteur(membre, auteur)), ...(email ? [{ email }] : [])];
}

/** Writes a date such as "lundi 1er juin 2026 à 9:05". */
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

/** The possible answers: none to an alert, and only one to the patient for a patient's mail. */
export function listReplies(type: string, canWriteToPatient: boolean): readonly (typeof REPLIES)[number][] {
  if (type === 'MSSPatient') return canWriteToPatient ? [REPLIES[0]] : [];
  return type === 'DGS' ? [] : REPLIES;
}
