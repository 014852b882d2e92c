import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import { isSameId } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { chooseDocument } from '../piecesJointes/dernierEnvoi.rules';
import { FichierTravailService } from '../piecesJointes/FichierTravailService';
import { deleteDocument } from './ensureDocumentTravail';
import { uploadFichier } from './uploadFichier';
import { isStorableDate } from './validators';
import { listDocumentsTravail } from './workflow.rules';
import { type Envoi, NO_TYPE, type Workflow, type WorkflowDocument, type WorkflowStart } from './workflow.types';
import { WorkflowService } from './WorkflowService';

/** What a message says and holds, as a text that can be compared. */
function describeContenu(workflow: Workflow): string {
  const { auteur, destinataires, ins, patient, objet, message, importance, mentions, reponse, share } = workflow;
  const documents = workflow.documents?.map(({ idTemp, type, date }) => [idTemp, type?.id, date]);
  const envelope = [auteur, destinataires, ins, patient?.ippr, share];
  return JSON.stringify([envelope, objet, message, importance, mentions, reponse?.id, documents]);
}

/** Uploads a file of another working document into this one, with its type and date. */
async function bring(document: WorkflowDocument, documentTravail: DocumentTravailRef): Promise<WorkflowDocument> {
  const { date, origine, type } = document;
  if (!origine) return document;
  const id = await uploadFichier(origine, documentTravail);
  if (type && type.id !== NO_TYPE) await FichierTravailService.updateType(documentTravail.source, { id }, type.id);
  if (date && isStorableDate(date)) await FichierTravailService.updateDate(documentTravail.source, { id }, date);
  return { ...document, id, documentTravail };
}

/**
 * Returns the working document to send. It contains exactly the files that the user sees; if that isn't certain, they
 * are uploaded into a new one.
 */
export const prepareEnvoi =
  (workflow: WorkflowStart): AppThunk<Promise<Envoi>> =>
  async (dispatch) => {
    const { auteur, documents = [], documentTravail: present, type } = workflow;
    const contenu = describeContenu(workflow);
    const isInPresent = (one: WorkflowDocument) => !one.origine || isSameId(one.documentTravail?.id, present?.id);
    const chosen = chooseDocument(workflow, contenu, documents.every(isInPresent) ? present : undefined);
    if (chosen) return { documentTravail: chosen, documents, dernierEnvoi: { documentTravail: chosen, contenu } };

    const documentTravail = await WorkflowService.init(type);
    if (!documentTravail) throw new Error('Document travail is not initialized');
    const giveUp = (document: DocumentTravailRef) => auteur && void dispatch(deleteDocument(document, auteur, type));
    const brought: WorkflowDocument[] = [];
    try {
      for (const document of documents) brought.push(await bring(document, documentTravail));
    } catch (error) {
      giveUp(documentTravail);
      throw error;
    }
    listDocumentsTravail(workflow).forEach(giveUp);
    return { documentTravail, documents: brought, dernierEnvoi: { documentTravail, contenu } };
  };
