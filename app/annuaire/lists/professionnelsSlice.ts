import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { ActeurPatient } from '@/api/v1/ActeurDossierPatientClient';
import { setterOf } from '@/core/store/setters';
import { type ListesPs, type PsEmail, setEmailInListes, sortListes } from './listes.rules';

/** The value of a list that was never loaded. `OngletsPS` recognises it with `===`: use a copy for an empty answer. */
export const defaultPsServices: ListesPs = {
  personnePhysiqueSuggestions: [],
  serviceSuggestions: [],
  groupeSuggestions: [],
};

export interface ProfessionnelsState {
  maPosition: unknown;
  listeFavoris: ListesPs;
  listeRecents: ListesPs;
  /** The care actors of the patient whom the message is about. */
  listeActeurs: ListesPs;
  listeRecherche: ListesPs;
  /** The patients followed by the account acted for; undefined until they are loaded for this account. */
  listeActeurPatient?: ActeurPatient[];
  /** The account that the server uses for the patient in exchanges with patients. */
  patientHimself: Record<string, unknown> | null;
  /** The server's configurable texts. */
  textConfiguration: Record<string, string | undefined>;
  professionnelsExtended: boolean;
  servicesExtended: boolean;
  groupesExtended: boolean;
  isListeActeursFetching: boolean;
  hasListeActeursFailed: boolean;
  /** Whether the last load of favourites and recent people failed. */
  hasListesFailed: boolean;
  /** Makes the recipient picker load favourites and recent people again. */
  professionnelsRefresh: boolean;
}

const initialState: ProfessionnelsState = {
  maPosition: null,
  listeFavoris: defaultPsServices,
  listeRecents: defaultPsServices,
  listeActeurs: defaultPsServices,
  listeRecherche: defaultPsServices,
  patientHimself: null,
  textConfiguration: {},
  professionnelsExtended: false,
  servicesExtended: false,
  groupesExtended: false,
  isListeActeursFetching: false,
  hasListeActeursFailed: false,
  hasListesFailed: false,
  professionnelsRefresh: false,
};

const set = setterOf<ProfessionnelsState>();

type Favoris = PayloadAction<{ listeFavoris: ListesPs; sortByLastName: boolean }>;

export const professionnelsSlice = createSlice({
  name: 'professionnelsSlice',
  initialState,
  reducers: {
    setListProfessionnelsFavoris: (state, { payload }: Favoris) => {
      state.listeFavoris = sortListes(payload.listeFavoris, payload.sortByLastName);
    },
    setListProfessionnelsRecents: set('listeRecents'),
    setListProfessionnelsActeurs: set('listeActeurs'),
    setListActeursPatient: set('listeActeurPatient'),
    setListProfessionnelsRecherche: set('listeRecherche'),
    setPatientHimself: set('patientHimself'),
    setTextConfiguration: set('textConfiguration'),
    setProfessionnelsExtendedList: set('professionnelsExtended'),
    setServicesExtendedList: set('servicesExtended'),
    setGroupesExtendedList: set('groupesExtended'),
    setProfessionnelsRefresh: set('professionnelsRefresh'),
    setIsListeActeursFetching: set('isListeActeursFetching'),
    setHasListeActeursFailed: set('hasListeActeursFailed'),
    setHasListesFailed: set('hasListesFailed'),
    updatePsEmailInList: (state, { payload }: PayloadAction<PsEmail>) => {
      for (const listes of [state.listeFavoris, state.listeRecents, state.listeActeurs]) {
        setEmailInListes(listes, payload);
      }
    },
  },
});

export const {
  setListProfessionnelsFavoris,
  setListProfessionnelsRecents,
  setListProfessionnelsActeurs,
  setListActeursPatient,
  setListProfessionnelsRecherche,
  setPatientHimself,
  setTextConfiguration,
  setProfessionnelsExtendedList,
  setServicesExtendedList,
  setGroupesExtendedList,
  setProfessionnelsRefresh,
  setIsListeActeursFetching,
  setHasListeActeursFailed,
  setHasListesFailed,
  updatePsEmailInList,
} = professionnelsSlice.actions;
