import { createSlice } from '@reduxjs/toolkit';

import type {
  ConfigurationPreferencesSollicitation,
  PreferenceSollicitation,
} from '@/api/v1/SollicitationClient.types';
import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { FacturationPsTeleexpertise, NiveauFacturation, PsNumeroFacturation } from './sollicitation.types';

export interface FormulaireExpertState {
  facturationLevels: NiveauFacturation[] | null;
  /** The preferences of the expert who is being asked, or who answers the open request. */
  preferencesExpert: PreferenceSollicitation | null;
  numeroSecuriteSocialePatient: string;
  numeroFacturationExpert: string;
  numeroFacturationPSIdentifie: string;
  /** The billing numbers of the accounts in whose name a tele-expertise may be asked for; null until they are loaded. */
  numerosFacturationComptes: Partial<Record<string, string>> | null;
  /** The form's address; empty until it is known. */
  urlFormulaire: string;
  showFormulaireSollicitation: boolean;
  /** The billing level; once the closing is confirmed, only its label. */
  selectedFacturation: NiveauFacturation | string | null;
  idDocumentFomulairePellow: Id | null;
  formulairePellowPDF: unknown;
  isSollicitationWithForm: boolean;
  linksPreferencesSollicitation: ConfigurationPreferencesSollicitation['linksPreferencesSollicitation'] | null;
  listePsNumeroFacturationWithDelegants: PsNumeroFacturation[] | null;
  facturationPsTeleexpertise: FacturationPsTeleexpertise | null;
  /** True while the expert closes a tele-expertise. */
  modeFinalisation: boolean | null;
}

const initialState: FormulaireExpertState = {
  facturationLevels: null,
  preferencesExpert: null,
  numeroSecuriteSocialePatient: '',
  numeroFacturationExpert: '',
  numeroFacturationPSIdentifie: '',
  numerosFacturationComptes: null,
  urlFormulaire: '',
  showFormulaireSollicitation: false,
  selectedFacturation: null,
  idDocumentFomulairePellow: null,
  formulairePellowPDF: null,
  isSollicitationWithForm: false,
  linksPreferencesSollicitation: null,
  listePsNumeroFacturationWithDelegants: null,
  facturationPsTeleexpertise: null,
  modeFinalisation: null,
};

const set = setterOf<FormulaireExpertState>();

export const formulaireExpertSlice = createSlice({
  name: 'formulaireExpertSlice',
  initialState,
  reducers: {
    setFacturationLevels: set('facturationLevels'),
    setPreferencesExpertFormulaire: set('preferencesExpert'),
    setNumeroSecuPatient: set('numeroSecuriteSocialePatient'),
    setNumeroFacturation: set('numeroFacturationExpert'),
    setNumFacturationPSIdentifie: set('numeroFacturationPSIdentifie'),
    setNumerosFacturationComptes: set('numerosFacturationComptes'),
    setUrlFormulaire: set('urlFormulaire'),
    setFormulaireVisible: set('showFormulaireSollicitation'),
    setSelectedFacturation: set('selectedFacturation'),
    setIdDocumentFomulairePellow: set('idDocumentFomulairePellow'),
    setFormulairePellowPDF: set('formulairePellowPDF'),
    setSollicitationWithForm: set('isSollicitationWithForm'),
    setLinksForSollicitation: set('linksPreferencesSollicitation'),
    setPsWithNumeroFacturation: set('listePsNumeroFacturationWithDelegants'),
    setFacturationPsTeleexpertise: set('facturationPsTeleexpertise'),
    setModeFinalisation: set('modeFinalisation'),
    /** Forgets the open request, and keeps what holds for every request. */
    forgetSollicitation: (state) => ({
      ...initialState,
      facturationLevels: state.facturationLevels,
      linksPreferencesSollicitation: state.linksPreferencesSollicitation,
      numeroFacturationPSIdentifie: state.numeroFacturationPSIdentifie,
      numerosFacturationComptes: state.numerosFacturationComptes,
      selectedFacturation: state.facturationLevels?.[0] ?? null,
    }),
  },
});

export const {
  setFacturationLevels,
  setPreferencesExpertFormulaire,
  setNumeroSecuPatient,
  setNumeroFacturation,
  setNumFacturationPSIdentifie,
  setNumerosFacturationComptes,
  setUrlFormulaire,
  setFormulaireVisible,
  setSelectedFacturation,
  setIdDocumentFomulairePellow,
  setFormulairePellowPDF,
  setSollicitationWithForm,
  setLinksForSollicitation,
  setPsWithNumeroFacturation,
  setFacturationPsTeleexpertise,
  setModeFinalisation,
  forgetSollicitation,
} = formulaireExpertSlice.actions;
