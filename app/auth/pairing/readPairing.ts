import { setAppairageRequired } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';
import { pairingRecord } from '../connection/pairingRecord';

const adoptOldPairing = (): AppThunk<Promise<void>> => async (dispatch) => {
  const left = await pairingRecord.adoptOldEntries();
  if (left.length === 0) return;
  const failure = "Une erreur s'est produite lors de la suppression des anciens identifiants.";
  await dispatch(plainAction({ name: 'removeOldEntries', failure }, () => storage.multiRemove(left)));
};

/** Finds out whether this device is paired. A failure on the way counts as an answer too: the app must start. */
export const readPairing = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(adoptOldPairing()).catch(logFailure('adoptOldPairing'));
  const isPaired = await pairingRecord.isPaired().catch(() => false);
  dispatch(setAppairageRequired(!isPaired));
};
