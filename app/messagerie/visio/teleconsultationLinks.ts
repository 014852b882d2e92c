import { CALL_TIME } from '@/auth/notifications/notificationTypes';
import { isConfirmed, showToast } from '@/core/GenericFunctions';
import { getParameterFromUrl, getValueFromUrl } from '@/core/helpers/urls';
import type { AppThunk } from '@/core/store/storeReference';
import { startTeleconsultation } from './startTeleconsultation';
import { forgetTeleconsult, setInfosTeleconsult } from './visioSlice';

const OLD = {
  title: 'Ce lien de téléconsultation a été ouvert il y a plus de 5 minutes. Rejoindre ?',
  option: 'Rejoindre',
};

/** The region's own pages write ".../teleconsultation/visio/42" where others write ".../teleconsultation/42". */
function readIdTeleconsultation(url: string): string {
  const id = getValueFromUrl('teleconsultation', url);
  return id === 'visio' ? getValueFromUrl('teleconsultation/visio', url) : id;
}

/** Starts the teleconsultation of a link, if it names one. If nobody is connected, it waits for the login. */
export const openTeleconsultationLink =
  (url: string): AppThunk =>
  (dispatch, getState) => {
    const idTeleconsultation = readIdTeleconsultation(url);
    const idParticipant = getParameterFromUrl('idParticipant', url);
    if (!idTeleconsultation) return;
    if (getState().userConnectionInfos.idTechPs) {
      void dispatch(startTeleconsultation(idTeleconsultation, idParticipant));
      return;
    }
    dispatch(setInfosTeleconsult({ idTeleconsultation, idParticipant, teleconsultationAskedAt: Date.now() }));
    showToast('Connectez vous pour pouvoir rejoindre la conversation vidéo.');
  };

/**
 * Starts the teleconsultation that waited for the login, unless an accepted call is being joined. It asks first if the
 * login came late, perhaps the next day.
 */
export const startWaitingTeleconsultation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { idTeleconsultation, idParticipant, teleconsultationAskedAt, isLoadingVisio } = getState().visio;
  if (!idTeleconsultation) return;
  const isOld = teleconsultationAskedAt < Date.now() - CALL_TIME;
  if (isLoadingVisio || (isOld && !(await isConfirmed(OLD)))) dispatch(forgetTeleconsult());
  else await dispatch(startTeleconsultation(idTeleconsultation, idParticipant));
};
