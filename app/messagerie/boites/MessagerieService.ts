import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import type {
  ConversationLight,
  ConversationsQuery,
  InfoPs,
  NbNonLusParType,
  StatutConversationUpdate,
} from '@/api/conversation.types';
import type { ConversationDeDocuments } from '@/api/v2/DocumentClient';
import { readList } from '@/core/answers';
import { _pageSizeEchange } from '@/core/config/featureSwitchboard';
import { type BoiteOptions, getDisplayedBoite, type TypeMessagerie } from '@/core/conversationTypes';
import type { AccountId, Id } from '@/core/ids';
import type { ConversationRef, NbConvNonLus } from './inbox.rules';

const CHAT = 'Chat';

/** The account, box and filter for which rows are asked. */
export interface ConversationsQuestion {
  pageSize: number;
  options: Omit<BoiteOptions, 'type' | 'ippr'>;
  types: string[];
  /** The accounts whose inboxes are listed. */
  infoPsCibles: InfoPs[];
  /** Whether some of the types are chats, and below whether some are mails. */
  isChat: boolean;
  isMail: boolean;
}

/** The statuses that a person may give a conversation. */
export type Statuts = Partial<Omit<StatutConversationUpdate, 'infoPsIdentifie' | 'idTechPsCible' | 'type'>>;

const UNCHANGED = {
  estLue: null,
  archivee: null,
  estFavorie: null,
  aTraiter: null,
  estImportant: null,
  estQuestion: null,
  estMutee: null,
};

/** The date by which rows are sorted. A row without a date stands last, and the others keep their order. */
const timeOf = ({ date }: ConversationLight) => Date.parse(date) || 0;

/** The unread conversations of a box, of the types that it shows. */
function countIn(boite: string, types: string[], parType: NbNonLusParType): number {
  return types.reduce((sum, type) => {
    const counts = parType[type];
    if (!counts) return sum;
    // Some servers leave out zeros.
    const read = (name: keyof typeof counts) => Number(counts[name] ?? 0);
    if (boite === 'favoris') return sum + read('estFavori');
    if (boite === 'aTraiter') return sum + read('estATraiter');
    return sum + read('tous') - (boite === 'BoiteReception' ? read('estArchive') : 0);
  }, 0);
}

/** The messaging back end's operations on conversations and mails. Failures reach the caller. */
export class MessagerieService {
  /** Gives the newest rows of the chats and of the mails together. A search, even for an empty text, asks for both. */
  static async getConversations(question: ConversationsQuestion): Promise<ConversationLight[]> {
    const { pageSize, options, types, infoPsCibles, isChat, isMail } = question;
    const query: ConversationsQuery = {
      pageSize,
      filtre: {
        estArchive: options.estArchivee ?? undefined,
        estNonLu: options.estNonLue ?? undefined,
        estATraiter: options.aTraiter ?? undefined,
        estFavori: options.estFavoris ?? undefined,
        estRecuOnly: options.recuOnly ?? undefined,
        estEnvoyeOnly: options.envoyeOnly ?? undefined,
        recherche: options.recherche ?? undefined,
        types,
      },
      infoPsCibles,
    };
    const isSearch = typeof options.recherche === 'string';
    const lists = await Promise.all([
      isChat || isSearch ? kalyraApis_V2.conversation.getConversations(query) : null,
      isMail || isSearch ? kalyraApis_V2.mail.getMails(query) : null,
    ]);
    return lists
      .flatMap((list) => list?.data ?? [])
      .sort((one, other) => timeOf(other) - timeOf(one))
      .slice(0, pageSize);
  }

  /** The conversations that an account shares with the given people, or has about a patient, the newest first. */
  static async getSuggestedConversations(
    idTechPsList: Id[],
    pageSize: number,
    idTechPsIdentifie?: AccountId,
    idPatient?: Id,
  ) {
    const rows = await kalyraApis.messagerie.getListeConversationsWithDestinatairesAndPatient(
      idTechPsList,
      pageSize,
      idTechPsIdentifie,
      idPatient,
    );
    return rows?.sort((one, other) => timeOf(other) - timeOf(one)) ?? [];
  }

  /** The numbers of unread conversations, by box. */
  static async getCountConversationNonLusByMenu(comptes: InfoPs[]): Promise<NbConvNonLus> {
    const [chats, mails] = await Promise.all([
      kalyraApis_V2.conversation.countConversationNonLues(comptes),
      kalyraApis_V2.mail.countMailNonLus(comptes),
    ]);
    const parType = { ...chats, ...mails };
    return Object.fromEntries(
      getDisplayedBoite().map(({ libelle, types }) => [libelle, countIn(libelle, types, parType)]),
    );
  }

