import { createSlice } from '@reduxjs/toolkit';

import type { Id } from '../../core/ids';
import { setterOf } from '../../core/store/setters';

/** A followed patient, as the messaging back end sends it. */
export interface PatientMessagerie {
  ippr: Id;
  [field: string]: unknown;
}

export interface FileActiveState {
  patients: PatientMessagerie[];
  selectedPatient: PatientMessagerie | null;
  /** Metres from the device, by patient. */
  distancesPatients: Record<string, number>;
  derniersDossiersConsultes: PatientMessagerie[];
  patientsAnnuaire: PatientMessagerie[];
  erreurFonctionnelle: string | null;
  tooManyResuts: string | null;
  searchText: string;
  /** Whether a patient has an account of the patient portal. */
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
  hasOrlisseAccess: {},
};

const set = setterOf<FileActiveState>();

export const fileActiveSlice = createSlice({
  name: 'fileActiveSlice',
  initialState,
  reducers: { setSelectedPatient: set('selectedPatient'), setSearchText: set('searchText') },
});

export const { setSelectedPatient, setSearchText } = fileActiveSlice.actions;
