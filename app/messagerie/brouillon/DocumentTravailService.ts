import { kalyraApis } from '@/api/ApiFactory';
import { Api } from '@/api/legacy/Api';
import { getAppConfig } from '@/core/config/appConfig';
import { _isTeleExpertise } from '@/core/config/featureSwitchboard';
import type { AccountId, Id } from '@/core/ids';
import type { DocumentTravail } from './documentTravail.rules';

const { baseAddress, servicesEndpoint } = getAppConfig();
const SERVICE = baseAddress.securedServices + servicesEndpoint.documentTravailService;

interface CreatedDocument {
  Id?: Id;
}

/** The conversation in which a sent message has arrived. */
export interface ConversationReached {
  idConversation?: Id;
  source?: string;
  /** The forms that the server created with the message. */
  idFormulaires?: Id[] | null;
}

/** Working documents: messages that the server keeps until they are sent. Errors are thrown to the caller. */
export class DocumentTravailService {
  static getListeDocumentsTravail(idTechPsIdentifie: Id) {
    return kalyraApis.documentTravail.getListeDocumentsTravail(idTechPsIdentifie);
  }

  static getDocumentTravailById(idDocumentTravail: Id, ippr: Id, typeMessagerie: string, account: AccountId | null) {
    return Api.get<unknown>(SERVICE, 'GetDocumentTravailById', { idDocumentTravail, ippr, typeMessagerie }, account);
  }

  static createDocumentTravail(documentTravail: DocumentTravail, account: AccountId | null, signal?: AbortSignal) {
    return Api.post<CreatedDocument>(SERVICE, 'CreateDocumentTravail', { documentTravail }, account, signal);
  }

  static createDocumentTravailSollicitation(documentTravail: DocumentTravail, account: AccountId | null) {
    return Api.post<CreatedDocument>(SERVICE, 'sollicitation', { documentTravail }, account);
  }

  static updateDocumentTravail(documentTravail: DocumentTravail, account: AccountId | null, signal?: AbortSignal) {
    return Api.post<unknown>(SERVICE, 'UpdateDocumentTravail', { documentTravail }, account, signal);
  }

  static deleteDocumentTravail(idDocumentTravail: Id, typeMessagerie: string, account: AccountId | null) {
    return Api.post<unknown>(SERVICE, 'DeleteDocumentTravail', { idDocumentTravail, typeMessagerie }, account);
  }

  static send(idDocumentTravail: Id, typeMessagerie: string, account: AccountId | null) {
    return Api.get<ConversationReached>(SERVICE, 'Send', { idDocumentTravail, typeMessagerie }, account);
  }

  static sendDemandeAvis(
    idDocumentTravail: Id,
    idTechPsExpert: Id | undefined,
    modeEquipeRessource: boolean,
    typeMessagerie: string,
    numeroSecuriteSocialePatient: string | undefined,
    account: AccountId | null,
  ) {
    const query = {
      idDocumentTravail,
      idTechPsExpert,
      modeEquipeRessource,
      typeMessagerie,
      ...(_isTeleExpertise() && numeroSecuriteSocialePatient && { numeroSecuriteSocialePatient }),
    };
    return Api.get<ConversationReached>(SERVICE, 'SendDemandeAvis', query, account);
  }

  static transfererDocument(
    idDocumentTravail: Id,
    idLocalDoc: Id | null,
    idEts: Id | null,
    typeMessagerie: string,
    account: AccountId | null,
  ) {
    const body = { idDocumentTravail, idLocalDoc, idEts, typeMessagerie };
    return Api.post<ConversationReached>(SERVICE, 'TransfererDocument', body, account);
  }

  static transfererDocuments(
    idDocumentTravail: Id,
    listDocuments: { IdLocalDocument: Id; IdEtablissement: Id }[],
    account: AccountId | null,
    typeMessagerie: string,
  ) {
    const body = { idDocumentTravail, listDocuments, typeMessagerie };
    return Api.post<ConversationReached>(SERVICE, 'TransfererDocuments', body, account);
  }
}
