import { createAction, createSlice } from '@reduxjs/toolkit';

import type { ConversationLight } from '@/api/conversation.types';
import type { FeatureToggle } from '@/core/config/types';
import type { Id } from '@/core/ids';
import { beginWorkflow, isCreateWorkflow } from './workflow.rules';
import type { Workflow, WorkflowStart } from './workflow.types';

/** While a message is being written, one of the two holds it and the other is absent. */
export interface WorkflowState {
  /** A new exchange. */
  creating?: Workflow;
  /** A message added to an existing one. */
  editing?: Workflow;
}

/** What a start finds in the store; without the server's switches, nothing goes to the patient's folder by itself. */
interface StartFacts {
  idTechPsConnecte: Id | null;
  features: FeatureToggle | null;
}

export const workflowStarted = createAction(
  'workflow/states/start/fulfilled',
  (payload: StartFacts, arg: WorkflowStart) => ({ payload, meta: { arg } }),
);
const validated = createAction<{ validated: boolean }>('workflow/states/common/validate/fulfilled');
const suggested = createAction<ConversationLight[]>('workflow/states/common/get-suggested-convs/fulfilled');

const initialState: WorkflowState = { creating: {}, editing: {} };

/** None after a reset: an answer that comes later is nobody's. */
function getLive({ creating, editing }: WorkflowState): Workflow | null {
  const current = creating ?? editing;
  return current?.type ? current : null;
}

export const workflowSlice = createSlice({
  name: 'workflows',
  initialState,
  reducers: {
    reset: () => initialState,
  },
  extraReducers: (builder) => {
    builder.addCase(workflowStarted, (_, { payload, meta }) => {
      const { idTechPsConnecte, features } = payload;
      const workflow = beginWorkflow(meta.arg, idTechPsConnecte, Boolean(features?.isShareDocumentToPatientFolder));
      return isCreateWorkflow(meta.arg.type) ? { creating: workflow } : { editing: workflow };
    });
    builder.addCase(validated, (state, { payload }) => {
      const workflow = getLive(state);
      if (workflow) workflow.valide = payload.validated;
    });
    builder.addCase(suggested, (state, { payload }) => {
      const workflow = getLive(state);
      if (workflow) workflow.existingConvs = payload;
    });
  },
});

export const { reset: resetWorkflow } = workflowSlice.actions;
