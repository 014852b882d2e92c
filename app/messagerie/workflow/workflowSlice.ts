import { createAction, createSlice } from '@reduxjs/toolkit';

import type { ConversationLight } from '../../api/conversation.types';
import type { Id } from '../../core/ids';

export interface WorkflowDestinataire {
  idTechPS?: Id;
  idTechPs?: Id;
}

/** The message being created, or the sent one being changed. */
export interface Workflow {
  type?: string;
  auteur?: Id;
  destinataires?: WorkflowDestinataire[];
  patient?: { ippr: Id; libelle?: string };
  /** What the validator of its type said last. */
  valide?: boolean;
  existingConvs?: ConversationLight[];
}

/** Only one of the two slots is in use at a time. */
export interface WorkflowState {
  creating?: Workflow;
  editing?: Workflow;
}

const validated = createAction<{ validated: boolean }>('workflow/states/common/validate/fulfilled');
const suggested = createAction<ConversationLight[]>('workflow/states/common/get-suggested-convs/fulfilled');

const initialState: WorkflowState = { creating: {}, editing: {} };

export const workflowSlice = createSlice({
  name: 'workflows',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(validated, (state, { payload }) => {
      const current = state.creating ?? state.editing;
      if (current) current.valide = payload.validated;
    });
    builder.addCase(suggested, (state, { payload }) => {
      const current = state.creating ?? state.editing;
      if (current) current.existingConvs = payload;
    });
  },
});
