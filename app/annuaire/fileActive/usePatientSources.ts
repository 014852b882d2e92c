import { useEffect, useEffectEvent } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import { useLoad } from '@/ui/load/useLoad';
import { getMissingActeurPatient } from '../lists/acteurPatientActions';
import { getFileActive, getListePatientsParMotsClefs } from '../patients/fileActiveActions';
import { setRecherche } from '../patients/fileActiveSlice';

/** Loads the patients followed by the account acted for. The action itself tells of a failure. */
export function useFileActive() {
  const dispatch = useCommonDispatch();
  const ask = () => {
    dispatch(getMissingActeurPatient());
    return dispatch(getFileActive()).then(() => true);
  };
  return useLoad({ name: 'useFileActive', ask, isQuiet: true, worksOffline: true });
}

/** Gives the function that searches the regional directory for the typed text. */
export function useRechercheAnnuaire({ isFocused }: { isFocused: () => boolean }): () => void {
  const dispatch = useCommonDispatch();
  const searchText = useCommonSelector(({ patientMs }) => patientMs.searchText);

  const search = () => {
    if (searchText) void dispatch(getListePatientsParMotsClefs(searchText));
  };

  // Searches again when the app comes back to the front: the patient may have been created on the region's web pages.
  const searchAgain = useEffectEvent(() => isFocused() && search());
  useEffect(() => {
    let last = appState.getCurrent();
    return appState.addListener((now) => {
      if (now === 'active' && last !== 'active') searchAgain();
      last = now;
    });
  }, []);

  // When the screen closes, the results are removed and the typed text stays.
  useEffect(() => () => void dispatch(setRecherche(null)), [dispatch]);
  return search;
}
