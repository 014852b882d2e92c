import { showToast } from '@/core/GenericFunctions';
import type { AppThunk } from '@/core/store/storeReference';
import { useCommonDispatch } from '@/core/store/hooks';
import { HeaderGlyph } from '@/ui/header/HeaderGlyph';
import { setPatientFavorite } from '../patient/patientSlice';
import type { PatientVisit } from '../patient/patientVisit';
import { type PatientSubmit, useOpenPatient, usePatientSubmit, usePatientVisit } from '../patient/useOpenPatient';
import { PatientService } from '../services/PatientService';
import { getRights } from '../user/rights';

/** Marks the patient as a favourite or not. The star changes at once, and back if the server refuses. */
const toggleFavorite =
  (visit: PatientVisit, submit: PatientSubmit): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { globalStatus, userConnectionInfos, patient } = getState();
    const { idTechPs } = userConnectionInfos;
    if (!visit.isCurrent() || !idTechPs) return;
    if (!globalStatus.hasInternetConnection || !getRights(getState()).user('CanManagePatientFavorite')) {
      showToast("Vous n'avez pas les droits pour effectuer cette action");
      return;
    }
    const wasFavorite = Boolean(patient.patientData?.IsConnectedUserFavorite);
    const service = new PatientService();
    dispatch(setPatientFavorite(!wasFavorite));
    const isDone = await submit({
      name: 'putFavorite',
      send: (id) =>
        wasFavorite ? service.removePatientFromFavorites(id, idTechPs) : service.addPatientToFavorites(id, idTechPs),
      refreshes: 'patientRefresh',
      failure: 'Les favoris n’ont pas pu être modifiés. Veuillez réessayer.',
      isDiscreet: true,
    });
    if (!isDone && visit.isCurrent()) dispatch(setPatientFavorite(wasFavorite));
  };

/** The star in the header of a record. It is drawn by itself: a new parameter of the route draws all navigators anew. */
export function FavouriteButton() {
  const dispatch = useCommonDispatch();
  const visit = usePatientVisit();
  const isFavourite = Boolean(useOpenPatient()?.IsConnectedUserFavorite);
  const { submit } = usePatientSubmit();
  return (
    <HeaderGlyph
      name="star"
      solid={isFavourite}
      label={isFavourite ? 'Retirer des favoris' : 'Ajouter aux favoris'}
      onPress={() => void (visit && dispatch(toggleFavorite(visit, submit)))}
    />
  );
}
