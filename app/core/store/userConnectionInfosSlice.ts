import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { type AccountId, asAccount, isSameId, type OwnId } from '../ids';

/** An account that the connected professional may act for. */
export interface Delegant {
  idTechPs: AccountId;
  libelle: string;
  emailMSS: string | null;
  /** His national identifier, from whichever register lists him. */
  rppsOrIdCarteOrAdeli?: string | null;
  estDelegueDiscussion?: boolean;
  estDelegueDossier?: boolean;
  /** The account was withdrawn while the user acted for it. The server refuses a request that names it. */
  estRetire?: boolean;
}

export interface PsPreferencesKalyra {
  CharteValidee: boolean;
  DematerialisationActivated: boolean;
  MailNotificationActivated: boolean;
  KalyraActivated: boolean;
  KalyraDateActivation: string;
}

export interface InfoStatutPs {
  isAbsent?: boolean;
  idTechPS?: string | number;
  [field: string]: unknown;
}

export interface UserConnectionInfos {
  login: string;
  hasEmail: boolean;
  hasSms: boolean;
  otpRequestId: string | number | null;
  /** Where the one-time code went; type 1 is an e-mail address, any other a phone number. */
  otpRequestSentTo: { Type: number; Value: string }[] | null;
  password: string | null;
  codeActivation: string | null;
  /** The identifier of the connected professional; null while nobody is connected. */
  idTechPs: OwnId | null;
  idCartePsConnecte: string | number | null;
  libelle: string | null;
  emailMssPsConnecte: string | null;
  /** The account he acts for: his own, or that of a colleague who delegated it to him. */
  idTechPsIdentifie: AccountId | null;
  libellePsIdentifie: string | null;
  emailMssPsIdentifie: string | null;
  listeDelegants: Delegant[];
  psPreferencesKalyra: PsPreferencesKalyra;
  infoStatutConnectedUser: InfoStatutPs | null;
  kestralAuthToken: string | null;
  hasValidatedCGU: boolean | null;
  canAccessRSP: boolean;
}

const initialState: UserConnectionInfos = {
  login: '',
  hasEmail: false,
  hasSms: false,
  otpRequestId: null,
  otpRequestSentTo: null,
  password: null,
  codeActivation: null,
  idTechPs: null,
  idCartePsConnecte: null,
  libelle: null,
  emailMssPsConnecte: null,
  idTechPsIdentifie: null,
  libellePsIdentifie: null,
  emailMssPsIdentifie: null,
  listeDelegants: [],
  psPreferencesKalyra: {
    CharteValidee: false,
    DematerialisationActivated: false,
    MailNotificationActivated: false,
    KalyraActivated: false,
    KalyraDateActivation: '',
  },
  infoStatutConnectedUser: null,
  kestralAuthToken: null,
  hasValidatedCGU: null,
  canAccessRSP: true,
};

export const userConnectionInfosSlice = createSlice({
  name: 'userConnectionInfosSlice',
  initialState,
  reducers: {
    setUserConnectionInfos: (state, { payload }: PayloadAction<Partial<UserConnectionInfos>>) => ({
      ...state,
      ...payload,
    }),
    /** When nobody with this identifier delegated his account, the professional acts for himself. */
    setUserAgirAuNomDe: (state, { payload }: PayloadAction<AccountId | null>) => {
      const delegant = state.listeDelegants.find((entry) => isSameId(entry.idTechPs, payload));
      state.idTechPsIdentifie = delegant ? payload : asAccount(state.idTechPs);
      state.libellePsIdentifie = delegant ? delegant.libelle : state.libelle;
      state.emailMssPsIdentifie = delegant ? delegant.emailMSS : state.emailMssPsConnecte;
    },
    setCanAccessRSP: (state, { payload }: PayloadAction<boolean>) => {
      state.canAccessRSP = payload;
    },
    reinitAccount: () => initialState,
    setPsPreferencesKalyra: (state, { payload }: PayloadAction<PsPreferencesKalyra>) => {
      state.psPreferencesKalyra = payload;
    },
    setInfoStatutConnectedUser: (state, { payload }: PayloadAction<InfoStatutPs | null>) => {
      state.infoStatutConnectedUser = payload;
    },
    setKestralAuthToken: (state, { payload }: PayloadAction<string | null>) => {
      state.kestralAuthToken = payload;
    },
    setHasValidatedCGU: (state, { payload }: PayloadAction<boolean>) => {
      state.hasValidatedCGU = payload;
    },
  },
});

export const {
  setUserConnectionInfos,
  setUserAgirAuNomDe,
  setCanAccessRSP,
  reinitAccount,
  setPsPreferencesKalyra,
  setInfoStatutConnectedUser,
  setKestralAuthToken,
  setHasValidatedCGU,
} = userConnectionInfosSlice.actions;
