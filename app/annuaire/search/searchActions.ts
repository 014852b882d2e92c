import { _isMSSMessages, _isSearchWithoutSelectionAvailable } from '@/core/config/featureSwitchboard';
import { readName } from '@/core/helpers/typed';
import type { Id } from '@/core/ids';
import { setDisplayResultPs } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { NOUVEAU_MSS } from '@/core/workflowTypes';
import { readPosition } from '@/platform/position';
import type { RootState } from '@/shell/store/RootState';
import { getCompte, getConnecte } from '../compte';
import { ELARGISSEMENT_RECHERCHE_WHERE, FILTRES_VALUES } from '../constants';
import type { ListesPs } from '../lists/listes.rules';
import { askPermissionPositionHelper } from '../patients/askPermissionPositionHelper';
import { getPicker } from '../pickerVisit';
import { updateStatutInList } from '../presence/presenceActions';
import { ProfessionnelsService } from '../presence/ProfessionnelsService';
import { RecherchePSService } from './RecherchePSService';
import {
  convertListPSToListPP,
  filtrerPPouService,
  getLieuId,
  getLieuType,
  getPoint,
  splitLieu,
  TYPED_PLACE,
} from './search.rules';
import {
  searchFailed,
  searchStarted,
  type SearchState,
  setSearchResultAction,
  setSearchWithCurrentLocation,
  setSettingsRecherche,
  setShowMessageMoreResult,
  setShowMessageMoreSearch,
} from './searchSlice';

const { AUCUN, VIDE, INSUFFISANT } = ELARGISSEMENT_RECHERCHE_WHERE;
const FAILURE = "Une erreur a été détectée, la recherche n'a pas pu aboutir. Veuillez réessayer ultérieurement.";
const DEFAULT_LIMIT = 50;
const RADIUS = 500;
const HINT_DURATION = 5000;

const getLimit = ({ settingsRecherche }: SearchState) => settingsRecherche?.LimiteResultatsMobile || DEFAULT_LIMIT;

const hasCriterion = (search: SearchState): boolean =>
  readName(search.searchWhoText).length > 1 ||
  Boolean(search.searchWhereSelected ?? search.searchWithCurrentLocation ?? search.searchProfessionSelected) ||
  (_isSearchWithoutSelectionAvailable() &&
    search.searchCriterias.some(({ criteriaType }) => criteriaType === TYPED_PLACE));

async function searchMss(state: RootState): Promise<ListesPs> {
  const { search } = state;
  const records = await ProfessionnelsService.findPsMssByCriteria({
    idTechPsIdentifie: getCompte(state),
    nomPrenom: readName(search.searchWhoText),
    professionsIds: [],
    specialitesIds: [],
    ...splitLieu(search.searchWhereSelected, search.searchCriterias),
    maxResult: getLimit(search),
    filterMorales: null,
  });
  return convertListPSToListPP(records);
}

const searchAnnuaire = (): AppThunk<Promise<ListesPs | null>> => async (dispatch, getState) => {
  const { search } = getState();
  const { searchWithCurrentLocation: point, filtreSelectedValue: filtre, searchedId } = search;
  const lieu = point ? null : search.searchWhereSelected;
  const answer = await RecherchePSService.searchPS({
    location: lieu && getLieuId(lieu),
    locationPhysicalType: lieu && getLieuType(lieu),
    locationNear: point && `${point.Latitude}|${point.Longitude}|${RADIUS}`,
    whoFilter: searchedId === null ? readName(search.searchWhoText) : String(searchedId),
    psRecent: null,
    isExpert: filtre.value === FILTRES_VALUES.FILTRE_EXPERT.value,
    isEquipeResource: filtre.value === FILTRES_VALUES.FILTRE_EQUIPE_RESSOURCE.value,
    count: getLimit(search),
    idTechPsConnecte: getConnecte(getState()),
    idTechPsIdentifie: getCompte(getState()),
    searchIdNat: false,
    searchIdTech: search.searchIdTech,
    filtre: FILTRES_VALUES.FILTRE_TOUS.value,
    searchCriterias: search.searchCriterias,
  });
  if (!answer) return null;
  // The server's limit holds for persons and services together, before they are filtered.
  const { personnePhysiqueSuggestions, serviceSuggestions } = filtrerPPouService(answer, FILTRES_VALUES.FILTRE_TOUS);
  const isCut = personnePhysiqueSuggestions.length + serviceSuggestions.length >= getLimit(search);
  return dispatch(updateStatutInList({ ...filtrerPPouService(answer, filtre), isCut }));
};

