import { createSlice } from '@reduxjs/toolkit';

import { setterOf } from '@/core/store/setters';

/** The state of an older search. No screen shows it: the directory is searched with `searchSlice`. */
export interface RechercheProfessionnelState {
  searchText: string;
  filterMorales: boolean | null;
  searchProfeSpecia: string | Record<string, unknown>;
  searchVilleCP: string | { Name: string; CP: string };
  professionsTree: Record<string, unknown>[];
  listeVilles: Record<string, unknown>[];
}

const initialState: RechercheProfessionnelState = {
  searchText: '',
  filterMorales: null,
  searchProfeSpecia: '',
  searchVilleCP: '',
  professionsTree: [],
  listeVilles: [],
};

const set = setterOf<RechercheProfessionnelState>();

export const rechercheProfessionnelSlice = createSlice({
  name: 'rechercheProfessionnelSlice',
  initialState,
  reducers: {
    resetRecherche: () => initialState,
    setSearchTextProfessionnel: set('searchText'),
    setSearchPsProfessionSpecialite: set('searchProfeSpecia'),
    setProfessionsTree: set('professionsTree'),
    setListeVillesRechercheProfessionnel: set('listeVilles'),
  },
});

export const {
  resetRecherche,
  setSearchTextProfessionnel,
  setSearchPsProfessionSpecialite,
  setProfessionsTree,
  setListeVillesRechercheProfessionnel,
} = rechercheProfessionnelSlice.actions;
