import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import { TeleconsultationService } from './TeleconsultationService';
import { setInfosTeleconsult } from './visioSlice';

/** Asks for the room of a teleconsultation and hands it to the call screen. */
export const startTeleconsultation = (idTeleconsultation: string, idParticipant: string) =>
  plainAction(
    {
      name: 'startTeleconsultation',
      failure: 'Une erreur est survenue durant le lancement de la téléconsultation. Veuillez réessayer plus tard.',
      isBusy: true,
    },
    async (dispatch) => {
      dispatch(setInfosTeleconsult({ idTeleconsultation, idParticipant }));
      const answer = await TeleconsultationService.startVisioPsExt(idTeleconsultation);
      const params = { message: 'Lancement de la téléconsultation', roomName: answer?.roomName };
      NavigationService.navigate({ name: 'ReceivedCall', params });
    },
  );
