import { ApiError } from '@/api/legacy/ApiError';
import type { Id } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { isSollicitation } from '@/core/workflowTypes';
import type { RootState } from '@/shell/store/RootState';
import { isSentDocument } from './brouillon.rules';
import { followBrouillon } from './currentBrouillon';
import { getCreationType, toDocumentTravail, type DocumentTravail } from './documentTravail.rules';
import { DocumentTravailService } from './DocumentTravailService';
import { setIdDocumentTravail } from './envoiMessageSlice';
import { areTooLargeTogether } from '../piecesJointes/piecesJointes.rules';

/** Thrown when all attachments of a message together are too large. */
export class TooLargeError extends Error {
  readonly isTooLarge = true;
}

const isUnknown = (error: unknown): boolean => error instanceof ApiError && error.status === 404;

/** The working documents being created, by draft: attachments added at the same time share one document. */
const creations = new Map<string, Promise<Id>>();

export const isEchangeTooLarge = (getState: () => RootState, size?: number): boolean =>
  areTooLargeTogether(getState().envoiMessage.fichiersTravail, size);

const createDocument =
  (documentTravail: DocumentTravail, account: Id | null): AppThunk<Promise<Id>> =>
  async (dispatch, getState) => {
    const isCurrent = followBrouillon(getState);
    const answer = await (isSollicitation(getCreationType(getState()))
      ? DocumentTravailService.createDocumentTravailSollicitation(documentTravail, account)
      : DocumentTravailService.createDocumentTravail(documentTravail, account));
    if (!answer?.Id) throw new Error('The server gives the document no identifier.');
    if (isCurrent()) dispatch(setIdDocumentTravail(answer.Id));
    return answer.Id;
  };

/** Saves the draft on the server. `size` is that of a file about to be added. Errors are left to the caller to show. */
export const saveDocumentTravail =
  (size?: number): AppThunk<Promise<{ Id: Id }>> =>
  async (dispatch, getState) => {
    if (isEchangeTooLarge(getState, size)) throw new TooLargeError();
    const { idBrouillon } = getState().envoiMessage;
    // Read before any request: the author must stay the same if another inbox is opened meanwhile.
    const { idTechPsIdentifie: account } = getState().userConnectionInfos;
    const documentTravail = toDocumentTravail(getState());

    const Id = documentTravail.Id || (await creations.get(idBrouillon));
    if (Id) {
      const isSent = isSentDocument(getState().envoiMessage, Id);
      try {
        await DocumentTravailService.updateDocumentTravail({ ...documentTravail, Id }, account);
        return { Id };
      } catch (error) {
        // A message may have waited longer than its document: it gets another one, and its files follow.
        if (isSent || !isUnknown(error)) throw error;
      }
    }
    const fresh = { ...documentTravail, Id: documentTravail.TypeConversation ? null : 0 };
    const creation =
      creations.get(idBrouillon) ??
      dispatch(createDocument(fresh, account)).finally(() => creations.delete(idBrouillon));
    creations.set(idBrouillon, creation);
    return { Id: await creation };
  };
