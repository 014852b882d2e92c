import { cancelActionSheet } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import { runOnce } from '@/core/runOnce';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { TeleconsultationService } from './TeleconsultationService';
import { forgetTeleconsult, setInfosTeleconsult } from './visioSlice';

const start = (idTeleconsultation: string, idParticipant: string) =>
  plainAction(
    {
      name: 'startTeleconsultation',
      failure: 'Une erreur est survenue durant le lancement de la téléconsultation. Veuillez réessayer plus tard.',
      isBusy: true,
    },
    async (dispatch) => {
      dispatch(setInfosTeleconsult({ idTeleconsultation, idParticipant, teleconsultationAskedAt: Date.now() }));
      const answer = await visitConnection().ask('room', TeleconsultationService.startVisioPsExt(idTeleconsultation));
      if (!answer) return;
      const roomName = answer.value?.roomName;
      if (!roomName) throw new Error('The server names no room.');
      const params = { message: 'Lancement de la téléconsultation', roomName };
      cancelActionSheet();
      NavigationService.navigate({ name: 'ReceivedCall', params });
    },
  );

/** Asks for the room of a teleconsultation and opens the call screen with it. */
export const startTeleconsultation =
  (idTeleconsultation: string, idParticipant: string): AppThunk<Promise<void>> =>
  (dispatch) =>
    runOnce('teleconsultation', async () => {
      await dispatch(start(idTeleconsultation, idParticipant));
      // Removes the teleconsultation that waited for the login: otherwise the portal would start it a second time.
      dispatch(forgetTeleconsult());
    });
