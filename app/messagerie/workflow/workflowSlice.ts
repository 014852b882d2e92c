import { createAction, createSlice, nanoid, type PayloadAction } from '@reduxjs/toolkit';

import { isSameDestinataire } from '@/annuaire/lists/destinataire.rules';
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import type { ConversationLight, Echange } from '@/api/conversation.types';
import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import type { FeatureToggle } from '@/core/config/types';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import type { WorkflowType } from '@/core/workflowTypes';
import type { Mention } from '../brouillon/brouillon.types';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import { type PatientRow, toWorkflowPatient, toWorkflowReponse } from './conversions.rules';
import { beginWorkflow, FILE_SUBJECT, isCreateWorkflow } from './workflow.rules';
import type {
  Envoi,
  Workflow,
  WorkflowDestinataire,
  WorkflowDocument,
  WorkflowEditing,
  WorkflowExpert,
  WorkflowFacturation,
  WorkflowShare,
  WorkflowStart,
} from './workflow.types';

/** While a message is being written, exactly one of the first two fields holds it. */
interface WorkflowState {
  /** A message that starts a new exchange. */
  creating?: Workflow;
  /** A message that is added to an existing exchange. */
  editing?: Workflow;
  /** New messages that couldn't be sent and whose screen was left, the oldest first. */
  nonEnvoyes?: WorkflowStart[];
  /** True while their author is asked what to do with one of them. */
  isOffering?: boolean;
  /** The unsent messages and answers about which he isn't asked before the app comes back to the inbox. */
  postponed?: string[];
}

/**
 * The values in the store that a new message depends on. Without the server's switches, no copy goes to the
 * patient's folder by default.
 */
interface StartFacts {
  idTechPsConnecte: Id | null;
  features: FeatureToggle | null;
}

export type SimpleField = {
  [Key in keyof Workflow]-?: { type?: WorkflowType; key: Key; val: Workflow[Key] };
}[keyof Workflow];

export const workflowStarted = createAction('workflow/states/start', (facts: StartFacts, start: WorkflowStart) => ({
  // A message that is offered again keeps its identifier.
  payload: { ...facts, start: { idWorkflow: nanoid(), ...start } },
}));

const initialState: WorkflowState = { creating: {}, editing: {} };

/** Makes a reducer for the message being written. When there is none, it changes nothing. */
const change =
  <Payload = void>(apply: (workflow: Workflow, payload: Payload) => unknown) =>
  ({ creating, editing }: WorkflowState, { payload }: PayloadAction<Payload>): void => {
    const current = creating ?? editing;
    if (current?.type) apply(current, payload);
  };

const set = <Key extends keyof Workflow>(key: Key) =>
  change<Workflow[Key]>((workflow, value) => (workflow[key] = value));

/** Makes a reducer for an attachment. One that the user has removed stays removed. */
const changeDocument = <Fields extends Partial<WorkflowDocument>>() =>
  change<Fields & { idTemp: string }>(({ documents }, fields) => {
    const document = documents?.find(({ idTemp }) => idTemp === fields.idTemp);
    if (document) Object.assign(document, fields);
  });

const changeShare = change<{ field: keyof WorkflowShare; value: boolean }>(({ share }, { field, value }) => {
  if (share) share[field] = value;
});

/** Forgets the portal account that was found for the former patient, and the number with which he was to be billed. */
function forgetPatient({ type, share, facturation, patient }: Workflow): void {
  if (type === 'create-courrier-ps' && share) share.sendToQsl = false;
  if (patient && facturation) facturation.ins = '';
}

/**
 * Replaces a name where it stands for itself, as in "Anne MARTIN-plaie". "Anne MARTIN" isn't meant in "Anne MARTINEAU",
 * nor "Marie DUPONT" once "Anne-Marie DUPONT" is the patient.
 */
