import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import type { CreateSollicitationRequest, InitSollicitationFormulaireRequest } from '@/api/v2/WorkflowClient.types';
import { getTypeMessagerieFromWorkflowType } from '@/core/conversationTypes';
import type { Id } from '@/core/ids';
import type { WorkflowType } from '@/core/workflowTypes';
import { SERVER_NAMES } from './workflow.rules';

/** What the server does for the messages being written. Failures reach the caller. */
export class WorkflowService {
  /** Creates the working document of a message. */
  static init(type: WorkflowType) {
    return kalyraApis_V2.workflow.initDocumentTravail(SERVER_NAMES[type]);
  }

  /** Deletes a working document with its files. */
  static delete(idDocumentTravail: Id, idTechPsIdentifie: Id, type: WorkflowType) {
    const typeMessagerie = getTypeMessagerieFromWorkflowType(type);
    return kalyraApis.documentTravail.deleteDocumentTravail({ idDocumentTravail, idTechPsIdentifie, typeMessagerie });
  }

  /** Creates the conversation of a request with its first message. */
  static sendMessageNewSollicitation(request: CreateSollicitationRequest) {
    return kalyraApis_V2.workflow.sendCreateSollicitation(request);
  }

  /** Creates the conversation of a request to somebody who has a form to fill in. */
  static initSollicitationFormulaire(request: InitSollicitationFormulaireRequest) {
    return kalyraApis_V2.workflow.initSollicitationFormulaire(request);
  }
}
