import { createAction, createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { DistancePatient, PatientTrouve } from '@/api/v1/DravoClient.types';
import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { ListStatus } from '@/ui/list/ListState';
import { type PatientDetail, type PatientMessagerie, type PatientMS, toPatientMS } from './patients.rules';

/** Replaces the results of a search that the server refused. */
interface RechercheRefusee {
  tooManyResults: string;
}

export interface FileActiveState {
  /** The patients followed by the account acted for. */
  patients: PatientFileActive[];
  /** The full record of the open conversation's patient. */
  selectedPatient: PatientMS | null;
  /** The distance of each patient from the device, in metres. */
  distancesPatients: Record<string, number | null>;
  derniersDossiersConsultes: PatientFileActive[];
  patientsAnnuaire: (PatientTrouve | RechercheRefusee)[];
  erreurFonctionnelle: string | null;
  tooManyResuts: string | null;
  searchText: string;
  /** The last search of the regional directory, as a new object for each one; null before the first. */
  recherche: { status: ListStatus } | null;
  /** Whether a patient has an account on the patients' portal. */
  hasOrlisseAccess: Record<string, boolean>;
}

const initialState: FileActiveState = {
  patients: [],
  selectedPatient: null,
  distancesPatients: {},
  derniersDossiersConsultes: [],
  patientsAnnuaire: [],
  erreurFonctionnelle: null,
  tooManyResuts: null,
  searchText: '',
  recherche: null,
  hasOrlisseAccess: {},
};

const set = setterOf<FileActiveState>();

/** Stores a list, and removes the error that was shown. */
function setList<Field extends 'patients' | 'derniersDossiersConsultes'>(field: Field) {
  return (state: FileActiveState, { payload }: PayloadAction<FileActiveState[Field]>) => {
    state[field] = payload;
    state.erreurFonctionnelle = null;
  };
}

/** Begins or ends a search, without the results of the one before. */
function changeRecherche(state: FileActiveState, status: ListStatus | null): void {
  state.recherche = status && { status };
  state.patientsAnnuaire = [];
  state.tooManyResuts = null;
}

const qslAccessVerified = createAction<{ has: boolean; ippr: Id }>('patients/verify-qsl-access/fulfilled');

export const fileActiveSlice = createSlice({
  name: 'fileActiveSlice',
  initialState,
  reducers: {
    updateFileActive: setList('patients'),
    updateDistancePatient: (state, { payload }: PayloadAction<DistancePatient[]>) => {
      state.distancesPatients = Object.fromEntries(payload.map(({ ippr, distance }) => [ippr, distance]));
    },
    setDerniersDossiersConsultes: setList('derniersDossiersConsultes'),
    setPatientsAnnuaires: (state, { payload }: PayloadAction<FileActiveState['patientsAnnuaire']>) => {
      state.recherche = { status: 'ready' };
      state.patientsAnnuaire = payload;
      state.erreurFonctionnelle = null;
    },
    setErreurFonctionnellePatients: set('erreurFonctionnelle'),
    setSearchText: (state, { payload }: PayloadAction<string>) => {
      state.searchText = payload;
      changeRecherche(state, null);
    },
    setRecherche: (state, { payload }: PayloadAction<ListStatus | null>) => changeRecherche(state, payload),
    setSelectedPatient: (
      state,
      { payload }: PayloadAction<PatientMS | PatientDetail | PatientMessagerie | null | undefined>,
    ) => {
      state.selectedPatient = payload ? toPatientMS(payload) : null;
    },
    setTooManyResults: set('tooManyResuts'),
  },
  extraReducers: (builder) => {
    builder.addCase(qslAccessVerified, (state, { payload }) => {
      state.hasOrlisseAccess[payload.ippr] = payload.has;
    });
  },
});

export const {
  updateFileActive,
  updateDistancePatient,
  setDerniersDossiersConsultes,
  setPatientsAnnuaires,
  setErreurFonctionnellePatients,
  setSearchText,
  setRecherche,
  setSelectedPatient,
  setTooManyResults,
} = fileActiveSlice.actions;
