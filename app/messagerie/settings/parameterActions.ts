import type { Id } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import type { AppThunk } from '@/core/store/storeReference';
import { setPsPreferencesKalyra } from '@/core/store/userConnectionInfosSlice';
import type { Visit } from '@/core/visit';
import { PREFERENCES_LOAD_FAILURE } from '../boites/preferencesActions';
import { mapperPreferencesPSKalyra } from './parameters.rules';
import { ParameterService } from './ParameterService';

/** Loads the preferences for one visit to their screen: a late answer from an earlier visit would undo later ticks. */
export const getPSPreferences = (idTechPs: Id, visit: Visit) =>
  plainAction({ name: 'getPSPreferences', failure: PREFERENCES_LOAD_FAILURE, isBusy: true }, async (dispatch) => {
    const answer = await visit.ask('preferences', ParameterService.getPSPreferencesKalyra(idTechPs));
    if (!answer) return undefined;
    if (!answer.value) throw new Error('No preferences were answered.');
    dispatch(setPsPreferencesKalyra(answer.value));
    return answer.value;
  });

export const setDematerialisation = (): AppThunk => (dispatch, getState) => {
  const record = getState().userConnectionInfos.psPreferencesKalyra;
  dispatch(setPsPreferencesKalyra({ ...record, DematerialisationActivated: !record.DematerialisationActivated }));
};

/** Sends the wish as it is shown. The directory takes all preferences, so the others are read just before. */
export const saveDematerialisation = (): AppThunk<Promise<null | undefined>> => async (_dispatch, getState) => {
  const { idTechPs, psPreferencesKalyra } = getState().userConnectionInfos;
  const { DematerialisationActivated } = psPreferencesKalyra;
  const newest = await readAgain(async () =>
    idTechPs ? ParameterService.getPSPreferencesKalyra(idTechPs) : undefined,
  );
  return ParameterService.setPSPreferencesKalyra(mapperPreferencesPSKalyra({ ...newest, DematerialisationActivated }));
};
