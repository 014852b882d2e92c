import { fetchFailureAction } from '@/core/store/failureActions';
import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { KalyraPublicService } from '../services/KalyraPublicService';

/** What the server decides about the app, asked once when it starts. */
export const getFeatureConfiguration = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().globalStatus.hasInternetConnection) return;
  try {
    dispatch(setToggleFeatures(asRecord(await KalyraPublicService.getFeaturesConfigurationsMobile())));
  } catch (error) {
    const message = "Une erreur s'est produite lors de la récupération des toggle feature";
    await dispatch(fetchFailureAction({ message, error }));
  }
  try {
    dispatch(setConfigurationFrontFromServeur(asRecord(await KalyraPublicService.getFeatureConfigurationFront())));
  } catch (error) {
    const message = "Une erreur s'est produite lors de la récupération de la configuration";
    await dispatch(fetchFailureAction({ message, error }));
  }
};

/** JSON that isn't a record would break whoever reads it later. */
function asRecord<T extends object>(answer: T | null): T | null {
  if (answer === null) return null;
  if (typeof answer !== 'object' || Array.isArray(answer)) throw new TypeError('The configuration is not a record.');
  return answer;
}
