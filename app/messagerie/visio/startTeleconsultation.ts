import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { TeleconsultationService } from './TeleconsultationService';
import { setInfosTeleconsult } from './visioSlice';

/** Asks for the room of a teleconsultation and hands it to the call screen. */
export const startTeleconsultation =
  (idTeleconsultation: string, idParticipant: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(fetchRequestAction());
    dispatch(setInfosTeleconsult({ idTeleconsultation, idParticipant }));
    try {
      const answer = await TeleconsultationService.startVisioPsExt(idTeleconsultation);
      const params = { message: 'Lancement de la téléconsultation', roomName: answer?.roomName };
      NavigationService.navigate({ name: 'ReceivedCall', params });
      dispatch(fetchSuccessAction());
    } catch (error) {
      const message =
        'Une erreur est survenue durant le lancement de la téléconsultation. Veuillez réessayer plus tard.';
      await dispatch(fetchFailureAction({ message, error }));
    }
  };
