import { plainAction } from '@/core/store/plainAction';
import { setFacturationLevels, setSelectedFacturation } from './formulaireExpertSlice';
import { SollicitationService } from './SollicitationService';

/** Loads the billing levels of tele-expertises and selects the first one. A failure isn't shown. */
export const getFacturationLevel = () =>
  plainAction({ name: 'getFacturationLevel' }, async (dispatch) => {
    const answer = (await SollicitationService.getFacturationLevel()) || [];
    // Some servers send only the labels.
    const levels = answer.map((level, value) => (typeof level === 'string' ? { label: level, value } : level));
    dispatch(setSelectedFacturation(levels[0] ?? null));
    dispatch(setFacturationLevels(levels));
  });
