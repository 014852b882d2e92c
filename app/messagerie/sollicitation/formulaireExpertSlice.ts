import { createSlice } from '@reduxjs/toolkit';

import type { Id } from '../../core/ids';
import { setterOf } from '../../core/store/setters';

export interface NiveauFacturation {
  label: string;
  value: number;
}

/** A professional offered when a tele-expertise is closed, with his known billing numbers. */
export interface PsNumeroFacturation {
  idTech: Id;
  numFacturation: { label: string; value: number }[];
  label: string;
  fromMorale: Id | null;
  value: number;
}

interface PartieFacturee {
  IdTechPs: Id;
  NumeroFacturation: string;
}

export interface FormulaireExpertState {
  facturationLevels: NiveauFacturation[] | null;
  preferencesExpert: Record<string, unknown> | null;
  numeroSecuriteSocialePatient: string;
  numeroFacturationExpert: string;
  numeroFacturationPSIdentifie: string;
  /** Empty until the form's address is known. */
  urlFormulaire: string;
  showFormulaireSollicitation: boolean;
  selectedFacturation: NiveauFacturation | string | null;
  idDocumentFomulairePellow: Id | null;
  formulairePellowPDF: unknown;
  isSollicitationWithForm: boolean;
  linksPreferencesSollicitation: Record<string, string> | null;
  listePsNumeroFacturationWithDelegants: PsNumeroFacturation[] | null;
  facturationPsTeleexpertise: { Requerant: PartieFacturee; Expert: PartieFacturee } | null;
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
} = formulaireExpertSlice.actions;
