import { _isChangePatientHabilitationAvailable } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { visitAccount } from '@/core/store/visitAccount';
import { createVisit } from '@/core/visit';
import { logFailure } from '@/platform/log';
import { getCompte } from '../compte';
import { setListActeursPatient } from './professionnelsSlice';
import { ActeurDossierPatientService } from '../patients/ActeurDossierPatientService';

/**
 * The link between a patient and a professional who begins to follow him: for this long, and
 * without rights on his record.
 */
const NEW_ACTEUR = { idStatutActeur: 1, delaiRecurrenceJour: 90, habiliter: false };

const acteurs = createVisit();

const LEFT = {
  own: "Ce patient a bien été retiré de votre file active.\nVous n'apparaissez plus parmi les acteurs de sa prise en charge.",
  ofOther: (libelle: string) =>
    `Ce patient a bien été retiré de la file active de ${libelle}.\n${libelle} n'apparait plus parmi les acteurs de sa prise en charge.`,
};
const FOLLOWED = {
  own: 'Ce patient a bien été ajouté à votre file active.\nVous appairaissez désormais parmi les acteurs de sa prise en charge.',
  ofOther: (libelle: string) =>
    `Ce patient a bien été ajouté à la file active de ${libelle}.\n${libelle} apparait désormais parmi les acteurs de sa prise en charge.`,
};

/** Loads the patients whom the account acted for follows. */
export const getActeurPatient = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const account = visitAccount();
  const question = ActeurDossierPatientService.getPatientsFollowByPS(getCompte(getState()));
  const suivis = await acteurs.ask('patients', question);
  if (suivis && account.isCurrent()) dispatch(setListActeursPatient(suivis.value));
};

/** Loads them if that has failed when the account was chosen, or there was no network: nobody can be followed before. */
export const getMissingActeurPatient = (): AppThunk => (dispatch, getState) => {
  const { globalStatus, professionnels } = getState();
  const isMissing = _isChangePatientHabilitationAvailable() && !professionnels.listeActeurPatient;
  if (!isMissing || !globalStatus.hasInternetConnection) return;
  dispatch(getActeurPatient()).catch(logFailure('getActeurPatient'));
};

/** Follows a patient, or stops following him. Gives false after a failure. */
export const updateActeurPatient =
  (ippr: Id): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { professionnels, userConnectionInfos } = getState();
    const { idTechPs, libellePsIdentifie } = userConnectionInfos;
    const suivi = professionnels.listeActeurPatient?.find((entry) => isSameId(entry.ippr, ippr));
    const update = async () => {
      const idTechPsIdentifie = getCompte(getState());
      if (suivi) {
        const idActeur = suivi.idActeurPatient;
        await ActeurDossierPatientService.removePSAsActeur({ idTechPsIdentifie, idActeur });
      } else {
        await ActeurDossierPatientService.addPSAsActeur({ idTechPsIdentifie, ippr, ...NEW_ACTEUR });
      }
      const done = suivi ? LEFT : FOLLOWED;
      showToast(isSameId(idTechPsIdentifie, idTechPs) ? done.own : done.ofOther(libellePsIdentifie ?? ''));
    };
    const failure = "Une erreur s'est produite lors de la mise à jour des acteurs du patient";
    const { ok } = await dispatch(plainAction({ name: 'updateActeurPatient', failure }, update));
    // Also after a failure: the answer may have been lost, or the list may have been changed on another device.
    await dispatch(getActeurPatient()).catch(logFailure('getActeurPatient'));
    return ok;
  };
