import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import { workflowSelectors } from './workflowSelectors';
import { WorkflowService } from './WorkflowService';
import { setDocumentTravail } from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

/** By workflow, the creation under way: all who need the document meanwhile share it. */
const creations = new WeakMap<Visit, Promise<DocumentTravailRef>>();

const initDocumentTravail = (): AppThunk<Promise<DocumentTravailRef>> => async (dispatch, getState) => {
  const visit = getWorkflowVisit(getState);
  const { type, auteur, nbTravauxFichiers } = workflowSelectors.current(getState());
  if (!type) throw new Error('No message is being written.');
  const reference = await WorkflowService.init(type);
  if (!reference) throw new Error('Document travail is not initialized');
  if (visit.isCurrent()) dispatch(setDocumentTravail(reference));
  // It was made for the files of a message that has been given up since.
  else if (nbTravauxFichiers && auteur) {
    void dispatch(
      plainAction({ name: 'deleteDocumentTravail' }, () => WorkflowService.delete(reference.id, auteur, type)),
    );
  }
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
