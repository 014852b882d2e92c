import { createAction, type UnknownAction } from '@reduxjs/toolkit';

import { DEFAULT_MODE } from '../model/types';
import type { TreviaParameters, TreviaServices } from '../services/callService';

export interface TreviaOptions {
  displaySharedData?: boolean;
}

export interface CommunicatorState {
  /** The present step, counted from 1; 0 until the form is built. */
  currentStep: number;
  maxStep: number;
  mode?: string;
  services: TreviaServices;
  parameters: TreviaParameters;
  hasConnection?: boolean;
  options: TreviaOptions;
}

const initialState: CommunicatorState = {
  currentStep: 0,
  maxStep: 0,
  mode: DEFAULT_MODE,
  services: {},
  parameters: {},
  hasConnection: false,
  options: { displaySharedData: false },
};

export const setCurrentStep = createAction<number>('SET_CURRENT_STEP');
export const setMaxStep = createAction<number>('SET_MAX_STEP');
export const setServices = createAction<TreviaServices>('SET_SERVICES');
export const setParameters = createAction<TreviaParameters>('SET_PARAMETERS');
export const setMode = createAction<string | undefined>('SET_MODE');
export const setConnection = createAction<boolean | undefined>('SET_CONNECTION');
export const setOptions = createAction<TreviaOptions>('SET_OPTIONS');

/** Not made with Redux Toolkit, whose reducers would freeze the host's records. */
export function communicatorReducer(state = initialState, action: UnknownAction): CommunicatorState {
  if (setCurrentStep.match(action)) return { ...state, currentStep: action.payload };
  if (setMaxStep.match(action)) return { ...state, maxStep: action.payload };
  if (setServices.match(action)) return { ...state, services: action.payload };
  if (setParameters.match(action)) return { ...state, parameters: action.payload };
  if (setMode.match(action)) return { ...state, mode: action.payload };
  if (setConnection.match(action)) return { ...state, hasConnection: action.payload };
  if (setOptions.match(action)) return { ...state, options: { ...state.options, ...action.payload } };
  return state;
}
