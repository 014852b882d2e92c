import type { PsSuggestionLists } from '@/api/professionnel.types';
import {
  _isMSSMessages,
  _isSortedByLastName,
  _isStatut,
  isShowOneSectionSollicitation,
} from '@/core/config/featureSwitchboard';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { visitAccount } from '@/core/store/visitAccount';
import { createVisit } from '@/core/visit';
import { NOUVEAU_MSS } from '@/core/workflowTypes';
import { logError } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';
import { FILTRES_VALUES } from '../constants';
import { ActeurDossierPatientService } from '../patients/ActeurDossierPatientService';
import { updateStatutInList } from '../presence/presenceActions';
import { ProfessionnelsService } from '../presence/ProfessionnelsService';
import { getCompte } from '../compte';
import { getPicker } from '../pickerVisit';
import type { ListesPs } from './listes.rules';
import {
  defaultPsServices,
  setHasListeActeursFailed,
  setHasListesFailed,
  setIsListeActeursFetching,
  setListProfessionnelsActeurs,
  setListProfessionnelsFavoris,
  setListProfessionnelsRecents,
  setProfessionnelsRefresh,
} from './professionnelsSlice';

const lists = createVisit();

type Sollicitation = 'Expert' | 'EquipeRessource' | null;

function getSollicitation({ search }: RootState): Sollicitation {
  const { value } = search.filtreSelectedValue;
  if (value === FILTRES_VALUES.FILTRE_EXPERT.value) return 'Expert';
  return value === FILTRES_VALUES.FILTRE_EQUIPE_RESSOURCE.value ? 'EquipeRessource' : null;
}

/**
 * In editions that show a single section for a request, keeps the persons for an expert, and the services for a team.
 * The server may leave out each list that is empty.
 */
function keepSections(listes: ListesPs, sollicitation: Sollicitation = null): ListesPs {
  const shown = isShowOneSectionSollicitation ? sollicitation : null;
  return {
    ...listes,
    personnePhysiqueSuggestions: shown === 'EquipeRessource' ? [] : (listes.personnePhysiqueSuggestions ?? []),
    serviceSuggestions: shown === 'Expert' ? [] : (listes.serviceSuggestions ?? []),
    groupeSuggestions: listes.groupeSuggestions ?? [],
  };
}

/** Adds the presence to the entries. The recipients of a secure mail have none. */
const addStatut =
  (listes: ListesPs): AppThunk<Promise<ListesPs>> =>
  async (dispatch, getState) => {
    const isMail = _isMSSMessages() && getState().workflow.creating?.type === NOUVEAU_MSS;
    return isMail ? listes : dispatch(updateStatutInList(listes));
  };

const completeListes =
  (answer: Promise<PsSuggestionLists | null>, sollicitation: Sollicitation = null): AppThunk<Promise<ListesPs>> =>
  async (dispatch) =>
    dispatch(addStatut(keepSections((await answer) ?? defaultPsServices, sollicitation)));

export const setListProfessionnelsFavorisWithSortType =
  (listeFavoris: ListesPs): AppThunk =>
  (dispatch) => {
    dispatch(setListProfessionnelsFavoris({ listeFavoris, sortByLastName: _isSortedByLastName() }));
  };

/** Loads the care actors of a patient, who are offered as recipients. */
export const getListActeurPatient =
  (ippr?: Id | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setHasListeActeursFailed(false));
    if (!ippr) {
      // Drops the answer about the patient before.
      void lists.ask('acteurs', Promise.resolve());
      dispatch(setListProfessionnelsActeurs(defaultPsServices));
      dispatch(setIsListeActeursFetching(false));
      return;
    }

    const load = async (compte: AccountId): Promise<ListesPs> => {
      const acteurs = await ActeurDossierPatientService.getListeActeursPatientsByIppr(compte, ippr);
      if (!acteurs?.length) return defaultPsServices;
      const ids = acteurs.map(({ idTechPs }) => idTechPs);
      const listes = keepSections((await ProfessionnelsService.getPsFromIds(ids)) ?? defaultPsServices);
      return _isStatut() ? dispatch(addStatut(listes)) : listes;
    };

    dispatch(setIsListeActeursFetching(true));
    try {
      const account = visitAccount();
      const acteurs = await lists.ask('acteurs', load(getCompte(getState())));
      if (!acteurs) return;
      if (account.isCurrent()) dispatch(setListProfessionnelsActeurs(acteurs.value));
    } catch (error) {
      logError('une erreur est survenue en récupérant les acteursPatients : ', error);
      dispatch(setHasListeActeursFailed(true));
    }
    dispatch(setIsListeActeursFetching(false));
  };

