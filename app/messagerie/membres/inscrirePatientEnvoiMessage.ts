/*
 * Closes the registration dialog, then puts the draft's patient identifier into the configured
 * address and opens it through the token service.
 */
import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { setShowCopiePatientInscriptionModal } from '../brouillon/envoiMessageSlice';

/** Opens the web page that registers the draft's patient for the patients' app. */
export const inscrirePatientEnvoiMessage = (): AppThunk<Promise<unknown>> => (dispatch, getState) => {
  const { patientIppr } = getState().envoiMessage;
  const page = getAppConfig().liens.TULVO_INSCRIPTIONPATIENT_IPPR;
  dispatch(setShowCopiePatientInscriptionModal(false));
  return dispatch(
    openLink(async () => {
      // Thrown inside the callback, so that a missing page or patient is handled by openLink like
      // a failed opening.
      if (!page || !patientIppr) throw new Error('There is no registration page, or no patient.');
      // Encoding keeps the identifier in one piece: "a/b" becomes "a%2Fb".
      await TokenService.openLinkWithTokenIfNeeded(page.replace('{0}', encodeURIComponent(patientIppr)), true);
    }),
  );
};
