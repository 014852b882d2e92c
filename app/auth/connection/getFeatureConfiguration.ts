import { kalyraApis } from '../../api/ApiFactory';
import { fetchFailureAction } from '../../core/store/failureActions';
import { setToggleFeatures } from '../../core/store/globalStatusSlice';
import type { AppThunk } from '../../core/store/storeReference';

/** What the server decides about the app, asked once when it starts. */
export const getFeatureConfiguration = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().globalStatus.hasInternetConnection) return;
  try {
    dispatch(setToggleFeatures(await kalyraApis.configuration.getFeaturesConfigurationsMobile()));
  } catch (error) {
    const message = "Une erreur s'est produite lors de la récupération des toggle feature";
    await dispatch(fetchFailureAction({ message, error }));
  }
};
