import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { isSameId } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { PatientAddress } from '../services/AddressService.types';
import type { Attachment } from '../services/AttachmentService.types';
import type { FormRecord } from '../services/FormService.types';
import type { Habilitation } from '../services/HabilitationService.types';
import type { PatientHospitalization } from '../services/HospitalizationsService.types';
import type { PatientNewsCategory } from '../services/NewsService.types';
import type { Patient } from '../services/PatientService.types';
import type { PatientStatus } from '../services/PatientStatusService.types';
import type { PatientStepAlert } from '../services/TaskService.types';
import type { WorkList } from '../services/WorklistService.types';

/** The patient whose record is open, and what its tabs have loaded. */
interface OpenRecord {
  /** Identifies the visit: opening the same patient again gives another number. */
  visitId: number | null;
  patientData: Patient | null;
  /** Why the newest reading of the patient gave nothing, so that `patientData` may be old; null after a success. */
  unread: 'failed' | 'refused' | null;
  /** The star as the user has set it in this visit. An answer that comes later may be older. */
  chosenFavorite: boolean | null;
  patientHabilitations: Habilitation[];
  patientStatus: PatientStatus[];
  patientDocuments: Attachment[];
  patientForms: FormRecord[];
  patientAlerts: PatientStepAlert[];
  patientHospitalizations: PatientHospitalization[];
  patientWorkLists: WorkList[];
  addresses: (PatientAddress & { isOpen: boolean })[];
}

export interface PatientState extends OpenRecord {
  newsCategories: (PatientNewsCategory & { Value: number })[];
  /** The keys of the identity documents that were deleted from a form. Other steps of that creation may hold them. */
  deletedIdentityDocuments: string[];
}

const NO_RECORD: OpenRecord = {
  visitId: null,
  patientData: null,
  unread: null,
  chosenFavorite: null,
  patientHabilitations: [],
  patientStatus: [],
  patientDocuments: [],
  patientForms: [],
  patientAlerts: [],
  patientHospitalizations: [],
  patientWorkLists: [],
  addresses: [],
};

const initialState: PatientState = {
  ...NO_RECORD,
  newsCategories: [],
  deletedIdentityDocuments: [],
};

const set = setterOf<PatientState>();

export const patientSlice = createSlice({
  name: 'patientSlice',
  initialState,
  reducers: {
    patientOpened: (state, { payload }: PayloadAction<{ patient: Patient; visitId: number }>) => ({
      ...state,
      ...NO_RECORD,
      visitId: payload.visitId,
      patientData: payload.patient,
    }),
    patientClosed: (state) => ({ ...state, ...NO_RECORD }),
    /**
     * Replaces the data of the open patient. Those of another patient are ignored: use `openPatientRecord` to open him.
     */
    setPatientData: (state, { payload }: PayloadAction<Patient>) => {
      if (!isSameId(payload.Id, state.patientData?.Id)) return;
      const IsConnectedUserFavorite = state.chosenFavorite ?? payload.IsConnectedUserFavorite;
      // The platform's answer doesn't name the account for which the patient was saved on the device.
      const { accountId } = state.patientData ?? {};
      state.patientData = { accountId, ...payload, IsConnectedUserFavorite };
      state.unread = null;
    },
    setPatientUnread: set('unread'),
    setPatientFavorite: (state, { payload }: PayloadAction<boolean>) => {
      if (!state.patientData) return;
      state.chosenFavorite = payload;
      state.patientData.IsConnectedUserFavorite = payload;
    },
    setPatientHabilitations: set('patientHabilitations'),
    setPatientStatus: set('patientStatus'),
    setPatientDocuments: set('patientDocuments'),
    setPatientForms: set('patientForms'),
    setPatientAlerts: set('patientAlerts'),
    setPatientHospitalizations: set('patientHospitalizations'),
    setPatientWorkLists: set('patientWorkLists'),
    setNewsCategories: set('newsCategories'),
    setAdresses: set('addresses'),
    identityDocumentDeleted: ({ deletedIdentityDocuments }, { payload: fileKey }: PayloadAction<string>) => {
      deletedIdentityDocuments.push(fileKey);
    },
  },
});

export const {
  patientOpened,
  patientClosed,
  setPatientData,
  setPatientUnread,
  setPatientFavorite,
  setPatientHabilitations,
  setPatientStatus,
  setPatientDocuments,
  setPatientForms,
  setPatientAlerts,
  setPatientHospitalizations,
  setPatientWorkLists,
  setNewsCategories,
  setAdresses,
  identityDocumentDeleted,
} = patientSlice.actions;
