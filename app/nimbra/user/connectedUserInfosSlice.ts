import { createSlice } from '@reduxjs/toolkit';

import { setterOf } from '@/core/store/setters';
import type { RightsOnFile, UserRights } from './rights.types';

export interface RightsOnPatientFile {
  rightsOnFile: RightsOnFile | null;
  rightsOnStepTypes: unknown;
  rightsOnDocTypes: unknown;
}

export const NO_RIGHTS_ON_FILE: RightsOnPatientFile = {
  rightsOnFile: null,
  rightsOnStepTypes: null,
  rightsOnDocTypes: null,
};

export interface ConnectedUserInfosState {
  userRights: UserRights | null;
  /** The rights in the open record; none while no record is open. */
  userRightsOnPatientFile: RightsOnPatientFile;
  /** The identifier of the account acted for on the coordination platform. */
  idUserIdentifie: number | null;
  canAccessNimbra: boolean;
  /** The number of delegation requests that wait for an answer. */
  delegationCount: number;
}

const initialState: ConnectedUserInfosState = {
  userRights: null,
  userRightsOnPatientFile: NO_RIGHTS_ON_FILE,
  idUserIdentifie: null,
  canAccessNimbra: true,
  delegationCount: 0,
};

const set = setterOf<ConnectedUserInfosState>();

export const connectedUserInfosSlice = createSlice({
  name: 'connectedUserInfosSlice',
  initialState,
  reducers: {
    setUserRights: set('userRights'),
    setUserRightsOnPatientFile: set('userRightsOnPatientFile'),
    setUserIdentifie: set('idUserIdentifie'),
    setCanAccessNimbra: set('canAccessNimbra'),
    setDelegationCount: set('delegationCount'),
  },
});

export const { setUserRights, setUserRightsOnPatientFile, setUserIdentifie, setCanAccessNimbra, setDelegationCount } =
  connectedUserInfosSlice.actions;
