import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { asAccount, type Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { runOnce } from '@/core/runOnce';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import type { Visit } from '@/core/visit';
import { alert } from '@/platform/alert';
import { MessagerieService } from '../boites/MessagerieService';
import { getMeetingAddress } from './meeting.rules';
import { VisioService } from './VisioService';
import { setIsLoadingVisio, updateRoomNameVisio } from './visioSlice';

const FAILURE = 'Une erreur est survenue durant le lancement de la visioconférence. Veuillez réessayer plus tard.';

const { URL_VISIO_WEB } = getAppConfig().liens;
const rooms = isVorne ? MessagerieService : VisioService;

/**
 * Opens a video room. A browser refuses a new window when the last press is long ago: the user is
 * then asked to press again.
 */
async function openMeeting(address: string): Promise<void> {
  if (await TokenService.openLinkInAppBrowser(address)) return;
  alert('Visioconférence', 'La visioconférence est prête.', [
    { text: 'Annuler', style: 'cancel' },
    { text: 'Rejoindre', onPress: () => void openMeeting(address) },
  ]);
}

const joinRoom =
  (roomName: string, visit: Visit): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const infos = await visit.ask('infos', rooms.getInfosVisio(roomName));
    if (!infos) return;
    const { globalStatus, userConnectionInfos } = getState();
    const service = globalStatus.configurationFrontFromServeur?.common?.visio;
    if (!infos.value?.jwtToken || !service) throw new Error('The room cannot be reached.');
    const { jwtToken: token, server, keepAliveRate: keepAliveInterval } = infos.value;
    dispatch(updateRoomNameVisio({ roomName, token, server, keepAliveInterval }));
    const libelle = userConnectionInfos.libelle ?? '';
    void openMeeting(getMeetingAddress(URL_VISIO_WEB, service.type, { ...infos.value, roomName, libelle }));
  };

/**
 * Starts one call at a time. After a failure the ringing screen closes; a conversation stays open,
 * with the text typed in it.
 */
const startCall =
  (name: string, work: AppThunk<Promise<void>>): AppThunk<Promise<void>> =>
  (dispatch) =>
    runOnce('visio', async () => {
      dispatch(setIsLoadingVisio(true));
      const { ok } = await dispatch(plainAction({ name, failure: FAILURE, isBusy: true }, work));
      dispatch(setIsLoadingVisio(false));
      if (!ok && NavigationService.getCurrentRoute() === 'ReceivedCall') NavigationService.back();
    });

/** Opens the page of a room. */
export const startVisioFromRoomName = (roomName: string) =>
  startCall('startVisioFromRoomName', (dispatch) => dispatch(joinRoom(roomName, visitConnection())));

/**
 * Starts the call of the open conversation, in the name of the account acted for. With an identifier, joins the call
 * for which this phone has rung, in the name of the connected professional himself.
 */
export const startVisioAction = (idConversationOfCall: Id | null) =>
  startCall('startVisioAction', async (dispatch, getState) => {
    const { messagerie, userConnectionInfos: infos } = getState();
    const [idTechPs, emailMSS] = idConversationOfCall
      ? [asAccount(infos.idTechPs), infos.emailMssPsConnecte]
      : [infos.idTechPsIdentifie, infos.emailMssPsIdentifie];
    const id = idConversationOfCall || messagerie.selectedConversation?.idConversation;
    if (!id || !idTechPs) throw new Error('There is no conversation to call.');
    const visit = visitConnection();
    const room = await visit.ask('room', rooms.startVisio(id, 'Chat', { idTechPs, emailMSS: emailMSS ?? undefined }));
    if (!room) return;
    if (!room.value) throw new Error('The server names no room.');
    await dispatch(joinRoom(room.value, visit));
  });
