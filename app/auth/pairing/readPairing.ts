import { fetchFailureAction } from '@/core/store/failureActions';
import { setAppairageRequired } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { storage } from '@/platform/storage';
import { pairingRecord } from '../connection/pairingRecord';

const adoptOldPairing = (): AppThunk<Promise<void>> => async (dispatch) => {
  const left = await pairingRecord.adoptOldEntries();
  try {
    if (left.length > 0) await storage.multiRemove(left);
  } catch (error) {
    const message = "Une erreur s'est produite lors de la suppression des anciens identifiants.";
    await dispatch(fetchFailureAction({ message, error }));
  }
};

/** Finds out whether this device is paired; whatever fails on the way, the answer comes. */
export const readPairing = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(adoptOldPairing()).catch((error: unknown) => logError('adoptOldPairing', error));
  const { idTechPs } = await pairingRecord.read().catch(() => ({ idTechPs: undefined }));
  dispatch(setAppairageRequired(!idTechPs));
};
