import { createAction } from '@reduxjs/toolkit';

import { getTypeMessagerieFromSource } from '@/core/conversationTypes';
import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import type { AppThunk } from '@/core/store/storeReference';
import { loadConversations } from '../boites/inboxActions';
import { MessagerieService } from '../boites/MessagerieService';
import { setShowPopupLeave } from '../boites/messagerieSlice';
import { marquerCommeLuNonLu } from '../boites/statutActions';
import { loadConversationDetail } from './loadConversation';
import type { Workflow } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { WorkflowService } from '../workflow/WorkflowService';
import { resetWorkflow } from '../workflow/workflowSlice';
import {
  setFacturationPsTeleexpertise,
  setModeFinalisation,
  setPreferencesExpertFormulaire,
} from '../sollicitation/formulaireExpertSlice';
import { resetSynthese, setEditionSynthese, setSelectedEchanges } from './conversationSlice';
import { getOpening } from './opening';
import { getSelectableSyntheseMessages } from './synthese.rules';

const generate = createAsyncActionGenerator('conversation');

/** Gives the open conversation another subject. */
export const renameConversation = generate<string>('renameConversation', async (sujet, { dispatch, getState }) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open || open.sujet === sujet) return;
  const { idConversation, idTechPsDelegant, source } = open;
  const typeMessagerie = getTypeMessagerieFromSource(source);
  await MessagerieService.updateConversationContenu(idTechPsDelegant, idConversation, sujet, typeMessagerie);
  void dispatch(loadConversations());
  await dispatch(loadConversationDetail({ ...open, marquerCommeLu: true }));
});

/** Takes the account out of the members of the open conversation, once the person has confirmed it. */
export const leaveConversation = generate<boolean>('leave-conv', async (isConfirmed, { dispatch, getState }) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open) return;
  dispatch(setShowPopupLeave(!isConfirmed));
  if (!isConfirmed) return;
  await MessagerieService.leaveConversation(open.idConversation, open.idTechPsDelegant);
  void dispatch(marquerCommeLuNonLu(open, true));
  await dispatch(loadConversationDetail({ ...open, marquerCommeLu: true }));
});

/** Begins a synthesis of the open conversation, with every message that it may take. */
export const editerSynthese = (): AppThunk => (dispatch, getState) => {
  const { conversation, globalStatus, messagerie } = getState();
  if (conversation.editionSynthese) return;
  const types = globalStatus.configurationFrontFromServeur?.documents?.typePieceSynthese ?? [];
  dispatch(setEditionSynthese(true));
  dispatch(
    setSelectedEchanges(getSelectableSyntheseMessages(messagerie.selectedConversation?.listeEchanges ?? [], types)),
  );
};

/** The synthesis is made or given up: the next one neither closes nor bills anything. */
export const endSynthese = (): AppThunk => (dispatch) => {
  dispatch(resetSynthese());
  dispatch(setModeFinalisation(false));
  dispatch(setFacturationPsTeleexpertise(null));
};

/** Deletes on the server what was prepared for a message that isn't sent. */
export const deleteDocumentTravail = generate<Workflow>(
  'delete-document-travail',
  async ({ auteur, documentTravail, type }) => {
    if (!documentTravail || !auteur || !type) throw new Error('Document travail is not initialized');
    await WorkflowService.delete(documentTravail.id, auteur, type);
  },
);

/** The message being written is given up. Given a mark, it spares a workflow that was started in that one's place. */
export const closeWorkflow = generate<string | void>('close-workflow', (idWorkflow, { dispatch, getState }) => {
  const workflow = workflowSelectors.current(getState());
  if (idWorkflow && idWorkflow !== workflow.idWorkflow) return;
  dispatch(resetWorkflow());
  // The preferences beside an open conversation are that conversation's.
  if (workflow.expert && !getOpening()) dispatch(setPreferencesExpertFormulaire(null));
  // A message that is leaving takes its working document with it.
  if (workflow.documentTravail && workflow.sendStatus !== 'pending') void dispatch(deleteDocumentTravail(workflow));
});

/** Tells that a new conversation is being written. */
export const createFakeConversation = createAction('conversations/create-fake-conversation');
