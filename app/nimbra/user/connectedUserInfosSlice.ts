import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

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
  /** The rights that were loaded last. The tab bar follows them until others are known; `getRights` doesn't. */
  userRights: UserRights | null;
  /** Whether these are the rights of the account acted for. */
  areRightsOfAccount: boolean;
  /** The rights in the open record; none while no record is open. */
  userRightsOnPatientFile: RightsOnPatientFile;
  /** The number of delegation requests that wait for an answer. */
  delegationCount: number;
}

const initialState: ConnectedUserInfosState = {
  userRights: null,
  areRightsOfAccount: false,
  userRightsOnPatientFile: NO_RIGHTS_ON_FILE,
  delegationCount: 0,
};

const set = setterOf<ConnectedUserInfosState>();

export const connectedUserInfosSlice = createSlice({
  name: 'connectedUserInfosSlice',
  initialState,
  reducers: {
    setUserRights: (state, { payload }: PayloadAction<UserRights | null>) => {
      state.userRights = payload;
      state.areRightsOfAccount = true;
    },
    forgetUserRights: (state) => {
      state.areRightsOfAccount = false;
    },
    setUserRightsOnPatientFile: set('userRightsOnPatientFile'),
    setDelegationCount: set('delegationCount'),
  },
});

export const { setUserRights, forgetUserRights, setUserRightsOnPatientFile, setDelegationCount } =
  connectedUserInfosSlice.actions;
