import { log } from '@/platform/log';
import { setActionSheetParams, setToastErrorMessage, setToastMessage } from './store/eventSlice';
import { showForAWhile } from './store/toasts';
import { store, type AppThunk } from './store/storeReference';

export {
  FilterDatePatient,
  FilterDatePatientSlash,
  FilterDatePatientSlashShort,
  FilterDateTimeFull,
  FilterDateTimeLong,
  FilterDateTimePatient,
  FilterDateTimeShort,
  FilterDateTimeTask,
  FilterTimePatient,
  formatDate,
  monthsNumber,
  NormalizeDate,
} from './dates';
export { checkValidEmail } from './helpers/emails';
export { checkValidPrefixedPhone as checkValidMobile } from './helpers/phones';
export { ConstructBirthPlace, displayBirthPlaceIso, displayCity } from './helpers/places';
export {
  getIdentityProofType,
  getResume,
  getTrigram,
  sortAlphabeticallyLibelle,
  toLowerCaseButFirst,
} from './helpers/texts';

/** The action that shows a failure's message; the caller dispatches it. */
export function showErrorToast(message: string): AppThunk {
  return (dispatch) => {
    log('errortoast');
    showForAWhile(dispatch, message, setToastErrorMessage);
  };
}

export function showToast(message: string, duration?: number): void {
  showForAWhile(store.dispatch, message, setToastMessage, duration);
}

/** Asks for a confirmation: the option runs `callback`, "Annuler" runs `onCancel`. */
export function showActionSheet(option: string, title: string, callback: () => void, onCancel?: () => void): void {
  store.dispatch(setActionSheetParams({ option, title, callback, onCancel }));
}

/** Asks for a confirmation, and gives the answer. The option deletes something, unless it is named. */
export const isConfirmed = ({ title, option = 'Supprimer' }: { title: string; option?: string }): Promise<boolean> =>
  new Promise((resolve) =>
    showActionSheet(
      option,
      title,
      () => resolve(true),
      () => resolve(false),
    ),
  );

/**
 * Answers an open question with "Annuler", before a notification or a call covers the screen that asked it. With a title
 * only that question is answered.
 */
export function cancelActionSheet(title?: string): void {
  const { actionSheetParams: asked } = store.getState().event;
  if (!asked || (title && asked.title !== title)) return;
  store.dispatch(setActionSheetParams(null));
  asked.onCancel?.();
}
