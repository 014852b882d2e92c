/*
 * Turns a stored conversation into the detail that one account receives when it opens it. The
 * inbox passed as boite decides what is shown: its departure date cuts off messages and events,
 * and its read count places the first unread mark. describeDetail picks one page of the visible
 * messages, counted from the newest, and describes each with its position in the whole visible
 * list rather than in the page. Authors, documents and the mail test are shared with the inbox
 * rows, so that a row and its detail agree.
 */
import type { ConversationDetail, DestinataireConversation, Echange, MentionEchange } from '@/api/conversation.types';
import type { Region } from '../region';
import type { Patient } from '../seed/patients';
import { toIso, toIsoOrNull } from './dates';
import { describeAuthor, describePiece, hasInactiveMembers, isMail, listPieces, SUPPRIME } from './describeRow';
import { type Boite, boiteOf, type Conversation, isRead, type Message, visibleTo } from './records';

/** The part of an answered message that its answer keeps. */
interface ReponseA {
  id: number;
  commentaire: string;
  auteur?: string;
  date: string;
  pieceJointes: { typeMime: string; nomDocument: string }[];
  mentions: MentionEchange[];
}

/**
 * A deleted message is quoted with the fixed sentence, so that an answer doesn't bring its text
 * back. The documents shrink to a type and a name: "Note" and ".txt" give "Note.txt".
 */
function describeQuote(region: Region, { idEchange, auteur, date, pieces, ...message }: Message): ReponseA {
  return {
    id: idEchange,
    commentaire: message.estSupprime ? SUPPRIME : message.texte,
    auteur: describeAuthor(region, auteur).libelle ?? undefined,
    date: toIso(date),
    pieceJointes: pieces.map(({ typeMime, libelle, extension }) => ({ typeMime, nomDocument: libelle + extension })),
    mentions: message.mentions,
  };
}

/**
 * The four renamed properties are taken out only so that the rest doesn't carry them to the app.
 * ippr and nomUsuel stay in the copy and are repeated under the names idPatient and nom.
 */
const describePatient = ({
  edition: _edition,
  ins: _ins,
  adresse: _adresse,
  adresseMSS: _mss,
  ...patient
}: Patient) => ({
  ...patient,
  idPatient: patient.ippr,
  nom: patient.nomUsuel,
});

export interface PageEchanges {
  /** The number of messages per page; 0 for all of them. */
  pageSize: number;
  /**
   * Counts back from the newest messages, so 0 is the end of the conversation. It doesn't
   * influence which messages are chosen if pageSize is 0 or if the searched message is visible.
   */
  pageIndex: number;
  /** The message that was searched for. */
  searched?: Message;
}

/**
 * The API's type with the smaller ReponseA in place of the answered message. It is null if a
 * message answers none, or answers one that the account can't see.
 */
export type DetailServi = Omit<ConversationDetail, 'listeEchanges'> & {
  listeEchanges: (Omit<Echange, 'replyToEchange'> & { replyToEchange: ReponseA | null })[];
};

