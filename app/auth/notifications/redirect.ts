import { isAxiosError } from 'axios';

import { NavigationService } from '@/core/navigation/NavigationService';
import { type MainTab, setMainTab } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import type { Visit } from '@/core/visit';
import { logError } from '@/platform/log';
import { cleanNotification, setIsLoadingForRedirection } from './notificationSlice';

interface Settings {
  /** Stands in the log beside the error. */
  name: string;
  /** Shown at once. Without one, closing the target leads back to where the person was. */
  tab?: MainTab;
  /** What the error screen says when the server gives no reason. */
  failure?: string;
}

let last: Visit | undefined;

/** Forgets the target that waits, and drops whatever is still to come for the one being opened. */
export const endRedirection = (): AppThunk => (dispatch) => {
  last?.end();
  dispatch(cleanNotification());
};

/** The frame of every redirection. The work asks through the visit, which the next redirection ends. */
export const redirect =
  ({ name, tab, failure }: Settings, work: (visit: Visit) => AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    last?.end();
    const visit = visitConnection();
    last = visit;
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
      if (visit.isCurrent()) NavigationService.navigate({ name: 'NotFound', params: { message } });
    } finally {
      if (visit.isCurrent()) dispatch(setIsLoadingForRedirection(false));
    }
  };
