import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { PsSuggestionLists } from '@/api/professionnel.types';
import type { Id } from '@/core/ids';
import { setEmailInListes } from '../lists/listes.rules';
import { ELARGISSEMENT_RECHERCHE_WHERE, FILTRES_VALUES, type FiltreRecherche } from '../constants';

type Suggestion = Record<string, unknown>;

/** The live search used by every picker of recipients and experts. */
export interface SearchState {
  searchWhoText: string | null;
  searchWhereSelected: Suggestion | null;
  searchProfessionSelected: Suggestion | null;
  searchWithCurrentLocation: { Latitude: number; Longitude: number } | null;
  searchWherePropositions: Suggestion[] | null;
  searchWhoPropositions: Suggestion | null;
  searchProfessionPropositions: Suggestion[] | null;
  searchIdTech: boolean;
  searchCriterias: { criteriaValue: string; criteriaType: string }[];
  searchResult: PsSuggestionLists | null;
  showMessageMoreSearch: boolean;
  showMessageMoreResult: number;
  showColleagueInvitation: boolean;
  filtreSelectedValue: FiltreRecherche;
  psCannotBeAddedId: Id | null;
  psToEditEmail: Suggestion | null;
  settingsRecherche: Record<string, number> | null;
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
  searchCriterias: [],
  searchResult: null,
  showMessageMoreSearch: false,
  showMessageMoreResult: ELARGISSEMENT_RECHERCHE_WHERE.AUCUN,
  showColleagueInvitation: false,
  filtreSelectedValue: FILTRES_VALUES.FILTRE_TOUS,
  psCannotBeAddedId: null,
  psToEditEmail: null,
  settingsRecherche: null,
  showExpertisePart: false,
};

export const searchSlice = createSlice({
  name: 'searchSlice',
  initialState,
  reducers: {
    /** An e-mail typed for somebody shows in the list from which he was picked. */
    updatePsEmailInSearchList: (state, { payload }: PayloadAction<{ idTechPs: Id; email: string }>) => {
      if (state.searchResult) setEmailInListes(state.searchResult, payload);
    },
  },
});
