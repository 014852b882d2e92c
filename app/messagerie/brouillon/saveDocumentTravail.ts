import { isUnanswered } from '@/core/answers';
import type { AccountId, Id } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { isSollicitation } from '@/core/workflowTypes';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import type { Brouillon } from './brouillon.types';
import { getCreationType, toDocumentTravail, type DocumentTravail } from './documentTravail.rules';
import { DocumentTravailService } from './DocumentTravailService';
import { setIdDocumentTravail } from './envoiMessageSlice';
import type { HeldBrouillon } from './holdBrouillon';
import { areTooLargeTogether } from '../piecesJointes/piecesJointes.rules';

/** Thrown when all attachments of a message together are too large. */
export class TooLargeError extends Error {
  readonly isTooLarge = true;
}

async function createDocument(
  message: HeldBrouillon,
  documentTravail: DocumentTravail,
  isRequest: boolean,
  account: AccountId | null,
): Promise<Id> {
  const answer = await (isRequest
    ? DocumentTravailService.createDocumentTravailSollicitation(documentTravail, account)
    : DocumentTravailService.createDocumentTravail(documentTravail, account, message.uploads));
  if (!answer?.Id) throw new Error('The server gives the document no identifier.');
  message.change(setIdDocumentTravail(answer.Id));
  return answer.Id;
}

export const isEchangeTooLarge = ({ fichiersTravail }: Brouillon, size?: number): boolean =>
  areTooLargeTogether(fichiersTravail, size);

/**
 * Saves a message being written on the server. `size` is that of a file about to be added; when the user gives it up,
 * this ends too. Errors are left to the caller to show.
 */
export const saveDocumentTravail =
  (message: HeldBrouillon, size?: number): AppThunk<Promise<{ Id: Id }>> =>
  async (_dispatch, getState) => {
    const brouillon = message.read();
    if (!brouillon) throw new Error('The message was given up.');
    if (isEchangeTooLarge(brouillon, size)) throw new TooLargeError();
    const { idTechPsIdentifie: account } = message.author;
    const writing = { ...getState(), envoiMessage: brouillon, userConnectionInfos: message.author };
    const documentTravail = toDocumentTravail(writing);

    const { Id } = documentTravail;
    if (Id) {
      try {
        await DocumentTravailService.updateDocumentTravail({ ...documentTravail, Id }, account, message.uploads);
        return { Id };
      } catch (error) {
        // With whatever status the server refuses this working document, a new one is created, and the files are uploaded
        // again when the message is sent. With the old one it could never leave.
        if (isUnanswered(error) || isSentDocument(brouillon, Id)) throw error;
      }
    }
    const fresh = { ...documentTravail, Id: documentTravail.TypeConversation ? null : 0 };
    const isRequest = isSollicitation(getCreationType(writing));
    return { Id: await createDocument(message, fresh, isRequest, account) };
  };
