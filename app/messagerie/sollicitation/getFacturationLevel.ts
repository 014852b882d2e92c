import type { AppThunk } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { setFacturationLevels, setSelectedFacturation } from './formulaireExpertSlice';
import { SollicitationService } from './SollicitationService';

/** Loads the billing levels of tele-expertises and selects the first one. A failure isn't shown. */
export const getFacturationLevel = (): AppThunk<Promise<void>> => async (dispatch) => {
  try {
    const answer = (await SollicitationService.getFacturationLevel()) || [];
    // Some servers send the labels alone.
    const levels = answer.map((level, value) => (typeof level === 'string' ? { label: level, value } : level));
    dispatch(setSelectedFacturation(levels[0] ?? null));
    dispatch(setFacturationLevels(levels));
  } catch (error) {
    logError('getFacturationLevel', error);
  }
};
