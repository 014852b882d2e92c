import { useEffect, useEffectEvent, useState } from 'react';

import { useLatest } from '@/core/latest';
import { useCommonDispatch } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import type { ListStatus } from '@/ui/list/ListState';
import { getFileActive, getListePatientsParMotsClefs } from '../patients/fileActiveActions';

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

/** Searches the regional directory of patients. `status` is null while no results are shown. */
export function useRechercheAnnuaire(searchText: string) {
  const dispatch = useCommonDispatch();
  const latest = useLatest();
  const [status, setStatus] = useState<ListStatus | null>(null);

  const search = async () => {
    if (!searchText) return;
    setStatus('loading');
    const outcome = await latest(dispatch(getListePatientsParMotsClefs(searchText)));
    if (outcome) setStatus(outcome.value.ok ? 'ready' : 'failed');
  };

  // Searches again when the app comes back to the front: the patient may have been created on the region's web pages.
  const searchAgain = useEffectEvent(search);
  useEffect(() => {
    let last = appState.getCurrent();
    return appState.addListener((now) => {
      if (now === 'active' && last !== 'active') void searchAgain();
      last = now;
    });
  }, []);

  const leave = () => {
    latest.end();
    setStatus(null);
  };
  return { status, search: () => void search(), leave };
}
