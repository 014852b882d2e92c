import { createSlice, nanoid, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';

import type { Echange } from '@/api/conversation.types';
import { _isShareDocumentToPatientFolder } from '@/core/config/featureSwitchboard';
import { enumTypeMessagerie, getTypeMessagerieByWorkflow } from '@/core/conversationTypes';
import { getPatientDisplayName } from '@/core/helpers/patients';
import { isSameId, type Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import { DELETED } from '../boites/conversation.rules';
import { deleteEchangeAction, setConversationDetails } from '../boites/messagerieSlice';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import type { FichierTravail } from '../piecesJointes/piecesJointes.types';
import { isBegun, isLeaving } from './brouillon.rules';
import type {
  Brouillon,
  DestinataireBrouillon,
  EnvoiMessageState,
  Importance,
  Mention,
  PatientBrouillon,
  TransfertDoc,
} from './brouillon.types';
import { isPresentAs, isRemovedAs } from './destinataires.rules';

const emptyBrouillon: Brouillon = {
  idBrouillon: '',
  auteurReduit: null,
  commentaire: '',
  destinataires: [],
  docIsFetching: false,
  nbEnvoisFichiers: 0,
  date: new Date().toISOString(),
  estPartage: _isShareDocumentToPatientFolder(),
  estCopie: false,
  showCopiePatientSpinner: false,
  showCopiePatientInscriptionModal: false,
  fichiersTemporaires: [],
  fichiersTravail: [],
  idConversation: null,
  owner: null,
  typePiece: null,
  idLocalDocTransfert: null,
  idEtsTransfert: null,
  piecesJointesTransfertList: null,
  idDocumentTravail: 0,
  importance: 'Normale',
  sujetConversation: '',
  typeMessagerie: enumTypeMessagerie.inconnu,
  envoiEnCours: false,
  envoiEchoue: null,
  dernierEnvoi: null,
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

const withoutDocument = {
  idConversation: null,
  owner: null,
  idDocumentTravail: 0,
  fichiersTemporaires: [],
  fichiersTravail: [],
  docIsFetching: false,
  nbEnvoisFichiers: 0,
  envoiEchoue: null,
  dernierEchange: undefined,
  dernierEnvoi: null,
};

/** When the user leaves a conversation, keeps its unsent message for his next visit. */
function withNonEnvoye(kept: Record<string, Brouillon>, brouillon: Brouillon): Record<string, Brouillon> {
  const { owner, envoiEchoue } = brouillon;
  if (owner === null || !(isLeaving(brouillon) || envoiEchoue || isBegun(brouillon))) return kept;
  return { ...kept, [owner]: brouillon };
}

/** When a message is deleted while somebody answers it, its quote in the draft is emptied too. */
function takeBackQuote({ repondreAEchange: answered }: Brouillon, idEchange: Id): void {
  if (!answered || !isSameId(answered.idEchange, idEchange)) return;
  Object.assign(answered, { isDeleted: true, commentaire: DELETED, listeDocuments: [], mentions: [] });
}

/**
 * Identifies one kept message. `owner` alone isn't enough: after another login, a different message may be kept for the
 * same conversation.
 */
type Kept = Pick<Brouillon, 'owner' | 'idBrouillon'>;

type Start = Pick<Brouillon, 'idConversation' | 'estPartage'> & Partial<Pick<Brouillon, 'owner'>>;

/** Each new message gets an identifier of its own, so that a late answer finds the message to which it belongs. */
function prepareNew<Payload>(payload: Payload) {
  return { payload, meta: { idBrouillon: nanoid(), date: new Date().toISOString() } };
}

type NewAction<Payload> = PayloadAction<Payload, string, ReturnType<typeof prepareNew>['meta']>;

const set = setterOf<EnvoiMessageState>();

export const envoiMessageSlice = createSlice({
  name: 'envoiMessageSlice',
  initialState: { ...emptyBrouillon, nonEnvoyes: {} } as EnvoiMessageState,
  reducers: {
    initBrouillon: {
      prepare: (payload: Start) => prepareNew(payload),
      reducer: (state, { payload, meta }: NewAction<Start>) => {
        const { nonEnvoyes: kept, ...left } = state;
        const isSameConversation = left.owner !== null && left.owner === payload.owner;
        const waiting = isSameConversation ? kept : withNonEnvoye(kept, left);
        const { [payload.owner ?? '']: nonEnvoye, ...nonEnvoyes } = waiting;
        // The kept message has its old identifier: answers to its sending and its uploads still find it.
        if (nonEnvoye) return { ...nonEnvoye, nonEnvoyes };

        const { patientDetail, patientIppr, patientLibelle, initWithPatient } = state;
        return {
          ...emptyBrouillon,
          ...payload,
          ...meta,
          typeMessagerie: state.typeMessagerie,
          ...(initWithPatient && { patientDetail, patientIppr, patientLibelle, initWithPatient }),
          // The next message keeps the recipients, in case the conversation can't be loaded again.
          ...(isSameConversation && { destinataires: state.destinataires }),
          nonEnvoyes,
        };
      },
    },
    /** Forgets a kept message that has arrived after all. */
    dropNonEnvoye: ({ nonEnvoyes }, { payload: { owner, idBrouillon } }: PayloadAction<Kept>) => {
      if (nonEnvoyes[owner ?? '']?.idBrouillon === idBrouillon) delete nonEnvoyes[owner ?? ''];
    },
    /** Empties the quotes of a deleted message in the kept answers of its conversation. */
    takeBackKeptQuotes: ({ nonEnvoyes }, { payload }: PayloadAction<{ idConversation: Id; idEchange: Id }>) => {
      for (const kept of Object.values(nonEnvoyes)) {
        if (isSameId(kept.idConversation, payload.idConversation)) takeBackQuote(kept, payload.idEchange);
      }
    },

    setCommentaire: set('commentaire'),
    setDestinataires: set('destinataires'),
    /** Sets the members of a conversation as recipients, if the draft still belongs to that conversation. */
    setDestinatairesOf: (
      state,
      { payload }: PayloadAction<{ idConversation: Id; destinataires: DestinataireBrouillon[] }>,
    ) => {
      if (isSameId(state.idConversation, payload.idConversation)) state.destinataires = payload.destinataires;
    },
    removeDestinatairesFromBrouillon: (state, { payload }: PayloadAction<DestinataireBrouillon>) => {
      const { destinataires, workflowCurrentName } = state;
      const index = destinataires.findIndex((present) => isRemovedAs(present, payload, workflowCurrentName));
      if (index >= 0) destinataires.splice(index, 1);
    },
    addDestinatairesToBrouillon: (state, { payload }: PayloadAction<DestinataireBrouillon>) => {
      const { destinataires, workflowCurrentName } = state;
      const isPresent = destinataires.some((present) => isPresentAs(present, payload, workflowCurrentName));
      if (!isPresent) destinataires.push(payload);
    },

    setBrouillonDate: set('date'),
    setEstPartage: set('estPartage'),
    setEstCopiePatient: set('estCopie'),
    setShowCopiePatientSpinner: set('showCopiePatientSpinner'),
    setShowCopiePatientInscriptionModal: set('showCopiePatientInscriptionModal'),
    setIdDocumentTravail: set('idDocumentTravail'),
    setDernierEnvoi: set('dernierEnvoi'),
    /**
     * Stops using a working document after a file change that got no answer: the document may contain other files than
     * the user sees.
     */
    giveUpDocument: (state, { payload }: PayloadAction<Id>) => {
      if (isSameId(state.idDocumentTravail, payload)) state.idDocumentTravail = 0;
      if (isSentDocument(state, payload)) state.dernierEnvoi = null;
    },
    /** Choosing the present importance a second time removes it. */
    setImportance: (state, { payload }: PayloadAction<Importance>) => {
      state.importance = payload === state.importance ? 'Normale' : payload;
    },
    setSujetConversation: set('sujetConversation'),
    setTypeMessagerie: set('typeMessagerie'),
    setDernierEchange: set('dernierEchange'),
    setEnvoiEchoue: set('envoiEchoue'),
    setStatutEnvoiMessage: set('envoiEnCours'),

    updateFichierTemporaire: (state, { payload }: PayloadAction<FichierTravail>) => {
      if (state.fichiersTemporaires.length > 0) state.fichiersTemporaires.splice(-1, 1, payload);
    },
    pushFichierTemporaire: (state, { payload }: PayloadAction<FichierTravail>) => {
      state.fichiersTemporaires.push(payload);
    },
    removeLastFichierTemporaire: (state) => {
      state.fichiersTemporaires.pop();
    },
    setFichiersTravail: set('fichiersTravail'),
    updateFichierTravail: (state, { payload }: PayloadAction<FichierTravail>) => {
      const index = state.fichiersTravail.findIndex(({ Id }) => isSameId(Id, payload.Id));
      if (index >= 0) state.fichiersTravail[index] = payload;
    },
    /** Several uploads may run at once: the flag is cleared when the last one ends. */
    setFetchDocStart: (state) => {
      state.nbEnvoisFichiers += 1;
      state.docIsFetching = true;
    },
    setFetchDocEnd: (state) => {
      state.nbEnvoisFichiers = Math.max(0, state.nbEnvoisFichiers - 1);
      state.docIsFetching = state.nbEnvoisFichiers > 0;
    },

    setPatient: (state, { payload }: PayloadAction<PatientBrouillon | null>) => {
      state.patientDetail = payload;
      state.patientIppr = payload?.ippr ?? null;
      state.patientLibelle = getPatientDisplayName(payload) ?? '';
    },
    initWorkflowByName: (state, { payload }: PayloadAction<{ type: string; idTechPs?: Id }>) => {
      state.auteur = payload.idTechPs;
      state.workflowCurrentName = payload.type;
      state.workflowCurrentStepIndex = -1;
      state.piecesJointesTransfertList = null;
      if (state.typeMessagerie !== enumTypeMessagerie.toMail) {
        state.typeMessagerie = getTypeMessagerieByWorkflow(payload.type);
      }
    },
    nextStepCurrentWorkflow: (state, { payload }: PayloadAction<number>) => {
      state.workflowCurrentStepIndex += payload;
    },
    previousStepCurrentWorkflow: (state) => {
      state.workflowCurrentStepIndex = Math.max(-1, state.workflowCurrentStepIndex - 1);
      if (state.workflowCurrentStepIndex <= 0) state.workflowCurrentName = '';
    },

    initTransfertDoc: {
      prepare: (payload: TransfertDoc) => prepareNew(payload),
      reducer: (state, { payload, meta }: NewAction<TransfertDoc>) => {
        const { typePiece, idLocalDoc, idEts, patient, typeMessagerie } = payload;
        return {
          ...state,
          ...meta,
          ...withoutDocument,
          typePiece,
          idLocalDocTransfert: idLocalDoc,
          idEtsTransfert: idEts,
          patientIppr: patient.patientIppr,
          patientLibelle: patient.patientLibelle,
          typeMessagerie,
          destinataires: [],
        };
      },
    },
    setTransfertPiecesJointesList: set('piecesJointesTransfertList'),
    setTypePieceTransfertDoc: set('typePiece'),
    initRepondreMss: {
      prepare: (payload: Pick<Brouillon, 'destinataires' | 'commentaire'>) => prepareNew(payload),
      reducer: (state, { payload, meta }: NewAction<Pick<Brouillon, 'destinataires' | 'commentaire'>>) => {
        const { destinataires, commentaire } = payload;
        return { ...state, ...meta, ...withoutDocument, destinataires, commentaire, piecesJointesTransfertList: null };
      },
    },

    setEnvoiDossierPatient: set('envoiDossierPatient'),
    setInsPatient: set('INSPatient'),
    setMssPatient: set('MSSPatient'),
    setInitWithPatient: set('initWithPatient'),
    setRepondreAEchange: set('repondreAEchange'),
    addMention: (state, { payload }: PayloadAction<Mention>) => {
      state.mentions.push(payload);
    },
    setMentions: set('mentions'),
  },
  extraReducers: (builder) => {
    builder
      .addCase(deleteEchangeAction, (state, { payload }) => takeBackQuote(state, payload))
      .addCase(setConversationDetails, (state, { payload }) => {
        const isAnswered = ({ idEchange }: Echange) => isSameId(idEchange, state.repondreAEchange?.idEchange);
        const answered = state.repondreAEchange && payload?.listeEchanges.find(isAnswered);
        if (answered?.isDeleted) takeBackQuote(state, answered.idEchange);
      });
  },
});

/** A message being written, shown or waiting in its conversation. */
export const findBrouillon = (state: EnvoiMessageState, idBrouillon: string): Brouillon | undefined =>
  [state, ...Object.values(state.nonEnvoyes)].find((one) => one.idBrouillon === idBrouillon);

/** An action that names a message changes only that one, also while it waits in its conversation. */
export function envoiMessageReducer(
  state: EnvoiMessageState | undefined,
  action: UnknownAction & { brouillon?: string },
): EnvoiMessageState {
  const { brouillon: named } = action;
  if (!state || named === undefined || named === state.idBrouillon) return envoiMessageSlice.reducer(state, action);
  const waiting = findBrouillon(state, named);
  if (!waiting) return state;
  const { nonEnvoyes: _, ...changed } = envoiMessageSlice.reducer({ ...waiting, nonEnvoyes: {} }, action);
  return { ...state, nonEnvoyes: { ...state.nonEnvoyes, [waiting.owner ?? '']: changed } };
}

export const {
  initBrouillon,
  dropNonEnvoye,
  takeBackKeptQuotes,
  setCommentaire,
  setDestinataires,
  setDestinatairesOf,
  removeDestinatairesFromBrouillon,
  addDestinatairesToBrouillon,
  setBrouillonDate,
  setEstPartage,
  setEstCopiePatient,
  setShowCopiePatientSpinner,
  setShowCopiePatientInscriptionModal,
  setIdDocumentTravail,
  setDernierEnvoi,
  giveUpDocument,
  setImportance,
  setSujetConversation,
  setTypeMessagerie,
  setDernierEchange,
  setEnvoiEchoue,
  setStatutEnvoiMessage,
  updateFichierTemporaire,
  pushFichierTemporaire,
  removeLastFichierTemporaire,
  setFichiersTravail,
  updateFichierTravail,
  setFetchDocStart,
  setFetchDocEnd,
  setPatient: setPatientEnvoiMessage,
  initWorkflowByName,
  nextStepCurrentWorkflow,
  previousStepCurrentWorkflow,
  initTransfertDoc,
  setTransfertPiecesJointesList,
  setTypePieceTransfertDoc,
  initRepondreMss,
  setEnvoiDossierPatient,
  setInsPatient,
  setMssPatient,
  setInitWithPatient,
  setRepondreAEchange,
  addMention,
  setMentions: setMentionsEnvoiMessage,
} = envoiMessageSlice.actions;
