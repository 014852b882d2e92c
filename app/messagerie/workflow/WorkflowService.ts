import { kalyraApis, kalyraApis_V2 } from '../../api/ApiFactory';
import type { InitSollicitationFormulaireRequest } from '../../api/v2/WorkflowClient.types';
import { getTypeMessagerieFromWorkflowType } from '../../core/conversationTypes';
import type { Id } from '../../core/ids';
import type { WorkflowType } from '../../core/workflowTypes';

/** What the server does for the messages being written. Failures reach the caller. */
export class WorkflowService {
  /** Deletes a working document with its files. */
  static delete(idDocumentTravail: Id, idTechPsIdentifie: Id, type: WorkflowType) {
    const typeMessagerie = getTypeMessagerieFromWorkflowType(type);
    return kalyraApis.documentTravail.deleteDocumentTravail({ idDocumentTravail, idTechPsIdentifie, typeMessagerie });
  }

  /** Creates the conversation of a request to somebody who has a form to fill in. */
  static initSollicitationFormulaire(request: InitSollicitationFormulaireRequest) {
    return kalyraApis_V2.workflow.initSollicitationFormulaire(request);
  }
}
