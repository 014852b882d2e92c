import { createSlice } from '@reduxjs/toolkit';

import type { PsSuggestionLists } from '../../api/professionnel.types';
import { setterOf } from '../../core/store/setters';
import type { PatientMessagerie } from '../patients/fileActiveSlice';

/** One shared record: screens compare with it to tell a list never loaded from a loaded one. */
export const defaultPsServices: PsSuggestionLists = {
  personnePhysiqueSuggestions: [],
  serviceSuggestions: [],
  groupeSuggestions: [],
};

export interface ProfessionnelsState {
  maPosition: unknown;
  listeFavoris: PsSuggestionLists;
  listeRecents: PsSuggestionLists;
  listeActeurs: PsSuggestionLists;
  listeRecherche: PsSuggestionLists;
  listeActeurPatient: PatientMessagerie[];
  /** The account that stands for the patient in exchanges with patients. */
  patientHimself: Record<string, unknown> | null;
  /** The server's configurable texts. */
  textConfiguration: Record<string, string | undefined>;
  professionnelsExtended: boolean;
  servicesExtended: boolean;
  groupesExtended: boolean;
  isListeActeursFetching: boolean;
  professionnelsRefresh: boolean;
}

const initialState: ProfessionnelsState = {
  maPosition: null,
  listeFavoris: defaultPsServices,
  listeRecents: defaultPsServices,
  listeActeurs: defaultPsServices,
  listeRecherche: defaultPsServices,
  listeActeurPatient: [],
  patientHimself: null,
  textConfiguration: {},
  professionnelsExtended: false,
  servicesExtended: false,
  groupesExtended: false,
  isListeActeursFetching: false,
  professionnelsRefresh: false,
};

const set = setterOf<ProfessionnelsState>();

export const professionnelsSlice = createSlice({
  name: 'professionnelsSlice',
  initialState,
  reducers: { setTextConfiguration: set('textConfiguration') },
});

export const { setTextConfiguration } = professionnelsSlice.actions;
