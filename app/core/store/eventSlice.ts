import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { setterOf } from './setters';

export interface ActionSheetParams {
  option: string;
  title: string;
  callback: () => void;
  onCancel?: () => void;
}

export interface GlobalAlert {
  /** HTML fragments from the server. */
  title: string;
  description?: string | null;
  color?: string | null;
}

/** A refresh flag is raised by the code that made data stale, and lowered by the screen that loads the data again. */
const refreshFlags = {
  documentRefresh: false,
  taskRefresh: false,
  patientRefresh: false,
  formsRefresh: false,
  newsRefresh: false,
  notesRefresh: false,
  hospitalizationsRefresh: false,
  agendaRefresh: false,
  habilitationsRefresh: false,
  closeHabilitationsLines: false,
  patientOfflineSave: false,
  resetPatientFile: false,
  userGroupsRefresh: false,
  notificationRefresh: false,
  patientStatusRefresh: false,
  userPhonesRefresh: false,
  userAddressRefresh: false,
  userProfileRefresh: false,
  relationsRefresh: false,
  worklistRefresh: false,
  worklistPatientLoading: false,
  fabClose: false,
};

export type RefreshFlag = Extract<keyof typeof refreshFlags, `${string}Refresh`>;

type ToastKind = 'toastMessage' | 'toastErrorMessage';

export interface EventState extends Record<keyof typeof refreshFlags, boolean> {
  toastMessage: string | null;
  toastErrorMessage: string | null;
  /** How many messages of each kind were shown: the same text again is a new message. */
  toastCounts: Record<ToastKind, number>;
  actionSheetParams: ActionSheetParams | null;
  isModalAlertVisible: boolean;
  globalAlert: GlobalAlert | null;
}

const initialState: EventState = {
  ...refreshFlags,
  toastMessage: null,
  toastErrorMessage: null,
  toastCounts: { toastMessage: 0, toastErrorMessage: 0 },
  actionSheetParams: null,
  isModalAlertVisible: false,
  globalAlert: null,
};

const set = setterOf<EventState>();

const show =
  (kind: ToastKind) =>
  (state: EventState, { payload }: PayloadAction<string | null>) => {
    state[kind] = payload;
    if (payload !== null) state.toastCounts[kind] += 1;
  };

export const eventSlice = createSlice({
  name: 'eventSlice',
  initialState,
  reducers: {
    raiseRefreshFlag: (state, { payload }: PayloadAction<RefreshFlag>) => {
      state[payload] = true;
    },
    lowerRefreshFlag: (state, { payload }: PayloadAction<RefreshFlag>) => {
      state[payload] = false;
    },
    setDocumentRefresh: set('documentRefresh'),
    setTaskRefresh: set('taskRefresh'),
    setPatientRefresh: set('patientRefresh'),
    setFormsRefresh: set('formsRefresh'),
    setNewsRefresh: set('newsRefresh'),
    setNotesRefresh: set('notesRefresh'),
    setHospitalizationsRefresh: set('hospitalizationsRefresh'),
    setAgendaRefresh: set('agendaRefresh'),
    setHabilitationsRefresh: set('habilitationsRefresh'),
    closeHabilitationsLines: set('closeHabilitationsLines'),
    setResetPatientFile: set('resetPatientFile'),
    toggleFabClose: set('fabClose'),
    setToastMessage: show('toastMessage'),
    setToastErrorMessage: show('toastErrorMessage'),
    setActionSheetParams: set('actionSheetParams'),
    setPatientOfflineSave: set('patientOfflineSave'),
    setUserGroupsRefresh: set('userGroupsRefresh'),
    setNotificationRefresh: set('notificationRefresh'),
    setUserPhonesRefresh: set('userPhonesRefresh'),
    setUserProfileRefresh: set('userProfileRefresh'),
    setIsModalAlertVisible: set('isModalAlertVisible'),
    setGlobalAlert: set('globalAlert'),
    setPatientStatusRefresh: set('patientStatusRefresh'),
    setRelationsRefresh: set('relationsRefresh'),
    setUserAddressRefresh: set('userAddressRefresh'),
    setWorklistRefresh: set('worklistRefresh'),
    setWorklistPatientLoading: set('worklistPatientLoading'),
  },
});

export const {
  raiseRefreshFlag,
  lowerRefreshFlag,
  setDocumentRefresh,
  setTaskRefresh,
  setPatientRefresh,
  setFormsRefresh,
  setNewsRefresh,
  setNotesRefresh,
  setHospitalizationsRefresh,
  setAgendaRefresh,
  setHabilitationsRefresh,
  closeHabilitationsLines,
  setResetPatientFile,
  toggleFabClose,
  setToastMessage,
  setToastErrorMessage,
  setActionSheetParams,
  setPatientOfflineSave,
  setUserGroupsRefresh,
  setNotificationRefresh,
  setUserPhonesRefresh,
  setUserProfileRefresh,
  setIsModalAlertVisible,
  setGlobalAlert,
  setPatientStatusRefresh,
  setRelationsRefresh,
  setUserAddressRefresh,
  setWorklistRefresh,
  setWorklistPatientLoading,
} = eventSlice.actions;