/** Describes a conversation as the account opens it. */
export function describeDetail(
  region: Region,
  boite: Boite,
  conversation: Conversation,
  page: PageEchanges,
): DetailServi {
  const { idConversation, source, type, sujet, patient, membres, boites, sollicitation, evenements } = conversation;
  const messages = visibleTo(boite, conversation);
  // indexOf compares objects, not contents: searched must be the very message that the
  // conversation holds, such as the one findMessage returns. A copy, or a message from after the
  // departure, gives -1, and the requested page is used.
  const position = page.searched ? messages.indexOf(page.searched) : -1;
  // The distance to the newest message gives the page. Of 45 messages at 20 per page, the one at
  // position 11 is 33 away from the last, and 33 / 20 rounds down to page 1.
  const pageIndex =
    position >= 0 && page.pageSize > 0 ? Math.floor((messages.length - 1 - position) / page.pageSize) : page.pageIndex;
  // Pages are cut from the end, so the oldest page is the short one. With 45 messages, 20 per page
  // and page 2, end is 5 and start is 0 instead of -15. On page 3 end would be -15, which slice
  // would count from the back; the limit to 0 further down makes that page empty.
  const end = page.pageSize > 0 ? messages.length - pageIndex * page.pageSize : messages.length;
  const start = page.pageSize > 0 ? Math.max(0, end - page.pageSize) : 0;

  /** In a mail, people are named with their secure-mail address. */
  const asAddressed = <Person extends { emailMSS?: string | null }>(person: Person) =>
    isMail(conversation) ? { ...person, email: person.emailMSS } : person;
  const describeMembre = (id: string): DestinataireConversation => {
    // The date comes from the member's own inbox, not from the one that is opening the
    // conversation. A member without an inbox in it gets null.
    const dateDerniereLecture = toIsoOrNull(boiteOf(conversation, id)?.dateLecture ?? null);
    return { ...asAddressed(region.contacts.describe(id)), dateDerniereLecture };
  };
  /** The members whose last read message is this one. */
  const listReaders = ({ auteur }: Message, index: number) =>
    boites.filter(
      ({ idTechPs, lus, depart }) =>
        lus === index + 1 && depart === undefined && idTechPs !== auteur && idTechPs !== boite.idTechPs,
    );

  // index must be the position among all visible messages, because the read counts are measured
  // against it. A member whose lus is 3 is listed as a reader at index 2, and for the opening
  // account with lus 3 the first unread message is at index 3, unless it wrote that one itself.
  const describeMessage = (message: Message, index: number) => {
    const { idEchange, auteur, expediteur, estSupprime = false, cite } = message;
    // Only visible messages are searched, so an answer to a message that the account may not see
    // goes out without its quote.
    const quoted = cite === undefined ? undefined : messages.find((one) => one.idEchange === cite);
    return {
      idEchange,
      auteur: asAddressed(describeAuthor(region, auteur)),
      expediteur: describeAuthor(region, expediteur ?? auteur),
      dateHeure: toIso(message.date),
      ...(isMail(conversation)
        ? { commentaire: '', commentaireHtml: message.texte }
        : { commentaire: estSupprime ? SUPPRIME : message.texte }),
      importance: message.importance,
      mentions: message.mentions,
      destinataireLu: listReaders(message, index).map(({ idTechPs }) => region.contacts.describe(idTechPs)),
      replyToEchange: quoted ? describeQuote(region, quoted) : null,
      listeDocuments: message.pieces.map(describePiece),
      isDeleted: estSupprime,
      premierNonLu: index === boite.lus && auteur !== boite.idTechPs,
    };
  };

  // The flags come from this account's inbox, so two members can get different values for one
  // conversation. The message count covers all visible messages, not just the page. Without a
  // patient, estPartagee is false whatever the conversation says.
  return {
    idConversation,
    source,
    type,
    sujet,
    idTechPsDelegant: boite.idTechPs,
    sousTitre: type === 'EchangePatient' ? patient?.libelle : isMail(conversation) ? sujet : undefined,
    estLue: isRead(boite, conversation),
    archivee: boite.archivee,
    favorite: boite.favorite,
    aTraiter: boite.aTraiter,
    mutee: boite.mutee,
    dateLecture: toIsoOrNull(boite.dateLecture),
    patient: patient && describePatient(patient),
    patientIppr: patient?.ippr ?? null,
    estPartagee: patient !== null && conversation.estPartagee !== false,
    areMembersInactive: hasInactiveMembers(region, conversation),
    isVisioStarted: conversation.isVisioStarted ?? false,
    fictive: false,
    PatientPeutRepondre: type === 'EchangePatient' ? (conversation.patientPeutRepondre ?? true) : undefined,
    donneesSollicitation: sollicitation && {
      etatSollicitation: sollicitation.etat,
      idTechPsReceveur: sollicitation.receveur,
      idTechPsRequerant: sollicitation.requerant,
      idFormulaire: sollicitation.idFormulaire ?? null,
      modeChatActif: sollicitation.modeChatActif ?? true,
    },
    adresseMSSPatient: type === 'MSSPatient' ? patient?.adresseMSS : null,
    listeEchanges: messages
      .slice(start, Math.max(0, end))
      .map((message, index) => describeMessage(message, start + index)),
    listeEchangesCount: messages.length,
    listeEvenements: evenements
      .filter(({ date }) => boite.depart === undefined || date <= boite.depart)
      .map(({ idEvenement, date, texte }) => ({ idEvenement, dateHeure: toIso(date), commentaire: texte })),
    // In a mail, the patient isn't listed among the members, because he has an address of his own.
    listeDestinataires: membres.filter((id) => id !== patient?.adresseMSS).map(describeMembre),
    webmailDocs: isMail(conversation) ? listPieces(boite, conversation) : null,
    ...(page.searched && { pageIndexSearched: pageIndex, idEchangeSearched: page.searched.idEchange }),
  };
}
