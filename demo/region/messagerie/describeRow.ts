/*
 * Describes a conversation as a row of one account's inbox, and provides the descriptions of
 * authors, documents and inactive members that the opened conversation uses too. describeRow first
 * reduces the messages to those the account may see; the last of these gives the row its date,
 * author and preview. An account that has left therefore finds no later message in its row.
 */
import type { AuteurConversation, ConversationDocument, ConversationLight } from '@/api/conversation.types';
import type { Region } from '../region';
import { nameTypePiece } from '../seed/typesPieces';
import { toIso, toIsoOrNull } from './dates';
import { type Boite, type Conversation, isRead, type Message, type Piece, visibleTo } from './records';

/**
 * Stands in for the text of a deleted message. The message itself keeps its place in the list, so
 * positions and read counts don't shift.
 */
export const SUPPRIME = 'Ce message a été supprimé';
const ETABLISSEMENT = 48;
/**
 * The longest preview, counted without its ellipsis. A line of exactly 200 characters is left
 * whole.
 */
const PREVIEW = 200;

/**
 * contenu is taken out because the description must not carry the document's text or bytes. etat
 * doesn't go out either: it only shows in the name, which is null while the region is working on
 * the document.
 */
export const describePiece = ({
  libelle,
  extension,
  contenu: _contenu,
  etat,
  ...piece
}: Piece): ConversationDocument => ({
  ...piece,
  etablissementId: ETABLISSEMENT,
  nomDocument: etat === 'enCours' ? null : libelle + extension,
  libelleTypePiece: nameTypePiece(piece.idTypePiece),
});

/** The documents of all messages that the account may see. */
export const listPieces = (boite: Boite, conversation: Conversation): ConversationDocument[] =>
  visibleTo(boite, conversation).flatMap(({ pieces }) => pieces.map(describePiece));

/**
 * Picks five fields by name, so that anything else in the contact's description stays out of the
 * messages.
 */
export const describeAuthor = ({ contacts }: Region, id: string): AuteurConversation => {
  const { idTechPs, libelle, email, emailMSS, initiales } = contacts.describe(id);
  return { idTechPs, libelle, email, emailMSS, initiales };
};

/**
 * One inactive member is enough. A member who isn't found in people is skipped, not counted as
 * inactive.
 */
export const hasInactiveMembers = ({ people, presence }: Region, { membres }: Conversation): boolean =>
  membres.some((id) => {
    const person = people.get(id);
    return person !== undefined && presence.isInactive(person);
  });

/**
 * Only the beginning of the source counts; the conversation's type plays no part.
 */
export const isMail = ({ source }: Conversation) => source.startsWith('MSS');
const isLetter = ({ source }: Conversation) => source === 'Courrier';

/** The beginning of a message in one line. It never ends inside a mention. */
function preview({ estSupprime, texte, pieces }: Message): string {
  // This comes first, so that neither the text nor a document's name shows through.
  if (estSupprime) return SUPPRIME;
  // A message that consists only of files shows the name of its first one. With neither text nor
  // file the line is empty.
  const line = texte.replace(/\s+/g, ' ').trim() || (pieces[0]?.libelle ?? '');
  return line.length > PREVIEW ? `${line.slice(0, PREVIEW).replace(/@tagps_\w*$/, '')}…` : line;
}

/** Describes a row of the account's inbox. */
export function describeRow(region: Region, boite: Boite, conversation: Conversation): ConversationLight {
  const { idConversation, source, type, sujet, patient, membres } = conversation;
  const messages = visibleTo(boite, conversation);
  const last = messages.at(-1);
  // An account may have no visible message: last and author are then undefined, and the row is
  // dated with the present moment.
  const author = last && describeAuthor(region, last.auteur);
  const { important, question } = boite;
  const correspondants = membres
    .filter((id) => id !== boite.idTechPs)
    .map((id) => region.contacts.describe(id).libelle);
  // A mail that the account wrote last is titled with the other members, not with the account's
  // own name. A type that isn't listed, or a missing value, gives undefined; the title then falls
  // back on the subject, and on the members' names if that is empty.
  const titre = {
    EchangePatient: patient?.libelle,
    MSS: last?.auteur === boite.idTechPs ? correspondants.join(', ') : author?.libelle,
    MSSPatient: patient?.libelle,
    DGS: 'DGS Urgent',
  }[type as string];
  return {
    idConversation,
    source,
    type,
    idTechPsDelegant: boite.idTechPs,
    titre: titre ?? (sujet || correspondants.join(', ')),
    sousTitre: isMail(conversation)
      ? sujet
      : isLetter(conversation)
        ? author?.libelle
        : last && `${author?.libelle} : ${preview(last)}`,
    date: toIso(last?.date ?? Date.now()),
    dateLecture: toIsoOrNull(boite.dateLecture),
    estLue: isRead(boite, conversation),
    archivee: boite.archivee,
    favorite: boite.favorite,
    aTraiter: boite.aTraiter,
    mutee: boite.mutee,
    indicateursNonLu: isLetter(conversation) ? { Important: important, Question: question } : { important, question },
    patientIppr: patient?.ippr ?? null,
    patientLibelle: patient?.libelle ?? null,
    destinataires: membres.map((id) => region.contacts.describe(id)),
    areMembersInactive: hasInactiveMembers(region, conversation),
    webmailDocs: isMail(conversation) ? listPieces(boite, conversation) : null,
    DernierMessageId: last?.idEchange,
    dernierAuteur: author,
  };
}
