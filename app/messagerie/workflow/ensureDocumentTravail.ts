import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import type { Id } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { WorkflowType } from '@/core/workflowTypes';
import type { Visit } from '@/core/visit';
import { workflowSelectors } from './workflowSelectors';
import { WorkflowService } from './WorkflowService';
import { setDocumentTravail } from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

/** The working documents being created, one per message: whoever needs one meanwhile waits for the same. */
const creations = new WeakMap<Visit, Promise<DocumentTravailRef>>();

const deleteDocument = ({ id }: DocumentTravailRef, auteur: Id, type: WorkflowType) =>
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
 * Gives the present message's working document and creates it if needed, even if the message is given up
 * meanwhile. Failures aren't shown.
 */
export const ensureDocumentTravail = (): AppThunk<Promise<DocumentTravailRef>> => async (dispatch, getState) => {
  const { documentTravail } = workflowSelectors.current(getState());
  if (documentTravail) return documentTravail;
  const visit = getWorkflowVisit(getState);
  const creation = creations.get(visit) ?? dispatch(initDocumentTravail()).finally(() => creations.delete(visit));
  creations.set(visit, creation);
  return creation;
};

/**
 * After a failed upload, gives up a working document without other files: the file may have arrived all the same, and
 * would be sent without being shown.
 */
export const giveUpDocumentTravail = (): AppThunk => (dispatch, getState) => {
  const { auteur, documentTravail, documents = [], type } = workflowSelectors.current(getState());
  if (!documentTravail || !auteur || !type || documents.some(({ status }) => status !== 'rejected')) return;
  dispatch(setDocumentTravail(undefined));
  void dispatch(deleteDocument(documentTravail, auteur, type));
};
