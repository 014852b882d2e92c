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

/** By workflow, the creation under way: all who need the document meanwhile share it. */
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
  // It was made for the files of a message that has been given up since.
  else if (nbTravauxFichiers && auteur) void dispatch(deleteDocument(reference, auteur, type));
  return reference;
};

/** The working document of the workflow of this moment, also when that one is over by then. Shows no failure. */
export const ensureDocumentTravail = (): AppThunk<Promise<DocumentTravailRef>> => async (dispatch, getState) => {
  const { documentTravail } = workflowSelectors.current(getState());
  if (documentTravail) return documentTravail;
  const visit = getWorkflowVisit(getState);
  const creation = creations.get(visit) ?? dispatch(initDocumentTravail()).finally(() => creations.delete(visit));
  creations.set(visit, creation);
  return creation;
};

/**
 * After an upload that has failed, perhaps for want of an answer only: the message would take along a file that nobody
 * sees in it. A document that holds no other file is given up.
 */
export const giveUpDocumentTravail = (): AppThunk => (dispatch, getState) => {
  const { auteur, documentTravail, documents = [], type } = workflowSelectors.current(getState());
  if (!documentTravail || !auteur || !type || documents.some(({ status }) => status !== 'rejected')) return;
  dispatch(setDocumentTravail(undefined));
  void dispatch(deleteDocument(documentTravail, auteur, type));
};
