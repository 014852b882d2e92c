import { isUnanswered } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import { FichierTravailService } from '../piecesJointes/FichierTravailService';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import type { TypePiece } from '../piecesJointes/piecesJointes.types';
import { giveUpDocumentTravail } from './ensureDocumentTravail';
import { endUpload, findFichier, inTurn, type Saved } from './travauxFichiers';
import { isStorableDate } from './validators';
import { workflowSelectors } from './workflowSelectors';
import { deleteFichierFromStore, updateFichierFromStore } from './workflowSlice';

const NOT_UPDATED = {
  type: 'Impossible de mettre à jour le type du fichier',
  date: 'Impossible de mettre à jour la date du fichier',
};

/** Shows a new value at once. If the server refuses it, the old one is shown again. */
const updateField =
  <Field extends 'type' | 'date'>(
    idTemp: string,
    field: Field,
    value: Saved[Field],
    send: (source: Id, fichier: { id: Id }) => Promise<unknown> | undefined,
  ): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const getShown = () => findFichier(getState(), idTemp);
    const update = async (saved: Saved, visit: Visit) => {
      const { id, documentTravail } = saved;
      // If the value was changed again while it waited, no request is made for it.
      if (!id || !documentTravail || getShown()?.[field] !== value) return;
      // If the app has already tried to send this document, its files stay as they are: the changed message gets a new one.
      const isSent = isSentDocument(workflowSelectors.current(getState()), documentTravail.id);
      const request = async () => (isSent ? undefined : send(documentTravail.source, { id }));
      const outcome = await dispatch(plainAction({ name: `updateFichier ${field}` }, request));
      // Nobody knows which value the server holds now: the message gets a new working document, with the shown one.
      const isLost = !outcome.ok && isUnanswered(outcome.error);
      if (isLost && visit.isCurrent()) dispatch(giveUpDocumentTravail(documentTravail));
      const isKept = outcome.ok || isLost;
      if (isKept) saved[field] = value;
      const shown = getShown();
      if (isKept || !shown || shown[field] !== value) return;
      dispatch(updateFichierFromStore({ idTemp, [field]: saved[field] }));
      showToast(`${NOT_UPDATED[field]} ${shown.libelle}`);
    };
    const updated = dispatch(inTurn(idTemp, update));
    dispatch(updateFichierFromStore({ idTemp, [field]: value }));
    return updated;
  };

export const updateFichierType = ({ idTemp, type }: { idTemp: string; type: Pick<TypePiece, 'id' | 'libelle'> }) =>
  updateField(idTemp, 'type', { id: type.id, libelle: type.libelle }, (source, fichier) =>
    FichierTravailService.updateType(source, fichier, type.id),
  );

/**
 * Changes an attachment's date. A date that the server can't store stays on the device, and a
 * letter can't be sent with it.
 */
export const updateFichierDate = ({ idTemp, date }: { idTemp: string; date: string }) =>
  updateField(idTemp, 'date', date, (source, fichier) =>
    isStorableDate(date) ? FichierTravailService.updateDate(source, fichier, date) : undefined,
  );

/** Removes an attachment. If it is still being uploaded, the upload ends and the attachment disappears at once. */
export const deleteFichier =
  (idTemp: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const removed = findFichier(getState(), idTemp);
    if (!removed) return;
    if (!removed.id || !removed.documentTravail) {
      dispatch(deleteFichierFromStore({ idTemp }));
      dispatch(endUpload(idTemp));
      return;
    }
    const remove = async (saved: Saved, visit: Visit) => {
      const { id, documentTravail } = saved;
      if (!id || !documentTravail) return;
      const workflow = workflowSelectors.current(getState());
      // The message uses another working document now. A file that stays in the old one is never sent.
      const isGivenUp = !isSameId(documentTravail.id, workflow.documentTravail?.id);
      // If the app has already tried to send this document, its files stay there: the changed message gets a new one.
      const isSent = isSentDocument(workflow, documentTravail.id);
      const failure = () => (visit.isCurrent() && !isGivenUp ? 'Impossible de supprimer le fichier' : undefined);
      const request = async () => (isSent ? undefined : FichierTravailService.delete(id, documentTravail.source));
      const { ok } = await dispatch(plainAction({ name: 'deleteFichier', failure }, request));
      if (ok || isGivenUp) {
        delete saved.id;
        dispatch(deleteFichierFromStore({ idTemp }));
      } else if (visit.isCurrent()) {
        // The deletion has failed, so the file stays in the message. But the server may have deleted it: the message
        // gets a new working document.
        dispatch(giveUpDocumentTravail(documentTravail));
      }
    };
    await dispatch(inTurn(idTemp, remove));
  };
