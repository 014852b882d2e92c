import { getAdresseMSS } from '@/annuaire/lists/destinataire.rules';
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import type { CreateSollicitationRequest, InitSollicitationFormulaireRequest } from '@/api/v2/WorkflowClient.types';
import { getTypeMessagerieFromWorkflowType } from '@/core/conversationTypes';
import type { AccountId, Id } from '@/core/ids';
import { nameAbsent } from '@/core/mentions';
import type { WorkflowType } from '@/core/workflowTypes';
import { SERVER_NAMES } from './workflow.rules';
import type { Workflow } from './workflow.types';

function toEnvelope({ auteur, documentTravail }: Workflow) {
  if (!auteur || !documentTravail) throw new Error('The message has no author or no working document.');
  return { idTechPsAuteur: auteur, idDocumentTravail: documentTravail.id };
}

const toMessage = (workflow: Workflow) => ({ ...toEnvelope(workflow), message: workflow.message ?? '' });

const toIds = ({ destinataires = [] }: Workflow) => destinataires.flatMap((entry) => getIdTechPs(entry) ?? []);

/** The server's operations on messages being written. Errors are thrown to the caller. */
export class WorkflowService {
  /** Creates the working document of a message. */
  static init(type: WorkflowType) {
    return kalyraApis_V2.workflow.initDocumentTravail(SERVER_NAMES[type]);
  }

  /** Deletes a working document with its files. */
  static delete(idDocumentTravail: Id, idTechPsIdentifie: AccountId, type: WorkflowType) {
    const typeMessagerie = getTypeMessagerieFromWorkflowType(type);
    return kalyraApis.documentTravail.deleteDocumentTravail({ idDocumentTravail, idTechPsIdentifie, typeMessagerie });
  }

  static sendMessageNewConv(workflow: Workflow) {
    const { importance = 'Normale', mentions = [], message = '', objet = '', patient, share } = workflow;
    const destinataires = toIds(workflow);
    return kalyraApis_V2.workflow.sendCreateConversation({
      ...toEnvelope(workflow),
      message: nameAbsent(message, mentions, destinataires),
      mentions: [],
      importance,
      sujet: objet,
      destinataires,
      ippr: patient?.ippr,
      share,
    });
  }

  static sendCourrierMSS(workflow: Workflow) {
    const { destinataires = [], objet = '' } = workflow;
    const addresses = destinataires.map(getAdresseMSS);
    return kalyraApis_V2.workflow.sendCreateMss({ ...toMessage(workflow), sujet: objet, destinataires: addresses });
  }

  static sendMssPatient(workflow: Workflow) {
    const { ins = '', objet = '' } = workflow;
    return kalyraApis_V2.workflow.sendCreateMssPatient({ ...toMessage(workflow), sujet: objet, ins: ins.trim() });
  }

  static async sendCourrierPs(workflow: Workflow) {
    const { patient, share } = workflow;
    if (!patient) throw new Error('Le patient est obligatoire pour un courrier PS');
    const request = { ...toEnvelope(workflow), destinataires: toIds(workflow), patient: patient.ippr, share };
    return kalyraApis_V2.workflow.sendCreateCourrier(request);
  }

  /** Adds a message to a conversation. */
  static sendMessageConv(workflow: Workflow, idConversation: Id) {
    const { importance = 'Normale', mentions = [], reponse } = workflow;
    const replyToEchange = reponse && String(reponse.id);
    const request = { ...toMessage(workflow), idConversation, importance, mentions, replyToEchange };
    return kalyraApis_V2.workflow.sendMessage(request);
  }

  /** Creates the conversation of a request with its first message. */
  static sendMessageNewSollicitation(request: CreateSollicitationRequest) {
    return kalyraApis_V2.workflow.sendCreateSollicitation(request);
  }

  /** Creates the conversation of a request to somebody whose form must be filled in. */
  static initSollicitationFormulaire(request: InitSollicitationFormulaireRequest) {
    return kalyraApis_V2.workflow.initSollicitationFormulaire(request);
  }
}