function replaceName(text: string, former: string, name: string): string {
  if (name.includes(former) && text.includes(name)) return text;
  return text.replaceAll(former, (found: string, at: number) =>
    /\p{L}/u.test(text.charAt(at - 1) + text.charAt(at + found.length)) ? found : name,
  );
}

/**
 * Puts a patient's name in the place of the former patient's, which must not stay in the subject of a conversation about
 * somebody else. The rest of a typed subject is kept; without one, the name is the subject.
 */
function nameInSubject(workflow: Workflow, name: string): void {
  if (workflow.type !== 'create-conversation') return;
  const { objet = '', patient } = workflow;
  const kept = (patient?.libelle ? replaceName(objet, patient.libelle, name) : objet).trim();
  workflow.objet = kept && kept !== FILE_SUBJECT ? kept : name || kept;
}

/**
 * For a message that was left during an upload: the file is uploaded when the message is sent, with all others into a new
 * working document.
 */
function keepPendingFiles({ documents, documentTravail }: Workflow): Pick<Workflow, 'documents' | 'documentTravail'> {
  if (!documents?.some(({ status }) => status === 'pending')) return { documents, documentTravail };
  const keep = (document: WorkflowDocument): WorkflowDocument =>
    document.status === 'pending' ? { ...document, id: document.idTemp, status: 'fulfilled' } : document;
  return { documents: documents.map(keep) };
}

const fields = {
  updateSimpleWorkflowFieldSync: change<SimpleField>((workflow, { key, val }) =>
    Object.assign(workflow, { [key]: val }),
  ),
  setTexte: change<{ message: string; mentions: Mention[] }>((workflow, texte) => Object.assign(workflow, texte)),
  setAuteur: change<{ auteur: AccountId }>((workflow, { auteur }) => {
    workflow.auteur = auteur;
    // Hidden recipients mean a letter to oneself.
    if (workflow.hide?.includes('destinataires')) workflow.destinataires = [{ idTechPs: auteur }];
  }),
  updateCourrierShareField: changeShare,
  updateConversationShareField: changeShare,
  setValide: set('valide'),
  setExistingConvs: change<ConversationLight[]>((workflow, found) => (workflow.existingConvs = found)),
  startSending: change((workflow) => (workflow.sendStatus = 'pending')),
  failSending: change<{ isPerhapsSent?: boolean }>((workflow, { isPerhapsSent }) =>
    Object.assign(workflow, { sendStatus: 'rejected', isPerhapsSent }),
  ),
  resetSendStatus: change((workflow) => delete workflow.sendStatus),
};

const people = {
  addWorkflowDestinataire: change<WorkflowDestinataire>((workflow, added) => {
    const { destinataires = [], type } = workflow;
    if (destinataires.some((present) => isSameDestinataire(present, added, type))) return;
    workflow.destinataires = [...destinataires, added];
  }),
  /** Removes recipients: by identifier, or by entry for one who is only a mail address. */
  deleteWorkflowDestinataires: change<Id | WorkflowDestinataire>((workflow, removed) => {
    workflow.destinataires = workflow.destinataires?.filter((present) =>
      typeof removed === 'object'
        ? !isSameDestinataire(present, removed, workflow.type)
        : !isSameId(getIdTechPs(present), removed),
    );
  }),
  setWorkflowPatient: change<PatientRow>((workflow, row) => {
    const patient = toWorkflowPatient(row);
    nameInSubject(workflow, patient.libelle);
    forgetPatient(workflow);
    workflow.patient = patient;
  }),
  setPatient: change<{ ippr: Id }>(({ patient }, { ippr }) => patient && (patient.ippr = ippr)),
  removeWorkflowPatient: change((workflow) => {
    nameInSubject(workflow, '');
    forgetPatient(workflow);
    delete workflow.patient;
  }),
};

/** A file that has just been attached. */
export interface FichierChoisi extends Pick<WorkflowDocument, 'libelle' | 'idTemp' | 'origine'> {
  idType?: Id;
}

