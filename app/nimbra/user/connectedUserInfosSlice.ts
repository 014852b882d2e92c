import { createSlice } from '@reduxjs/toolkit';

import { setterOf } from '@/core/store/setters';

/** Flags by name, as the coordination platform sends them; the server enforces them again. */
export type Rights = Record<string, boolean | undefined>;

export interface ConnectedUserInfosState {
  userRights: Rights | null;
  /** Rights on the open patient file. */
  userRightsOnPatientFile: {
    rightsOnFile: Rights | null;
    rightsOnStepTypes: unknown;
    rightsOnDocTypes: unknown;
  };
  /** The account acted for, as the coordination platform numbers it. */
  idUserIdentifie: number | null;
  canAccessNimbra: boolean;
  /** Delegation requests that wait for an answer. */
  delegationCount: number;
}

const initialState: ConnectedUserInfosState = {
  userRights: null,
  userRightsOnPatientFile: { rightsOnFile: null, rightsOnStepTypes: null, rightsOnDocTypes: null },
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
