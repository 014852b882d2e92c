import type { Middleware } from '@reduxjs/toolkit';

import type { ThunkAccess } from '@/core/store/actionGenerators';
import type { AppDispatch } from '@/core/store/storeReference';
import { NOUVELLE_CONVERSATION } from '@/core/workflowTypes';
import type { RootState } from '@/shell/store/RootState';
import type { Workflow } from './workflow.types';
import { getSuggestedConversations, validateWorkflow } from './workflowActions';
import { workflowSelectors } from './workflowSelectors';

type AppMiddleware = Middleware<object, RootState, AppDispatch>;

/** Runs a function after any action that has changed the message being written. */
const afterChange =
  (react: (now: Workflow, before: Workflow, store: ThunkAccess) => void): AppMiddleware =>
  (store) =>
  (next) =>
  (action) => {
    const before = workflowSelectors.current(store.getState());
    const result = next(action);
    const now = workflowSelectors.current(store.getState());
    if (now !== before) react(now, before, store);
    return result;
  };

export const updateWorkflowValidationMiddleware = afterChange((_now, _before, { dispatch }) =>
  dispatch(validateWorkflow()),
);

const PARTICIPANTS = ['auteur', 'destinataires', 'patient'] as const;

export const updateWorkflowSuggestedConvsMiddleware = afterChange((now, before, { dispatch, getState }) => {
  if (now.type !== NOUVELLE_CONVERSATION || PARTICIPANTS.every((field) => now[field] === before[field])) return;
  const { conversations } = getState().globalStatus.configurationFrontFromServeur ?? {};
  if (conversations?.showExistingConversations) void dispatch(getSuggestedConversations());
});
