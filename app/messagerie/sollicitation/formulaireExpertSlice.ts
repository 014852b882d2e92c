import { createSlice } from '@reduxjs/toolkit';

import type {
  ConfigurationPreferencesSollicitation,
  PreferenceSollicitation,
} from '@/api/first/SollicitationClient.types';
import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { FacturationPsTeleexpertise, NiveauFacturation, PsNumeroFacturation } from './sollicitation.types';

export interface FormulaireExpertState {
  facturationLevels: NiveauFacturation[] | null;
  /** Of the expert being asked, or of the one who answers the open request. */
  preferencesExpert: PreferenceSollicitation | null;
  numeroSecuriteSocialePatient: string;
  numeroFacturationExpert: string;
  numeroFacturationPSIdentifie: string;
  /** Empty until the form's address is known. */
  urlFormulaire: string;
  showFormulaireSollicitation: boolean;
  /** Once a closing is confirmed, the level's label. */
  selectedFacturation: NiveauFacturation | string | null;
  idDocumentFomulairePellow: Id | null;
  formulairePellowPDF: unknown;
  isSollicitationWithForm: boolean;
  linksPreferencesSollicitation: ConfigurationPreferencesSollicitation['linksPreferencesSollicitation'] | null;
  listePsNumeroFacturationWithDelegants: PsNumeroFacturation[] | null;
  facturationPsTeleexpertise: FacturationPsTeleexpertise | null;
  /** The expert is closing a tele-expertise. */
  modeFinalisation: boolean | null;
}

const initialState: FormulaireExpertState = {
  facturationLevels: null,
  preferencesExpert: null,
  numeroSecuriteSocialePatient: '',
  numeroFacturationExpert: '',
  numeroFacturationPSIdentifie: '',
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
    /** Only what holds for every request stays. */
    forgetSollicitation: ({ facturationLevels, linksPreferencesSollicitation, numeroFacturationPSIdentifie }) => ({
      ...initialState,
      ...{ facturationLevels, linksPreferencesSollicitation, numeroFacturationPSIdentifie },
      selectedFacturation: facturationLevels?.[0] ?? null,
    }),
  },
});

export const {
  setFacturationLevels,
  setPreferencesExpertFormulaire,
  setNumeroSecuPatient,
  setNumeroFacturation,
  setNumFacturationPSIdentifie,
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
