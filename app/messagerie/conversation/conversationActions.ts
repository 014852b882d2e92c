import { createAction } from '@reduxjs/toolkit';

import { getTypeMessagerieFromSource } from '@/core/conversationTypes';
import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { loadConversations } from '../boites/inboxActions';
import { MessagerieService } from '../boites/MessagerieService';
import { setShowPopupLeave } from '../boites/messagerieSlice';
import { marquerCommeLuNonLu } from '../boites/statutActions';
import { loadConversationDetail } from './loadConversation';
import { isCreateWorkflow, listDocumentsTravail } from '../workflow/workflow.rules';
import type { Workflow } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { WorkflowService } from '../workflow/WorkflowService';
import { addNonEnvoye, resetWorkflow } from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';
import {
  setFacturationPsTeleexpertise,
  setModeFinalisation,
  setPreferencesExpertFormulaire,
} from '../sollicitation/formulaireExpertSlice';
import { resetSynthese, setEditionSynthese, setSelectedEchanges } from './conversationSlice';
import { getOpening } from './opening';
import { getSelectableSyntheseMessages } from './synthese.rules';

const generate = createAsyncActionGenerator('conversation');

const NOT_RENAMED = 'Une erreur est survenue lors du changement de sujet. Veuillez réessayer.';
const NOT_LEFT = 'Une erreur est survenue lors de votre retrait de la conversation. Veuillez réessayer.';

/** Gives the open conversation another subject. */
export const renameConversation = generate<string>('renameConversation', async (sujet, { dispatch, getState }) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open || open.sujet === sujet) return;
  const { idConversation, idTechPsDelegant, source } = open;
  const typeMessagerie = getTypeMessagerieFromSource(source);
  const rename = () =>
    MessagerieService.updateConversationContenu(idTechPsDelegant, idConversation, sujet, typeMessagerie);
  const outcome = await dispatch(plainAction({ name: 'renameConversation', failure: NOT_RENAMED }, rename));
  // Also after a failure: perhaps only the answer was lost.
  void dispatch(loadConversations());
  await dispatch(loadConversationDetail(open, { isQuiet: !outcome.ok }));
  valueOrThrow(outcome);
});

/** Removes the account from the members of the open conversation, once the user has confirmed it. */
export const leaveConversation = generate<boolean>('leave-conv', async (isConfirmed, { dispatch, getState }) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open) return;
  dispatch(setShowPopupLeave(!isConfirmed));
  if (!isConfirmed) return;
  const leave = () => MessagerieService.leaveConversation(open.idConversation, open.idTechPsDelegant);
  const outcome = await dispatch(plainAction({ name: 'leaveConversation', failure: NOT_LEFT }, leave));
  if (outcome.ok) void dispatch(marquerCommeLuNonLu(open, true));
  // Also after a failure: perhaps only the answer was lost.
  await dispatch(loadConversationDetail(open, { isQuiet: !outcome.ok }));
  valueOrThrow(outcome);
});

/** Starts a synthesis of the open conversation with all its suitable messages ticked. */
export const editerSynthese = (): AppThunk => (dispatch, getState) => {
  const { conversation, globalStatus, messagerie } = getState();
  if (conversation.editionSynthese) return;
  const types = globalStatus.configurationFrontFromServeur?.documents?.typePieceSynthese ?? [];
  dispatch(setEditionSynthese(true));
  dispatch(
    setSelectedEchanges(getSelectableSyntheseMessages(messagerie.selectedConversation?.listeEchanges ?? [], types)),
  );
};

/** Ends a synthesis, made or given up, and forgets its billing: the next one must not use it. */
export const endSynthese = (): AppThunk => (dispatch) => {
  dispatch(resetSynthese());
  dispatch(setModeFinalisation(false));
  dispatch(setFacturationPsTeleexpertise(null));
};

/** Deletes what the server holds of a message that won't be sent. */
export const deleteDocumentTravail = generate<Workflow>('delete-document-travail', async (workflow) => {
  const { auteur, type } = workflow;
  const documents = listDocumentsTravail(workflow);
  if (documents.length === 0 || !auteur || !type) throw new Error('Document travail is not initialized');
  await Promise.all(documents.map(({ id }) => WorkflowService.delete(id, auteur, type)));
});

/**
 * Ends the message being written because its screen has closed. It is given up, unless its sending has failed: then its
 * author is asked what to do with it. With an identifier, only if it is still that message.
 */
export const closeWorkflow = generate<string | void>('close-workflow', (idWorkflow, { dispatch, getState }) => {
  const workflow = workflowSelectors.current(getState());
  if (idWorkflow && idWorkflow !== workflow.idWorkflow) return;
  // If the message is taken up again, what is still being done for its files no longer counts.
  getWorkflowVisit(getState).end();
  dispatch(resetWorkflow());
  // The store holds the preferences of one expert only, and an open conversation needs them too: they are cleared only
  // when no conversation is open.
  if (workflow.expert && !getOpening()) dispatch(setPreferencesExpertFormulaire(null));
  const { type, sendStatus } = workflow;
  if (type && isCreateWorkflow(type) && sendStatus === 'rejected')
    return void dispatch(addNonEnvoye({ ...workflow, type }));
  // A message that is being sent still needs its working document.
  const isStored = listDocumentsTravail(workflow).length > 0;
  if (isStored && sendStatus !== 'pending') void dispatch(deleteDocumentTravail(workflow));
});

/** Tells that a new conversation is being written. */
export const createFakeConversation = createAction('conversations/create-fake-conversation');
