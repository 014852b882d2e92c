import { createSlice } from '@reduxjs/toolkit';

import type { Echange } from '../../api/conversation.types';
import { _isShareDocumentToPatientFolder } from '../../core/config/featureSwitchboard';
import type { Id } from '../../core/ids';

export type Importance = 'Normale' | 'Haute' | 'Question';
export type EtatEnvoi = false | 'en cours' | 'envoye' | 'echec';

export interface DestinataireBrouillon {
  idTechPs?: Id;
  /** Some records write the identifier so. */
  idTechPS?: Id;
  email?: string | null;
  adresseMSS?: string | null;
  libelle?: string;
  libelleProfession?: string;
  specialite?: string;
  preferencesExpert?: unknown;
  equipeRessource?: unknown;
  isMSUser?: boolean;
  prenom?: string;
  nom?: string;
}

/** An attachment, with the server's field names. */
export interface FichierTravail {
  NomFichierTravail: string;
  MimeType: string;
  Date: string;
  IdTypePiece: number;
  /** Base64. */
  ContenuFichierTravail?: string;
  IdDocumentTravail?: number;
  /** Absent before the upload. */
  Id?: number;
  /** In bytes, kept on the device only. */
  size?: number;
}

export interface Mention {
  nom: string;
  /** "everyone" mentions all members. */
  idTechPs: Id;
}

/** The draft of the message being written into an existing conversation. */
export interface Brouillon {
  auteurReduit: unknown;
  commentaire: string;
  destinataires: DestinataireBrouillon[];
  docIsFetching: boolean;
  date: string;
  estPartage: boolean;
  estCopie: boolean;
  showCopiePatientSpinner: boolean;
  showCopiePatientInscriptionModal: boolean;
  /** Picked, not yet uploaded. */
  fichiersTemporaires: FichierTravail[];
  fichiersTravail: FichierTravail[];
  idConversation: Id | null;
  typePiece: { id: Id; nom: string } | null;
  idLocalDocTransfert: Id | null;
  idEtsTransfert: Id | null;
  piecesJointesTransfertList: { IdLocalDoc: Id; EtablissementId: Id; nomDocument?: string }[] | null;
  /** 0 until the server has made the working document. */
  idDocumentTravail: number;
  importance: Importance;
  sujetConversation: string;
  typeMessagerie: string;
  envoiEnCours: EtatEnvoi;
  patientDetail: Record<string, unknown> | null;
  patientIppr?: Id | null;
  patientLibelle: string;
  workflowCurrentName: string;
  /** -1 when no workflow has started. */
  workflowCurrentStepIndex: number;
  auteur?: Id;
  envoiDossierPatient: boolean;
  INSPatient: string | null;
  MSSPatient: string | null;
  initWithPatient: boolean;
  repondreAEchange: Echange | null;
  mentions: Mention[];
}

const initialState: Brouillon = {
  auteurReduit: null,
  commentaire: '',
  destinataires: [],
  docIsFetching: false,
  date: new Date().toISOString(),
  estPartage: _isShareDocumentToPatientFolder() === true,
  estCopie: false,
  showCopiePatientSpinner: false,
  showCopiePatientInscriptionModal: false,
  fichiersTemporaires: [],
  fichiersTravail: [],
  idConversation: null,
  typePiece: null,
  idLocalDocTransfert: null,
  idEtsTransfert: null,
  piecesJointesTransfertList: null,
  idDocumentTravail: 0,
  importance: 'Normale',
  sujetConversation: '',
  typeMessagerie: 'Inconnu',
  envoiEnCours: false,
  patientDetail: null,
  patientLibelle: '',
  workflowCurrentName: '',
  workflowCurrentStepIndex: -1,
  envoiDossierPatient: false,
  INSPatient: null,
  MSSPatient: null,
  initWithPatient: false,
  repondreAEchange: null,
  mentions: [],
};

export const envoiMessageSlice = createSlice({ name: 'envoiMessageSlice', initialState, reducers: {} });
