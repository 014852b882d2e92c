import { isAxiosError } from 'axios';

import { cancelActionSheet } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type MainTab, setMainTab } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import type { Visit } from '@/core/visit';
import { logError } from '@/platform/log';
import { cleanNotification, setIsLoadingForRedirection } from './notificationSlice';

interface Settings {
  /** Names the redirection in the log. */
  name: string;
  /** The main tab to show at once. Without one, closing the target leads back to where the person was. */
  tab?: MainTab;
  /** What the error screen says when the server gives no reason. */
  failure?: string;
}

let last: Visit | undefined;

/** Forgets the waiting target, and drops the answers still to come for the target being opened. */
export const endRedirection = (): AppThunk => (dispatch) => {
  last?.end();
  dispatch(cleanNotification());
};

/**
 * Opens a target with its loader and its error screen. `work` asks through the visit, which the next redirection ends.
 */
export const redirect =
  ({ name, tab, failure }: Settings, work: (visit: Visit) => AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    last?.end();
    const visit = visitConnection();
    last = visit;
    cancelActionSheet();
    dispatch(setIsLoadingForRedirection(true));
    if (tab) {
      dispatch(setMainTab(tab));
      NavigationService.navigate(tab);
    }
    try {
      await dispatch(work(visit));
    } catch (error) {
      logError(name, error);
      const message: unknown = (isAxiosError(error) && error.response?.data) || failure;
      if (visit.isCurrent()) NavigationService.navigate({ name: 'NotFound', params: { message } }, false);
    } finally {
      if (visit.isCurrent()) dispatch(setIsLoadingForRedirection(false));
    }
  };
