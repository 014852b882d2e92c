import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteName } from '@/core/navigation/routes';
import type { AppThunk } from '@/core/store/storeReference';
import { getCreationScreen } from '../workflow/creationScreens';
import { updateChatWorkflowStep } from '../workflow/workflowSlice';

/** The screens of an open conversation, and those that open from it. */
export const THREAD_SCREENS: RouteName[] = [
  'Conversation',
  'EchangePatient',
  'MSS',
  'VisionneuseDocument',
  'ChoixDestinataires',
  'FinalisationExpertise',
];

/**
 * Closes the open conversation wherever it stands: the message being written in it waits under its key. A request whose
 * first message is being written there goes back to its first screen, from which its thread opens again.
 */
export const closeThread = (): AppThunk => (dispatch, getState) => {
  const { creating } = getState().workflow;
  const screen = creating?.etape === 'write' && getCreationScreen(creating.type);
  if (screen) {
    dispatch(updateChatWorkflowStep('configure'));
    NavigationService.replace('Conversation', screen);
  }
  NavigationService.closeAll(THREAD_SCREENS);
};