  /** Changes a conversation's statuses. Those that aren't given stay as they are. */
  static updateStatutConversation(
    infoPsIdentifie: InfoPs,
    conversation: { idConversation: Id; source: string; type: string },
    statuts: Statuts,
  ) {
    const { idConversation, source, type } = conversation;
    const update = { ...UNCHANGED, ...statuts, type, infoPsIdentifie, idTechPsCible: infoPsIdentifie.idTechPs };
    return source === CHAT
      ? kalyraApis_V2.conversation.updateStatusConversation(idConversation, source, update)
      : kalyraApis_V2.mail.updateMail(idConversation, source, update);
  }

  static getDocumentsConversation(
    { idTechPs, emailMSS }: InfoPs,
    { idConversation, source, type }: { idConversation: Id; source: string; type: string },
  ) {
    return kalyraApis_V2.conversation.getListeDocumentsByConversationId(
      idTechPs,
      idConversation,
      type,
      emailMSS,
      source,
    );
  }

  static getDocumentsConversations(conversations: ConversationDeDocuments[]) {
    return kalyraApis_V2.document.getManyConversationsDocuments(conversations);
  }

  /** A conversation with one page of its messages. Page 0 is the newest; `all` gives all messages at once. */
  static async getDetailConversation(
    { idTechPs, emailMSS }: InfoPs,
    { idConversation, source }: { idConversation: Id; source: string },
    marquerCommeLu: boolean,
    pageIndex: number,
    search: string | null = null,
    all = false,
  ) {
    const pageSize = all ? 0 : _pageSizeEchange();
    const detail = await kalyraApis_V2.conversation.getDetailConversation(
      idTechPs,
      idConversation,
      source,
      emailMSS || undefined,
      undefined,
      marquerCommeLu,
      pageSize,
      pageSize === 0 ? 0 : pageIndex,
      search || undefined,
    );
    return detail && { ...detail, listeEchanges: readList(detail.listeEchanges) };
  }

  static addDestinataires(
    idConversation: Id,
    idTechPsIdentifie: AccountId,
    idDocumentTravail: Id | undefined,
    destinataires: Id[],
    commentaire: string,
  ) {
    const ajout = { idDocumentTravail, destinataires, idTechPsIdentifie, commentaire };
    return kalyraApis_V2.conversation.addDestinataires(idConversation, CHAT, ajout);
  }

  static updateConversationContenu(
    idTechPsIdentifie: AccountId,
    idConversation: Id,
    sujet: string,
    typeMessagerie: TypeMessagerie,
  ) {
    return kalyraApis.messagerie.updateConversationContenu({
      idTechPsIdentifie,
      idConversation,
      sujet,
      typeMessagerie,
    });
  }

  static leaveConversation(idConversation: Id, idTechPsCible: AccountId) {
    return kalyraApis_V2.conversation.leaveConversation(idConversation, CHAT, { idTechPsCible });
  }

  static deleteEchange(idConversation: Id, idEchange: Id, idTechPsIdentifie: AccountId) {
    return kalyraApis.messagerie.deleteEchange({ idConversation, idEchange, idTechPsIdentifie });
  }

  /** Gives the name of the video room. */
  static startVisio(idConversation: Id, source: string, infoPsIdentifie: InfoPs) {
    return kalyraApis_V2.conversation.startVisio(idConversation, source, { infoPsIdentifie });
  }

  static getInfosVisio(roomName: string) {
    return kalyraApis.messagerie.getInfosVisio(roomName);
  }

  static genererSynthese({ idConversation, idTechPsDelegant }: ConversationRef, echangesIds: Id[]) {
    return kalyraApis.messagerie.syntheseConversation({
      echangesIds,
      idConversation,
      idTechPsIdentifie: idTechPsDelegant,
    });
  }

  static genererSyntheseTLE(
    idFormulaire: Id | undefined,
    { idConversation, idTechPsDelegant }: ConversationRef,
    echangesIds: Id[],
  ) {
    return kalyraApis_V2.sollicitation.syntheseConversationTLE({
      idFormulaire,
      echangesIds,
      idConversation,
      idTechPsIdentifie: idTechPsDelegant,
    });
  }
}