const attachments = {
  setDocumentTravail: set('documentTravail'),
  /** Notes what is being sent, in case no answer comes. */
  setEnvoi: change<Envoi>((workflow, { documents, ...envoi }) => {
    Object.assign(workflow, envoi);
    for (const { idTemp, id, documentTravail } of documents) {
      const shown = workflow.documents?.find((document) => document.idTemp === idTemp);
      if (shown) Object.assign(shown, { id, documentTravail });
    }
  }),
  /**
   * Stops using a working document after a file change that got no answer: the document may contain other files than
   * the user sees.
   */
  giveUpDocument: change<DocumentTravailRef>((workflow, { id }) => {
    if (isSameId(workflow.documentTravail?.id, id)) delete workflow.documentTravail;
    if (isSentDocument(workflow, id)) delete workflow.dernierEnvoi;
  }),
  addFichier: change<FichierChoisi>((workflow, { idTemp, idType, origine, ...file }) => {
    const libelle = file.libelle.replace(/\.[^.]*$/, '');
    const type = idType ? { id: idType, libelle } : undefined;
    (workflow.documents ??= []).push({ libelle, idTemp, status: 'pending', progress: 0, type, origine });
  }),
  updateProgress: changeDocument<{ progress: number }>(),
  updateDateFichierFromStore: changeDocument<{ date: string | undefined }>(),
  updateFichierFromStore: changeDocument(),
  countTravauxFichiers: change<1 | -1>((workflow, step) => {
    workflow.nbTravauxFichiers = (workflow.nbTravauxFichiers ?? 0) + step;
  }),
  deleteFichierFromStore: change<{ idTemp: string }>((workflow, { idTemp }) => {
    workflow.documents = workflow.documents?.filter((document) => document.idTemp !== idTemp);
  }),
};

const requests = {
  /** A request counts as begun from its first message on, also when it goes back to its first screen. */
  updateChatWorkflowStep: change<Workflow['etape']>((workflow, etape) => {
    workflow.etape = etape;
    delete workflow.debut;
  }),
  setWorkflowExpert: change<WorkflowExpert | undefined>((workflow, expert) => (workflow.expert = expert)),
  resetWorkflowExpert: change((workflow) => delete workflow.expert),
  setFacturation: change<{ prop: keyof WorkflowFacturation; value: string }>(({ facturation }, { prop, value }) => {
    if (facturation) facturation[prop] = value;
  }),
  setFormulaireProp: change<{ prop: 'urlFormulaire'; value: string }>(({ formulaire }, { prop, value }) => {
    if (formulaire) formulaire[prop] = value;
  }),
};

const addedMessages = {
  setReponse: change<{ ech?: Echange | null }>(
    (workflow, { ech }) => (workflow.reponse = ech ? toWorkflowReponse(ech) : undefined),
  ),
  /** Starts the next message of the same conversation. */
  clearSentMessage: change((workflow) => {
    Object.assign(workflow, { message: '', mentions: [], importance: 'Normale', documents: [] });
    delete workflow.documentTravail;
    delete workflow.dernierEnvoi;
    delete workflow.sendStatus;
    delete workflow.reponse;
  }),
  setMentions: change<{ mentions: Mention[] }>((workflow, { mentions }) => (workflow.mentions = mentions)),
  deleteMention: change<{ mentionIndex: number }>(({ mentions }, { mentionIndex }) =>
    mentions?.splice(mentionIndex, 1),
  ),
};

// No screen uses this second way to edit a conversation's subject and synthesis: they are edited with `messagerieSlice`
// and `conversationSlice`.

const changeEditing = <Payload = void>(apply: (editing: WorkflowEditing, payload: Payload) => unknown) =>
  change<Payload>(({ editing }, payload) => editing && apply(editing, payload));

