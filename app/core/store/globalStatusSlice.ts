import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { FeatureToggle } from '../config/types';
import type { ConfigurationFront } from './configurationFront';

const MAIN_TABS = ['MessagerieTab', 'PortailTab', 'Patients'] as const;

export type MainTab = (typeof MAIN_TABS)[number];

export interface GlobalStatus {
  /** A request is running: screens show a loader and lock their inputs. */
  isFetching: boolean;
  displayResultsPS: boolean;
  selectedMainTabRoute: MainTab;
  registerIdFirebase: string | null;
  uniqueId: string | null;
  toggleFeatureFromServeur: FeatureToggle | null;
  configurationFrontFromServeur: ConfigurationFront | null;
  appairageRequired: boolean;
  hasInternetConnection: boolean;
  keyboardOpening: boolean;
  eventPatientNotificationAlertConfig: { IsSMSAlert: boolean; IsMailAlert: boolean } | null;
}

const initialState: GlobalStatus = {
  isFetching: false,
  displayResultsPS: false,
  selectedMainTabRoute: 'MessagerieTab',
  registerIdFirebase: null,
  uniqueId: null,
  toggleFeatureFromServeur: null,
  configurationFrontFromServeur: null,
  appairageRequired: true,
  hasInternetConnection: true,
  keyboardOpening: false,
  eventPatientNotificationAlertConfig: null,
};

/** The state of the running app, not of its user: the only slice that a logout keeps. */
export const globalStatusSlice = createSlice({
  name: 'globalStatusSlice',
  initialState,
  reducers: {
    fetchRequestAction: (state) => {
      state.isFetching = true;
    },
    fetchSuccessAction: (state) => {
      state.isFetching = false;
    },
    fetchFailureActionToast: (state) => {
      state.isFetching = false;
    },
    setDisplayResultPs: (state, { payload }: PayloadAction<boolean>) => {
      state.displayResultsPS = payload;
    },
    setMainTab: (state, { payload }: PayloadAction<string>) => {
      const tab = MAIN_TABS.find((name) => name === payload);
      if (tab) state.selectedMainTabRoute = tab;
    },
    setRegisterIdFirebase: (state, { payload }: PayloadAction<string | null>) => {
      state.registerIdFirebase = payload;
    },
    setUniqueId: (state, { payload }: PayloadAction<string | null>) => {
      state.uniqueId = payload;
    },
    setToggleFeatures: (state, { payload }: PayloadAction<FeatureToggle | null>) => {
      state.toggleFeatureFromServeur = payload;
    },
    setAppairageRequired: (state, { payload }: PayloadAction<boolean>) => {
      state.appairageRequired = payload;
    },
    setInternetConnection: (state, { payload }: PayloadAction<boolean>) => {
      state.hasInternetConnection = payload;
    },
    setKeyboardVisibilityState: (state, { payload }: PayloadAction<boolean>) => {
      state.keyboardOpening = payload;
    },
    setConfigurationFrontFromServeur: (state, { payload }: PayloadAction<ConfigurationFront | null>) => {
      state.configurationFrontFromServeur = payload;
    },
    setEventPatientNotificationAlertConfig: (
      state,
      { payload }: PayloadAction<GlobalStatus['eventPatientNotificationAlertConfig']>,
    ) => {
      state.eventPatientNotificationAlertConfig = payload;
    },
  },
});

export const {
  fetchRequestAction,
  fetchSuccessAction,
  fetchFailureActionToast,
  setDisplayResultPs,
  setMainTab,
  setRegisterIdFirebase,
  setUniqueId,
  setToggleFeatures,
  setAppairageRequired,
  setInternetConnection,
  setKeyboardVisibilityState,
  setConfigurationFrontFromServeur,
  setEventPatientNotificationAlertConfig,
} = globalStatusSlice.actions;
