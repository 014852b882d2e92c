import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { alert } from '@/platform/alert';
import { appState } from '@/platform/appState';
import type { RootState } from '@/shell/store/RootState';
import { isBegun, isLeaving } from '../brouillon/brouillon.rules';
import type { Brouillon } from '../brouillon/brouillon.types';
import { dropNonEnvoye as dropReponse } from '../brouillon/envoiMessageSlice';
import { deleteDocumentTravail } from '../conversation/conversationActions';
import { enterConversation } from '../conversation/enterConversation';
import { mayEnterConversation } from '../conversation/mayEnterConversation';
import { CREATION_SCREENS } from '../workflow/creationScreens';
import { isUnderWay, listDocumentsTravail } from '../workflow/workflow.rules';
import type { WorkflowStart } from '../workflow/workflow.types';
import { startWorkflow } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { dropNonEnvoye, setIsOffering, setPostponed } from '../workflow/workflowSlice';

/** A message or an answer that couldn't be sent, and what its author may do with it. */
interface NonEnvoye {
  id: string;
  name: string;
  isPerhapsSent?: boolean;
  resume: AppThunk<Promise<unknown>>;
  giveUp: AppThunk;
}

function describeCreation(unsent: WorkflowStart): NonEnvoye {
  const subject = unsent.objet || unsent.patient?.libelle;
  return {
    id: unsent.idWorkflow ?? '',
    name: subject ? `« ${subject} »` : 'Votre message',
    isPerhapsSent: unsent.isPerhapsSent,
    resume: async (dispatch) => {
      // Without `debut`, the whole text counts as typed: the user is asked before he loses it.
      if (await dispatch(startWorkflow({ ...unsent, debut: undefined }))) dispatch(dropNonEnvoye(unsent));
    },
    giveUp: (dispatch) => {
      if (listDocumentsTravail(unsent).length > 0) void dispatch(deleteDocumentTravail(unsent));
      dispatch(dropNonEnvoye(unsent));
    },
  };
}

/** An answer is kept in its conversation. Only one that couldn't be sent is offered, not one that was only begun. */
function describeReponse(unsent: Brouillon): NonEnvoye[] {
  const { envoiEchoue: conversation, idBrouillon } = unsent;
  if (!conversation || isLeaving(unsent) || !isBegun(unsent)) return [];
  const { isPerhapsSent, sujet } = conversation;
  return [
    {
      id: idBrouillon,
      name: sujet ? `Votre message dans « ${sujet} »` : 'Votre message',
      isPerhapsSent,
      resume: async (dispatch) => {
        if (await dispatch(mayEnterConversation(conversation))) void dispatch(enterConversation(conversation));
      },
      giveUp: (dispatch) => void dispatch(dropReponse(unsent)),
    },
  ];
}

const listNonEnvoyes = ({ envoiMessage, workflow }: RootState): NonEnvoye[] => [
  ...(workflow.nonEnvoyes ?? []).map(describeCreation),
  ...Object.values(envoiMessage.nonEnvoyes).flatMap(describeReponse),
];

/** Whether a message is unfinished, on its way or unsent, so that a logout would lose it. */
export const hasUnfinishedMessage = (state: RootState): boolean => {
  const { envoiMessage, workflow } = state;
  // The kept text of a request counts only while it is being sent: otherwise it is found again only with its request.
  const kept = Object.values(envoiMessage.nonEnvoyes).filter((one) => one.idConversation !== null || isLeaving(one));
  const answers = [envoiMessage, ...kept];
  return isUnderWay(workflowSelectors.current(state)) || Boolean(workflow.nonEnvoyes?.length) || answers.some(isBegun);
};

/**
 * The next message to ask about. There is none while the user writes another new one, which he would have to give up, or
 * has an answer before him that couldn't be sent.
 */
function findNext(state: RootState): NonEnvoye | undefined {
  if (isUnderWay(workflowSelectors.current(state)) || state.envoiMessage.envoiEchoue) return undefined;
  return listNonEnvoyes(state).find(({ id }) => !state.workflow.postponed?.includes(id));
}

export const nextNonEnvoyeSelector = (state: RootState): string | undefined => findNext(state)?.id;

/** Whether the user can be asked now: the question would disturb him during a call or on the screen of a new message. */
function canAsk(): boolean {
  const shown = NavigationService.getCurrentRoute();
  const isDisturbing = shown === 'ReceivedCall' || CREATION_SCREENS.some((one) => one === shown);
  return appState.getCurrent() === 'active' && !isDisturbing;
}

/**
 * Asks what to do with the first message that couldn't be sent and is no longer in view, then with the next one. Call
 * this whenever the user may have time to answer.
 */
export const offerNonEnvoye = (): AppThunk => (dispatch, getState) => {
  const unsent = findNext(getState());
  if (!unsent || getState().workflow.isOffering || !canAsk()) return;
  const connection = visitConnection();
  const postpone = () => dispatch(setPostponed(listNonEnvoyes(getState()).map(({ id }) => id)));
  const settle = async (work: () => unknown) => {
    if (!connection.isCurrent()) return;
    await work();
    dispatch(setIsOffering(false));
    dispatch(offerNonEnvoye());
  };
  const resume = async () => {
    await dispatch(unsent.resume);
    // He has kept something that this message would have closed.
    if (findNext(getState())) postpone();
  };

  dispatch(setIsOffering(true));
  const { isPerhapsSent, name } = unsent;
  alert(
    isPerhapsSent ? 'Message peut-être envoyé' : 'Message non envoyé',
    isPerhapsSent
      ? `Le serveur n’a pas répondu. ${name} est peut-être déjà envoyé.`
      : `${name} n’a pas pu être envoyé. Voulez-vous reprendre ce message ?`,
    [
      { text: 'Plus tard', style: 'cancel', onPress: () => void settle(postpone) },
      { text: 'Abandonner', style: 'destructive', onPress: () => void settle(() => dispatch(unsent.giveUp)) },
      { text: 'Reprendre', onPress: () => void settle(resume) },
    ],
    // On Android another alert closes this one.
    { onDismiss: () => dispatch(setIsOffering(false)) },
  );
};

/** Asks again about the messages that were put off. */
export const offerPostponed = (): AppThunk => (dispatch) => {
  dispatch(setPostponed([]));
  dispatch(offerNonEnvoye());
};
