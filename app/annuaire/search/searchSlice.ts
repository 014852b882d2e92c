/*
 * Holds the picker's search in the store: what was typed or chosen, the suggestions, the outcome
 * and the messages that go with it. The plain setters each replace one field. A search moves
 * several fields together: `searchStarted` empties the result and sets the status to loading, then
 * `setSearchResultAction` or `searchFailed` ends it. `resetSearch` puts everything back to
 * `initialState`.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type {
  LieuSuggestion,
  ModuleRecherchePSSettings,
  ProfessionSuggestion,
  SearchCriteria,
  WhoSuggestions,
} from '@/api/v1/ProfessionnelClient.types';
import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { ListStatus } from '@/ui/list/ListState';
import { ELARGISSEMENT_RECHERCHE_WHERE, FILTRES_VALUES, type FiltreRecherche } from '../constants';
import { type ListesPs, type PsEmail, type PsSuggestion, setEmailInListes } from '../lists/listes.rules';

/** The state of the search in the picker of recipients and experts. */
export interface SearchState {
  searchWhoText: string | null;
  searchWhereSelected: LieuSuggestion | null;
  searchProfessionSelected: ProfessionSuggestion | null;
  /** The device's position or, after the search was widened, that of the chosen place. */
  searchWithCurrentLocation: { Latitude: number; Longitude: number } | null;
  /**
   * Null after a clear, before the first answer, and also when the service answers with an empty
   * text. An empty list from the service stays an empty list.
   */
  searchWherePropositions: LieuSuggestion[] | null;
  searchWhoPropositions: WhoSuggestions | null;
  searchProfessionPropositions: ProfessionSuggestion[] | null;
  /** True while the row of an expert chosen among the suggestions is being loaded. */
  searchIdTech: boolean;
  /** The identifier of that expert, to search for him again after a failure. */
  searchedId: Id | null;
  searchCriterias: SearchCriteria[];
  searchResult: ListesPs | null;
  /**
   * Has the value 'ready' before the first search too, so it says that results exist only together
   * with a `searchResult` that isn't null.
   */
  searchStatus: ListStatus;
  showMessageMoreSearch: boolean;
  /**
   * A number that starts at `ELARGISSEMENT_RECHERCHE_WHERE.AUCUN`, not a flag like its neighbours
   * with similar names.
   */
  showMessageMoreResult: number;
  showColleagueInvitation: boolean;
  filtreSelectedValue: FiltreRecherche;
  psCannotBeAddedId: Id | null;
  psToEditEmail: PsSuggestion | null;
  /**
   * Null until the settings are stored. Readers bring their own defaults: the suggestions then use
   * a count of 10 and a typing pause of 0.
   */
  settingsRecherche: ModuleRecherchePSSettings | null;
  showExpertisePart: boolean;
}

const initialState: SearchState = {
  searchWhoText: null,
  searchWhereSelected: null,
  searchProfessionSelected: null,
  searchWithCurrentLocation: null,
  searchWherePropositions: null,
  searchWhoPropositions: null,
  searchProfessionPropositions: null,
  searchIdTech: false,
  searchedId: null,
  searchCriterias: [],
  searchResult: null,
  searchStatus: 'ready',
  showMessageMoreSearch: false,
  showMessageMoreResult: ELARGISSEMENT_RECHERCHE_WHERE.AUCUN,
  showColleagueInvitation: false,
  filtreSelectedValue: FILTRES_VALUES.FILTRE_TOUS,
  psCannotBeAddedId: null,
  psToEditEmail: null,
  settingsRecherche: null,
  showExpertisePart: false,
};

/**
 * Binds the state type once, so that each reducer below has to name only its field.
 */
const set = setterOf<SearchState>();

export const searchSlice = createSlice({
  name: 'searchSlice',
  initialState,
  reducers: {
    setSearchWhoText: set('searchWhoText'),
    setSearchWhereValue: set('searchWhereSelected'),
    setSearchProfessionValue: set('searchProfessionSelected'),
    setSearchWhoPropositionsAction: set('searchWhoPropositions'),
    setSearchWherePropositionsAction: set('searchWherePropositions'),
    setSearchProfessionPropositionsAction: set('searchProfessionPropositions'),
    setSearchIdTech: set('searchIdTech'),
    setSearchCriterias: set('searchCriterias'),
    setSearchWithCurrentLocation: set('searchWithCurrentLocation'),
    setFiltreSelectedValue: set('filtreSelectedValue'),
    setShowMessageMoreSearch: set('showMessageMoreSearch'),
    setShowMessageMoreResult: set('showMessageMoreResult'),
    setShowColleagueInvitation: set('showColleagueInvitation'),
    setShowExpertisePart: set('showExpertisePart'),
    setPsCannotBeAddedId: set('psCannotBeAddedId'),
    setPsToEditEmail: set('psToEditEmail'),
    setSettingsRecherche: set('settingsRecherche'),
    // A reducer that returns a value replaces the whole state, so the stored settings and the
    // chosen filter are lost as well as the results.
    resetSearch: () => initialState,

    /** The results of the last search are removed: they don't match the new criteria. */
    searchStarted: (state, { payload }: PayloadAction<Id | null>) => {
      state.searchResult = null;
      state.searchStatus = 'loading';
      state.searchedId = payload;
      // An identifier means a search for one expert, null a search by criteria. With null the flag
      // goes down and the identifier of an earlier expert is forgotten, so a later retry can't
      // pick it up.
      state.searchIdTech = payload !== null;
    },
    setSearchResultAction: (state, { payload }: PayloadAction<ListesPs | null>) => {
      state.searchResult = payload;
      state.searchStatus = 'ready';
      // A null payload counts as two empty lists. When at least one person or service was found,
      // the flag keeps its value, and another action such as `setSearchIdTech` has to lower it.
      if (!payload?.personnePhysiqueSuggestions.length && !payload?.serviceSuggestions.length)
        state.searchIdTech = false;
    },
    // Leaves `searchedId` as it is, since a retry needs it. The result is already null from
    // `searchStarted`.
    searchFailed: (state) => {
      state.searchStatus = 'failed';
      state.searchIdTech = false;
    },
    /** Shows a typed address also in the list from which the person was chosen. */
    updatePsEmailInSearchList: (state, { payload }: PayloadAction<PsEmail>) => {
      // The return value is dropped, so the helper has its effect by changing the Immer draft in
      // place. Before the first result there is no list to change.
      if (state.searchResult) setEmailInListes(state.searchResult, payload);
    },
  },
});

export const {
  setSearchWhoText,
  setSearchWhereValue,
  setSearchProfessionValue,
  setSearchWhoPropositionsAction,
  setSearchWherePropositionsAction,
  setSearchProfessionPropositionsAction,
  setSearchIdTech,
  setSearchCriterias,
  setSearchWithCurrentLocation,
  setFiltreSelectedValue,
  setShowMessageMoreSearch,
  setShowMessageMoreResult,
  setShowColleagueInvitation,
  setShowExpertisePart,
  setPsCannotBeAddedId,
  setPsToEditEmail,
  setSettingsRecherche,
  resetSearch,
  searchStarted,
  setSearchResultAction,
  searchFailed,
} = searchSlice.actions;
