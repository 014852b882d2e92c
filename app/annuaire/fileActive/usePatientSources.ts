import { useEffect, useEffectEvent, useState } from 'react';

import { useLatest } from '@/core/latest';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import type { ListStatus } from '@/ui/list/ListState';
import { getFileActive, getListePatientsParMotsClefs } from '../patients/fileActiveActions';
import { setRecherche } from '../patients/fileActiveSlice';

/** Loads the followed patients when the screen opens, and on each `reload`. */
export function useFileActive() {
  const dispatch = useCommonDispatch();
  const latest = useLatest();
  const [status, setStatus] = useState<ListStatus>('loading');

  const load = () =>
    latest(dispatch(getFileActive())).then(
      (answer) => answer && setStatus('ready'),
      () => setStatus('failed'),
    );
  const loadFirst = useEffectEvent(load);
  useEffect(() => void loadFirst(), []);

  const reload = () => {
    setStatus('loading');
    void load();
  };
  return { status, reload };
}

/** Gives the function that searches the regional directory for the typed text. */
export function useRechercheAnnuaire(): () => void {
  const dispatch = useCommonDispatch();
  const searchText = useCommonSelector(({ patientMs }) => patientMs.searchText);

  const search = () => {
    if (searchText) void dispatch(getListePatientsParMotsClefs(searchText));
  };

  // Searches again when the app comes back to the front: the patient may have been created on the region's web pages.
  const searchAgain = useEffectEvent(search);
  useEffect(() => {
    let last = appState.getCurrent();
    return appState.addListener((now) => {
      if (now === 'active' && last !== 'active') searchAgain();
      last = now;
    });
  }, []);

  // The text outlasts the screen, its results don't.
  useEffect(() => () => void dispatch(setRecherche(null)), [dispatch]);
  return search;
}
