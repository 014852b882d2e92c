import { ApiException } from '@/api/engine/ApiException';
import { _isFileActiveDistancePatientTab } from '@/core/config/featureSwitchboard';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { visitAccount } from '@/core/store/visitAccount';
import { createVisit } from '@/core/visit';
import { logFailure } from '@/platform/log';
import { readPosition } from '@/platform/position';
import type { Position } from '@/platform/position/types';
import { getCompte } from '../compte';
import {
  setDerniersDossiersConsultes,
  setPatientsAnnuaires,
  setRecherche,
  setSearchText,
  setTooManyResults,
  updateDistancePatient,
  updateFileActive,
} from './fileActiveSlice';
import { PatientMessagerieService } from './PatientMessagerieService';
import { askPermissionPositionHelper } from './askPermissionPositionHelper';

const fileActive = createVisit();

const loadDistances = ({ latitude, longitude }: Position) =>
  plainAction(
    { name: 'loadDistances', failure: 'Erreur lors de la récupération des distances des patients.' },
    async (dispatch, getState) => {
      const account = visitAccount();
      const ipprs = getState().patientMs.patients.map(({ ippr }) => ippr);
      const { getListeDistancePatients: ask } = PatientMessagerieService;
      const distances = await fileActive.ask('distances', ask(ipprs.join(','), latitude, longitude));
      if (distances && account.isCurrent()) dispatch(updateDistancePatient(distances.value ?? []));
    },
  );

/** Ends once the device may be located, and fails when it may not; the distances come later. */
export const getListeDistancePatients = (): AppThunk<Promise<void>> => async (dispatch) => {
  await askPermissionPositionHelper();
  const failure = "Une erreur est survenue durant la géolocalisation de l'appareil";
  void dispatch(
    plainAction({ name: 'readPosition', failure }, async () => dispatch(loadDistances(await readPosition()))),
  );
};

/** Loads the patients whom the account acted for follows or has consulted; rejects after a failure. */
export const getFileActive = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const load = async () => {
    const account = visitAccount();
    const question = PatientMessagerieService.getFileActive(getCompte(getState()));
    const answer = await fileActive.ask('patients', question);
    if (!answer || !account.isCurrent()) return false;
    dispatch(updateFileActive(answer.value?.suivis ?? []));
    dispatch(setDerniersDossiersConsultes(answer.value?.derniersConsultes ?? []));
    return true;
  };
  const failure = 'Une erreur est survenue durant le chargement de la fileActive';
  const isLoaded = valueOrThrow(await dispatch(plainAction({ name: 'getFileActive', failure, isBusy: true }, load)));
  if (isLoaded && _isFileActiveDistancePatientTab()) {
    dispatch(getListeDistancePatients()).catch(logFailure('getListeDistancePatients'));
  }
};

/** The server's reason for refusing a search, typically too many matches. */
function readRefusal(error: unknown): string | null {
  if (!ApiException.isApiException(error)) return null;
  try {
    const { message } = Object(JSON.parse(error.response)) as { message?: unknown };
    return typeof message === 'string' ? message : null;
  } catch {
    // The text isn't JSON: the answer comes from a gateway, not from the service itself.
    return null;
  }
}

const SEARCH_FAILURE = 'Une erreur est survenue durant le chargement des données';

/** Searches the regional directory of patients for a text. What is typed or searched next ends this search. */
export const getListePatientsParMotsClefs =
  (motsClefs: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setSearchText(motsClefs));
    dispatch(setRecherche('loading'));
    const search = createVisit(() => getState().patientMs.recherche);
    const work = async () => {
      const account = visitAccount();
      const question = PatientMessagerieService.getListePatientsParMotsClefs(motsClefs, getCompte(getState())).then(
        (patients) => ({ patients: patients ?? [], tooManyResults: null }),
        (error: unknown) => {
          const tooManyResults = readRefusal(error);
          if (tooManyResults === null) throw error;
          return { patients: [{ tooManyResults }], tooManyResults };
        },
      );
      const found = await search.ask('patients', question);
      if (!found || !account.isCurrent()) return;
      dispatch(setTooManyResults(found.value.tooManyResults));
      dispatch(setPatientsAnnuaires(found.value.patients));
    };
    await dispatch(plainAction({ name: 'searchPatients', failure: SEARCH_FAILURE, isBusy: true }, work));
    // Results have already ended the search. If it is still current, it has failed, or the user has changed the
    // account.
    if (search.isCurrent()) dispatch(setRecherche('failed'));
  };
