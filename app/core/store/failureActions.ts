import { logError } from '@/platform/log';
import { createAsyncActionGenerator } from './actionGenerators';
import { setToastErrorMessage } from './eventSlice';
import { fetchFailureActionToast } from './globalStatusSlice';
import { showForAWhile } from './toasts';

const generate = createAsyncActionGenerator('globalStatus');

export const showErrorToast = generate<string>('show-error-toast', (message, { dispatch }) =>
  showForAWhile(dispatch, message, setToastErrorMessage),
);

export interface Failure {
  message?: string;
  error?: unknown;
}

/** Shows a failure's French message to the person, then clears the busy flag. */
export const fetchFailureAction = generate<Failure>(
  'fetch-failure-action',
  async ({ message, error }, { dispatch }) => {
    if (message) await dispatch(showErrorToast(message));
    if (error) logError(message ?? 'fetch-failure-action', error);
    dispatch(fetchFailureActionToast());
  },
);
