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
 * Closes the screens of the open conversation. The message being written in it is kept for the next visit. If that is
 * the first message of a request, the request goes back to its first screen, from which the conversation opens again.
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