const editions = {
  setSujetEditing: changeEditing<boolean>((editing, isEdited) => (editing.sujet = isEdited)),
  toggleRenameSujetConversation: changeEditing((editing) => (editing.sujet = !editing.sujet)),
  startEditingSynthese: changeEditing<{ listeIdEchange: Id[] }>((editing, { listeIdEchange }) => {
    editing.synthese = { enable: true, selectedEchanges: listeIdEchange };
  }),
  cancelEditingSynthese: changeEditing((editing) => (editing.synthese = { enable: false, selectedEchanges: [] })),
  syntheseCheckAll: changeEditing<{ detail: { listeEchanges: Echange[] } }>(({ synthese }, { detail }) => {
    const all = detail.listeEchanges.map(({ idEchange }) => idEchange);
    synthese.selectedEchanges = synthese.selectedEchanges.length > 0 ? [] : all;
  }),
  toggleSelectedEchange: changeEditing<Id>(({ synthese }, idEchange) => {
    const others = synthese.selectedEchanges.filter((id) => !isSameId(id, idEchange));
    synthese.selectedEchanges = others.length < synthese.selectedEchanges.length ? others : [...others, idEchange];
  }),
};

export const workflowSlice = createSlice({
  name: 'workflows',
  initialState,
  reducers: {
    reset: (state) => ({ ...state, ...initialState }),
    addNonEnvoye: (state, { payload }: PayloadAction<WorkflowStart>) => {
      // The thread in which a request is written opens only from its first screen.
      const etape = payload.etape && 'configure';
      const { documents, documentTravail } = keepPendingFiles(payload);
      const kept = { ...payload, documents, documentTravail, nbTravauxFichiers: 0 };
      (state.nonEnvoyes ??= []).push({ ...kept, etape, sendStatus: 'rejected' });
    },
    dropNonEnvoye: (state, { payload }: PayloadAction<WorkflowStart>) => {
      state.nonEnvoyes = state.nonEnvoyes?.filter(({ idWorkflow }) => idWorkflow !== payload.idWorkflow);
    },
    setIsOffering: (state, { payload }: PayloadAction<boolean>) => {
      state.isOffering = payload;
    },
    setPostponed: (state, { payload }: PayloadAction<string[]>) => {
      state.postponed = payload;
    },
    ...fields,
    ...people,
    ...attachments,
    ...requests,
    ...addedMessages,
    ...editions,
  },
  extraReducers: (builder) => {
    builder.addCase(workflowStarted, (state, { payload: { idTechPsConnecte, features, start } }) => {
      const workflow = beginWorkflow(start, idTechPsConnecte, Boolean(features?.isShareDocumentToPatientFolder));
      const isNew = isCreateWorkflow(start.type);
      return { ...state, creating: isNew ? workflow : undefined, editing: isNew ? undefined : workflow };
    });
  },
});

export const {
  reset: resetWorkflow,
  addNonEnvoye,
  dropNonEnvoye,
  setIsOffering,
  setPostponed,
  updateSimpleWorkflowFieldSync,
  setTexte,
  setAuteur,
  updateCourrierShareField,
  updateConversationShareField,
  setValide,
  setExistingConvs,
  startSending,
  failSending,
  resetSendStatus,
  addWorkflowDestinataire,
  deleteWorkflowDestinataires,
  setWorkflowPatient,
  setPatient,
  removeWorkflowPatient,
  setDocumentTravail,
  setEnvoi,
  giveUpDocument,
  addFichier,
  updateProgress,
  updateDateFichierFromStore,
  updateFichierFromStore,
  countTravauxFichiers,
  deleteFichierFromStore,
  updateChatWorkflowStep,
  setWorkflowExpert,
  resetWorkflowExpert,
  setFacturation,
  setFormulaireProp,
  setReponse,
  clearSentMessage,
  setMentions,
  deleteMention,
  setSujetEditing,
  toggleRenameSujetConversation,
  startEditingSynthese,
  cancelEditingSynthese,
  syntheseCheckAll,
  toggleSelectedEchange,
} = workflowSlice.actions;
