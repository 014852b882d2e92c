import { TokenService } from '../../../auth/services/TokenService';
import { getAppConfig } from '../../../core/config/appConfig';
import { fetchFailureAction } from '../../../core/store/failureActions';
import type { AppThunk } from '../../../core/store/storeReference';

/** Opens a patient's record on the region's web pages, already signed in. */
export const openPatientPage =
  (patientIppr: string): AppThunk =>
  (dispatch) => {
    const page = getAppConfig().liens.DOSSIER_PATIENT.replace('{0}', () => encodeURIComponent(patientIppr));
    TokenService.openLinkWithTokenIfNeeded(page, true).catch((error: unknown) =>
      dispatch(fetchFailureAction({ message: "Impossible d'ouvrir le lien.", error })),
    );
  };
