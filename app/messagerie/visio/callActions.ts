import { showToast } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ParamsOf } from '@/core/navigation/routes';
import type { AppThunk } from '@/core/store/storeReference';
import { vibration } from '@/platform/vibration';
import { startVisioAction, startVisioFromRoomName } from './visioActions';
import { setCallAcceptedAt, setCallIdConversation } from './visioSlice';

/** Joins a call. If nobody is connected, the call of a conversation waits for the login. */
export const pickUp =
  ({ idConversation, roomName }: ParamsOf<'ReceivedCall'>): AppThunk =>
  (dispatch, getState) => {
    if (!idConversation && !roomName) return;
    vibration.cancel();
    if (getState().userConnectionInfos.idTechPs) {
      if (idConversation) void dispatch(startVisioAction(idConversation));
      else if (roomName) void dispatch(startVisioFromRoomName(roomName));
      return;
    }
    // The app was reset while the phone rang: the call was for the former user.
    if (getState().globalStatus.appairageRequired) return NavigationService.navigate('UserPairing');
    if (idConversation) dispatch(setCallIdConversation(idConversation));
    dispatch(setCallAcceptedAt(Date.now()));
    NavigationService.navigate('Login');
    showToast('Connectez vous pour pouvoir rejoindre la conversation vidéo.');
  };

/** Closes the call screen. The server gets no message. */
export const hangUp = (): AppThunk => (_dispatch, getState) => {
  const { globalStatus, userConnectionInfos } = getState();
  vibration.cancel();
  if (userConnectionInfos.idTechPs) NavigationService.navigate('Home');
  else NavigationService.navigate(globalStatus.appairageRequired ? 'UserPairing' : 'Login');
};
