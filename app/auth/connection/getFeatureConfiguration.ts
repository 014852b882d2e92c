import { isPatientOfflineSave } from '@/core/config/featureSwitchboard';
import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { storage } from '@/platform/storage';
import { KalyraPublicService } from '../services/KalyraPublicService';

const NO_SWITCHES = "Une erreur s'est produite lors de la récupération des toggle feature";
const NO_CONFIGURATION = "Une erreur s'est produite lors de la récupération de la configuration";

/** Only the server turns it on, and it is needed when the server is out of reach. */
const OFFLINE_SAVE = 'patientFolder_offlineSave';

const recallOfflineSave = () =>
  plainAction({ name: 'recallOfflineSave' }, async (dispatch, getState) => {
    const wasOn = (await storage.getItem(OFFLINE_SAVE)) !== null;
    if (wasOn && !getState().globalStatus.toggleFeatureFromServeur)
      dispatch(setToggleFeatures({ [OFFLINE_SAVE]: true }));
  });

const loadSwitches = () =>
  plainAction({ name: 'loadSwitches', failure: NO_SWITCHES }, async (dispatch) => {
    dispatch(setToggleFeatures(asRecord(await KalyraPublicService.getFeaturesConfigurationsMobile())));
    const kept = isPatientOfflineSave() ? storage.setItem(OFFLINE_SAVE, 'true') : storage.removeItem(OFFLINE_SAVE);
    kept.catch((error: unknown) => logError('keepOfflineSave', error));
  });

const loadConfigurationFront = () =>
  plainAction({ name: 'loadConfigurationFront', failure: NO_CONFIGURATION }, async (dispatch) => {
    dispatch(setConfigurationFrontFromServeur(asRecord(await KalyraPublicService.getFeatureConfigurationFront())));
  });

/** What the server decides about the app, asked once when it starts. */
export const getFeatureConfiguration = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  void dispatch(recallOfflineSave());
  if (!getState().globalStatus.hasInternetConnection) return;
  await dispatch(loadSwitches());
  await dispatch(loadConfigurationFront());
};

/** JSON that isn't a record would break whoever reads it later. */
function asRecord<T extends object>(answer: T | null): T | null {
  if (answer === null) return null;
  if (typeof answer !== 'object' || Array.isArray(answer)) throw new TypeError('The configuration is not a record.');
  return answer;
}
