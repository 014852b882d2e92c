import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import type { AccountId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { WorkflowType } from '@/core/workflowTypes';
import type { Visit } from '@/core/visit';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import { workflowSelectors } from './workflowSelectors';
import { WorkflowService } from './WorkflowService';
import { giveUpDocument, setDocumentTravail } from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

/** The working documents being created. All attachments that are added during the creation wait for the same one. */
const creations = new WeakMap<Visit, Promise<DocumentTravailRef>>();

export const deleteDocument = ({ id }: DocumentTravailRef, auteur: AccountId, type: WorkflowType) =>
  plainAction({ name: 'deleteDocumentTravail' }, () => WorkflowService.delete(id, auteur, type));

const initDocumentTravail = (): AppThunk<Promise<DocumentTravailRef>> => async (dispatch, getState) => {
  const visit = getWorkflowVisit(getState);
  const { type, auteur, nbTravauxFichiers } = workflowSelectors.current(getState());
  if (!type) throw new Error('No message is being written.');
  const reference = await WorkflowService.init(type);
  if (!reference) throw new Error('Document travail is not initialized');
  if (visit.isCurrent()) dispatch(setDocumentTravail(reference));
  // The message was given up while its document was being created for a file: the document is deleted.
  else if (nbTravauxFichiers && auteur) void dispatch(deleteDocument(reference, auteur, type));
  return reference;
};

/**
 * Returns the working document for the files of this message. If there is none, or if the app has already tried to send
 * it, a new one is created. Failures aren't shown.
 */
export const ensureDocumentTravail = (): AppThunk<Promise<DocumentTravailRef>> => async (dispatch, getState) => {
  const workflow = workflowSelectors.current(getState());
  const { documentTravail } = workflow;
  if (documentTravail && !isSentDocument(workflow, documentTravail.id)) return documentTravail;
  const visit = getWorkflowVisit(getState);
  const creation = creations.get(visit) ?? dispatch(initDocumentTravail()).finally(() => creations.delete(visit));
  creations.set(visit, creation);
  return creation;
};

/**
 * Stops using a working document after an upload or a deletion without an answer: nobody knows which files it contains.
 * `prepareEnvoi` uploads the shown files again into a new one.
 */
export const giveUpDocumentTravail =
  (given: DocumentTravailRef): AppThunk =>
  (dispatch, getState) => {
    const { auteur, documents = [], type } = workflowSelectors.current(getState());
    dispatch(giveUpDocument(given));
    const isUsed = documents.some(({ status }) => status !== 'rejected');
    if (auteur && type && !isUsed) void dispatch(deleteDocument(given, auteur, type));
  };
