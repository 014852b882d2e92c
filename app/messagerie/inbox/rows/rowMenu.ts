/*
 * Builds the list of entries a row's menu can have: the status changes, the removal of markers and
 * the link to the patient's record. Feature switches decide which entries are in the list, then
 * `isShown` and `getLabel` are asked for each row, and `run` gives the thunk to dispatch. The
 * features selector is an input although its value isn't used, because the switches are read
 * through functions and the list must be rebuilt when they change.
 */
import { TokenService } from '../../../auth/services/TokenService';
import type { ConversationLight } from '../../../api/conversation.types';
import { getAppConfig } from '../../../core/config/appConfig';
import {
  _isAccessPatientFolder,
  _isEnableRemoveImportantQuestion,
  isNimbra,
} from '../../../core/config/featureSwitchboard';
import { fetchFailureAction } from '../../../core/store/failureActions';
import { createAppSelector, getFeaturesSelector } from '../../../core/store/selectors';
import type { AppThunk } from '../../../core/store/storeReference';
import { changeStatutImportantConversation, changeStatutQuestionConversation } from '../statutActions';
import { statutEntriesSelector } from '../statutEntries';
import { isImportant, isQuestion } from './row.rules';

/** An entry of a row's menu. */
export interface RowEntry {
  type: string;
  getLabel: (row: ConversationLight) => string;
  /**
   * Left out when the entry doesn't depend on the row.
   */
  isShown?: (row: ConversationLight) => boolean;
  run: (row: ConversationLight) => AppThunk;
}

const openPatientPage =
  ({ patientIppr }: ConversationLight): AppThunk =>
  (dispatch) => {
    // The id is encoded so that it stays one piece of the address: 'A/1' becomes 'A%2F1'. The
    // empty fallback serves the type, as `DOSSIER` is shown only for a row with an id.
    const page = getAppConfig().liens.DOSSIER_PATIENT.replace('{0}', encodeURIComponent(patientIppr ?? ''));
    // The thunk doesn't wait for the link to open, so a rejection is caught here and dispatched as
    // a failure.
    TokenService.openLinkWithTokenIfNeeded(page, true).catch((error: unknown) =>
      dispatch(fetchFailureAction({ message: "Impossible d'ouvrir le lien.", error })),
    );
  };

const MARKERS: RowEntry[] = [
  {
    type: 'REMOVE_IMPORTANT',
    getLabel: () => 'Retirer marqueur important',
    isShown: ({ indicateursNonLu }) => isImportant(indicateursNonLu),
    run: (row) => (dispatch) => void dispatch(changeStatutImportantConversation(row)),
  },
  {
    type: 'REMOVE_QUESTION',
    getLabel: () => 'Marquer comme répondu',
    isShown: ({ indicateursNonLu }) => isQuestion(indicateursNonLu),
    run: (row) => (dispatch) => void dispatch(changeStatutQuestionConversation(row)),
  },
];

const DOSSIER: RowEntry = {
  type: 'OUVRIR_DOSSIER_PATIENT',
  getLabel: () => 'Accéder au dossier',
  isShown: ({ patientIppr }) => Boolean(patientIppr),
  run: openPatientPage,
};

/** What the switches allow; `isShown` then goes by the row. */
export const rowEntriesSelector = createAppSelector(
  [statutEntriesSelector, getFeaturesSelector],
  (statuts): RowEntry[] => [
    ...statuts.map(({ type, getLabel, toggle }): RowEntry => ({
      type,
      getLabel,
      // `void` drops what the toggle returns: the menu doesn't wait for the change to finish.
      run: (row) => (dispatch) => void dispatch(toggle(row)),
    })),
    ...(_isEnableRemoveImportantQuestion() ? MARKERS : []),
    // The other editions open the record in their patient area.
    ...(_isAccessPatientFolder() && !isNimbra ? [DOSSIER] : []),
  ],
);
