import { createSlice } from '@reduxjs/toolkit';

/** The older form of the search, kept beside the live one. */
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

export const rechercheProfessionnelSlice = createSlice({
  name: 'rechercheProfessionnelSlice',
  initialState,
  reducers: {},
});