/**
 * Whose favourites and recent people are offered: those of a new message's author, else those of the account acted for.
 * Nobody's after a logout.
 */
const findOwner = ({ workflow, userConnectionInfos }: RootState, isCreation = Boolean(getPicker()?.workflowType)) =>
  (isCreation && workflow.creating?.auteur) || userConnectionInfos.idTechPsIdentifie;

/**
 * Loads the lists of the recipient picker: recent and favourite people and, for a patient, his care actors. Without
 * `isCreation` they are for the open conversation, even if another message was left unfinished.
 */
export const getAllListChoixDestinataires =
  (isCreation = true): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { messagerie, workflow } = getState();
    const creating =
      isCreation && workflow.creating && Object.keys(workflow.creating).length > 0 ? workflow.creating : null;
    const ippr = creating ? creating.patient?.ippr : messagerie.selectedConversation?.patientIppr;
    const sollicitation = getSollicitation(getState());

    if (ippr) void dispatch(getListActeurPatient(ippr));
    const load = async () => {
      const owner = findOwner(getState(), isCreation);
      if (!owner) throw new Error('Nobody is connected.');
      const { getFavorisFromAnnuaire, getRecentsFromAnnuaire } = ProfessionnelsService;
      const [recents, favoris] = await Promise.all([
        lists.ask('recents', dispatch(completeListes(getRecentsFromAnnuaire(owner, sollicitation), sollicitation))),
        lists.ask('favoris', dispatch(completeListes(getFavorisFromAnnuaire(owner, sollicitation), sollicitation))),
      ]);
      if (!recents) return 'overtaken';
      if (isSameId(findOwner(getState(), isCreation), owner)) {
        dispatch(setListProfessionnelsRecents(recents.value));
        if (favoris) dispatch(setListProfessionnelsFavorisWithSortType(favoris.value));
      }
      return 'loaded';
    };
    const failure = 'Une erreur est survenue durant le chargement de vos favoris / récents';
    const outcome = await dispatch(plainAction({ name: 'getAllListChoixDestinataires', failure, isBusy: true }, load));
    if (outcome.ok && outcome.value === 'overtaken') return;
    dispatch(setHasListesFailed(!outcome.ok));
    dispatch(setProfessionnelsRefresh(false));
  };

const getPsFavorisFromAnnuaire = (owner: AccountId) =>
  plainAction({ name: 'getPsFavorisFromAnnuaire' }, async (dispatch, getState) => {
    const favoris = await lists.ask(
      'favoris',
      dispatch(completeListes(ProfessionnelsService.getFavorisFromAnnuaire(owner))),
    );
    if (favoris && isSameId(findOwner(getState()), owner)) {
      dispatch(setListProfessionnelsFavorisWithSortType(favoris.value));
    }
  });

export const setPsFavori = (idTechPsDestinataire: Id, isFavori: boolean) =>
  plainAction({ name: 'setPsFavori' }, async (dispatch, getState) => {
    const owner = findOwner(getState());
    if (!owner) return;
    await ProfessionnelsService.setPsFavori(owner, idTechPsDestinataire, isFavori);
    if (isSameId(findOwner(getState()), owner)) void dispatch(getPsFavorisFromAnnuaire(owner));
  });
