import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import type { WorkflowDocument } from './workflow.types';
import { workflowSelectors } from './workflowSelectors';
import { countTravauxFichiers } from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

/** An attachment as the server has stored it. The screen may already show newer values. */
export type Saved = Pick<WorkflowDocument, 'id' | 'documentTravail' | 'type' | 'date'>;

interface Queue {
  saved: Saved;
  last: Promise<unknown>;
  upload: AbortController;
}

const queues = new WeakMap<Visit, Map<string, Queue>>();

/** Ends the upload of an attachment that was removed, so that the message doesn't wait for it. */
export const endUpload =
  (idTemp: string): AppThunk =>
  (_dispatch, getState) =>
    queues.get(getWorkflowVisit(getState))?.get(idTemp)?.upload.abort();

export const findFichier = (state: RootState, idTemp: string): WorkflowDocument | undefined =>
  workflowSelectors.current(state).documents?.find((document) => document.idTemp === idTemp);

/** Does work on an attachment, and keeps the message from being sent until it is done. */
export const blockSending =
  (work: () => Promise<unknown>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const visit = getWorkflowVisit(getState);
    dispatch(countTravauxFichiers(1));
    try {
      await work();
    } finally {
      if (visit.isCurrent()) dispatch(countTravauxFichiers(-1));
    }
  };

/** Waits for the present requests about all attachments. */
export const waitForTurns = (): AppThunk<Promise<unknown>> => (_dispatch, getState) => {
  const byFichier = queues.get(getWorkflowVisit(getState)) ?? new Map<string, Queue>();
  return Promise.allSettled([...byFichier.values()].map(({ last }) => last));
};

/**
 * Runs the requests about one attachment one after the other: a type chosen during the upload is sent after it.
 * Requests that still wait when the message ends are dropped.
 */
export const inTurn =
  (
    idTemp: string,
    work: (saved: Saved, visit: Visit, signal: AbortSignal) => Promise<unknown>,
  ): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const visit = getWorkflowVisit(getState);
    const byFichier = queues.get(visit) ?? new Map<string, Queue>();
    queues.set(visit, byFichier);
    const { id, documentTravail, type, date } = findFichier(getState(), idTemp) ?? {};
    const stored = { id, documentTravail, type, date };
    const waiting = byFichier.get(idTemp);
    const { saved, last, upload } = waiting ?? {
      saved: stored,
      last: Promise.resolve(),
      upload: new AbortController(),
    };
    const run = () => (visit.isCurrent() ? work(saved, visit, upload.signal) : undefined);
    const turn = last.then(run, run).finally(() => {
      // This was the last request for the attachment: its queue is removed.
      if (byFichier.get(idTemp)?.last === turn) byFichier.delete(idTemp);
    });
    byFichier.set(idTemp, { saved, last: turn, upload });
    return dispatch(blockSending(() => turn));
  };