/**
 * Offers to widen a search by place that found too few people. Gives true when it found nobody, so that it
 * continues around the place.
 */
const followWidening =
  (asked: SearchState, found: ListesPs): AppThunk<boolean> =>
  (dispatch, getState) => {
    const { search } = getState();
    const isSamePlace = search.searchWhereSelected === asked.searchWhereSelected;
    const point = isSamePlace && !asked.searchWithCurrentLocation ? getPoint(asked.searchWhereSelected) : null;
    const count = found.personnePhysiqueSuggestions.length + found.serviceSuggestions.length;
    if (!point) {
      if (search.showMessageMoreResult === INSUFFISANT) dispatch(setShowMessageMoreResult(AUCUN));
      return false;
    }
    if (found.isCut) return false;
    if (count < getLimit(asked)) dispatch(setShowMessageMoreResult(count === 0 ? VIDE : INSUFFISANT));
    if (count === 0) dispatch(setSearchWithCurrentLocation(point));
    return count === 0;
  };

/** Searches by the stored criteria or, with an identifier, for that entry alone. */
export const setSearchResult =
  (idTechPs: Id | null = null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const picker = getPicker();
    if (!picker) return;
    const isRefused = !hasCriterion(getState().search);
    dispatch(setShowMessageMoreSearch(isRefused));
    if (isRefused) {
      setTimeout(() => picker.isCurrent() && dispatch(setShowMessageMoreSearch(false)), HINT_DURATION);
      return;
    }

    dispatch(searchStarted(idTechPs));
    dispatch(setDisplayResultPs(true));
    const run = async (): Promise<void> => {
      const { search: asked } = getState();
      const isMail = _isMSSMessages() && picker.workflowType === NOUVEAU_MSS;
      const answer = await picker.ask('search', isMail ? searchMss(getState()) : dispatch(searchAnnuaire()));
      if (!answer) return;
      if (answer.value && dispatch(followWidening(asked, answer.value))) return run();
      dispatch(setSearchResultAction(answer.value));
    };
    const { ok } = await dispatch(plainAction({ name: 'setSearchResult', failure: FAILURE, isBusy: true }, run));
    if (!ok) dispatch(searchFailed());
  };

export const retrySearch = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  dispatch(setSearchResult(getState().search.searchedId));

export const elargirRecherche = (): AppThunk<Promise<void>> => (dispatch, getState) => {
  dispatch(setSearchWithCurrentLocation(getPoint(getState().search.searchWhereSelected)));
  return dispatch(setSearchResult());
};

export const resetElargissementRechercheOu = (): AppThunk => (dispatch, getState) => {
  const { searchWhereSelected, searchWithCurrentLocation, showMessageMoreResult } = getState().search;
  if (showMessageMoreResult !== AUCUN) dispatch(setShowMessageMoreResult(AUCUN));
  if (searchWhereSelected && searchWithCurrentLocation) dispatch(setSearchWithCurrentLocation(null));
};

/** Turns the search around the device on or off. Without a position nothing changes. */
export const setCurrentLocation = (isOn: boolean | null) =>
  plainAction({ name: 'setCurrentLocation' }, async (dispatch) => {
    if (!isOn) dispatch(setSearchWithCurrentLocation(null));
    const question = isOn ? askPermissionPositionHelper().then(readPosition) : Promise.resolve(null);
    const position = (await getPicker()?.ask('position', question))?.value;
    if (position)
      dispatch(setSearchWithCurrentLocation({ Latitude: position.latitude, Longitude: position.longitude }));
  });

export const setSettingSearch = () =>
  plainAction({ name: 'setSettingSearch' }, async (dispatch) => {
    const answer = await getPicker()?.ask('settings', ProfessionnelsService.getSettingsSearch());
    if (answer) dispatch(setSettingsRecherche(answer.value ?? null));
  });
