import { createSlice } from '@reduxjs/toolkit';

import { setterOf } from '@/core/store/setters';

/** A record of the coordination platform whose fields its own service describes. */
type CoordinationRecord = Record<string, unknown>;

/** The patient file that is open, and what its tabs have loaded. */
export interface PatientState {
  patientData: CoordinationRecord | null;
  patientHabilitations: CoordinationRecord[];
  patientStatus: CoordinationRecord[];
  patientDocuments: CoordinationRecord[];
  patientForms: CoordinationRecord[];
  patientAlerts: CoordinationRecord[];
  patientHospitalizations: CoordinationRecord[];
  patientWorkLists: CoordinationRecord[];
  newsCategories: CoordinationRecord[];
  addresses: CoordinationRecord[];
  listPatientVigilance: CoordinationRecord[];
  /** The identity typed in the vigilance search, for a patient not yet created. */
  patientInCreation: CoordinationRecord | null;
}

const initialState: PatientState = {
  patientData: null,
  patientHabilitations: [],
  patientStatus: [],
  patientDocuments: [],
  patientForms: [],
  patientAlerts: [],
  patientHospitalizations: [],
  patientWorkLists: [],
  newsCategories: [],
  addresses: [],
  listPatientVigilance: [],
  patientInCreation: null,
};

const set = setterOf<PatientState>();

export const patientSlice = createSlice({
  name: 'patientSlice',
  initialState,
  reducers: {
    setPatientData: set('patientData'),
    setPatientHabilitations: set('patientHabilitations'),
    setPatientStatus: set('patientStatus'),
    setPatientDocuments: set('patientDocuments'),
    setPatientForms: set('patientForms'),
    setPatientAlerts: set('patientAlerts'),
    setPatientHospitalizations: set('patientHospitalizations'),
    setPatientWorkLists: set('patientWorkLists'),
    setNewsCategories: set('newsCategories'),
    setAdresses: set('addresses'),
    setListPatientVigilance: set('listPatientVigilance'),
    setPatientInCreation: set('patientInCreation'),
  },
});

export const {
  setPatientData,
  setPatientHabilitations,
  setPatientStatus,
  setPatientDocuments,
  setPatientForms,
  setPatientAlerts,
  setPatientHospitalizations,
  setPatientWorkLists,
  setNewsCategories,
  setAdresses,
  setListPatientVigilance,
  setPatientInCreation,
} = patientSlice.actions;
