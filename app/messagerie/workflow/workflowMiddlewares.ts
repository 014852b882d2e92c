import type { Middleware } from '@reduxjs/toolkit';

import type { AppDispatch } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';
import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import { NOUVELLE_CONVERSATION } from '@/core/workflowTypes';
import { getSuggestedConversations, validateWorkflow } from './workflowActions';
import { workflowSelectors } from './workflowSelectors';
import { resetWorkflow } from './workflowSlice';

type AppMiddleware = Middleware<object, RootState, AppDispatch>;

const CHANGES_VALIDITY = new Set([
  'workflows/update-chat-workflow-state',
  'workflows/update-simple-field-sync',
  'workflows/update-courrier-share-field',
  'workflow/remove-workflow-patient',
  'workflow/set-facturation',
  'workflow/set-auteur',
  'workflow/states/common/set-workflow-patient/fulfilled',
  'workflow/states/common/replace-destinataires/fulfilled',
  'workflow/states/common/delete-destinataire/fulfilled',
  'workflow/states/common/update-fichier-date/fulfilled',
  'workflow/states/common/update-fichier-type/fulfilled',
  'workflow/states/common/delete-fichier/fulfilled',
  'sollicitations/replace-expert/fulfilled',
]);

const CHANGES_PARTICIPANTS = new Set([
  'workflow/states/common/set-workflow-patient/fulfilled',
  'workflow/states/common/replace-destinataires/fulfilled',
  'workflow/states/common/delete-destinataire/fulfilled',
  'workflow/states/start/fulfilled',
]);

/** Acts once the reducers have run, so that what it dispatches sees the new state. */
function after(react: (type: string, store: { dispatch: AppDispatch; getState: () => RootState }) => void) {
  const middleware: AppMiddleware = (store) => (next) => (action) => {
    const result = next(action);
    react((action as { type: string }).type, store);
    return result;
  };
  return middleware;
}

export const updateWorkflowValidationMiddleware = after((type, { dispatch }) => {
  if (CHANGES_VALIDITY.has(type)) void dispatch(validateWorkflow());
});

export const updateWorkflowSuggestedConvsMiddleware = after((type, { dispatch, getState }) => {
  if (!CHANGES_PARTICIPANTS.has(type)) return;
  const isShown = getState().globalStatus.configurationFrontFromServeur?.conversations?.showExistingConversations;
  const { type: kind, destinataires = [], patient } = workflowSelectors.current(getState());
  if (isShown && kind === NOUVELLE_CONVERSATION && (destinataires.length > 0 || patient)) {
    void dispatch(getSuggestedConversations());
  }
});

export const updatePatientOnResetWorkflowMiddleware = after((type, { dispatch }) => {
  if (type === resetWorkflow.type) dispatch(setSelectedPatient(null));
});
