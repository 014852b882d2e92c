import { isSameDestinataire } from '@/annuaire/lists/destinataire.rules';
import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import type { Id } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import type { WorkflowType } from '@/core/workflowTypes';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import type { Workflow, WorkflowDestinataire, WorkflowEditing, WorkflowStart } from './workflow.types';

/** The server's name for each type. */
export const SERVER_NAMES: Readonly<Record<WorkflowType, string>> = {
  'create-conversation': 'CreateConversation',
  'create-mss': 'CreateMss',
  'create-mss-patient': 'CreateCourrierPatient',
  'create-courrier-ps': 'CreateCourrierPs',
  'create-teleexpertise': 'CreateTeleExpertise',
  'create-demande-appui': 'CreateDemandeAppui',
  'edit-conversation': 'EditConversation',
  'edit-teleexpertise': 'EditTeleExpertise',
  'edit-demande-appui': 'EditDemandeAppui',
};

/** The subject of a message that holds a file and has no other subject. */
export const FILE_SUBJECT = 'Document en pièce jointe';

const EDITIONS = ['edit-conversation', 'edit-demande-appui', 'edit-teleexpertise'] as const;
const isEdition = (type: string): boolean => EDITIONS.some((edition) => edition === type);

/** Also true for a text that isn't a type. */
export const isCreateWorkflow = (type: string): boolean => !isEdition(type);

export const isMailType = (type: WorkflowType | undefined): boolean =>
  type === 'create-mss' || type === 'create-mss-patient';

const isOf =
  (...types: WorkflowType[]) =>
  ({ type }: Workflow): boolean =>
    type !== undefined && types.includes(type);

/** The parameters with which a screen was opened. */
type OpeningContext = { typeAction?: unknown; action?: unknown } | null | undefined;

export const workflowsGuards = {
  is: {
    create: {
      any: isCreateWorkflow,
      courrierPs: isOf('create-courrier-ps'),
      mss: isOf('create-mss'),
      mssPatient: isOf('create-mss-patient'),
      conversation: isOf('create-conversation'),
      teleExpertise: isOf('create-teleexpertise'),
      demandeAppui: isOf('create-demande-appui'),
    },
    edit: {
      any: isEdition,
      conversation: isOf('edit-conversation'),
      demandeAppui: isOf('edit-demande-appui'),
      teleExpertise: isOf('edit-teleexpertise'),
    },
    /** Types whose message is written on the screen of a conversation. */
    chat: {
      any: isOf('create-demande-appui', 'create-teleexpertise', ...EDITIONS),
      edit: isOf(...EDITIONS),
    },
    withPatient: isOf('create-conversation', 'create-courrier-ps'),
    withFormulaire: isOf('create-demande-appui', 'edit-demande-appui', 'create-teleexpertise', 'edit-teleexpertise'),
    createSollicitation: isOf('create-demande-appui', 'create-teleexpertise'),
    context: {
      oldTLE: (context: OpeningContext): boolean => context?.typeAction === 'TeleExpertise',
      newTle: (context: OpeningContext): boolean => context?.action === 'NouvelleTLE',
    },
  },
};

const withoutDoubles = (destinataires: WorkflowDestinataire[], type?: WorkflowType) =>
  destinataires.filter((one, index) => !destinataires.slice(0, index).some((o) => isSameDestinataire(one, o, type)));

/**
 * The working documents to delete once a message no longer needs them. The one with which the app tried to send it
 * isn't listed: if the message has arrived, it would lose its content.
 */
export function listDocumentsTravail(workflow: Workflow): DocumentTravailRef[] {
  const { documentTravail, documents = [] } = workflow;
  const all = [documentTravail, ...documents.map((one) => one.documentTravail)].filter((one) => one !== undefined);
  return [...new Map(all.map((one) => [String(one.id), one])).values()].filter(
    ({ id }) => !isSentDocument(workflow, id),
  );
}

/** Splits the text that names a conversation in the inbox of one account. */
export function parseIdConvPs(idConvPs: string) {
  const [idConversation, idTechPs, source] = idConvPs.split('_');
  return { idConversation, idTechPs, source };
}

const NOT_EDITING: WorkflowEditing = { sujet: false, synthese: { enable: false, selectedEchanges: [] } };

const REQUEST: Workflow = { etape: 'configure', message: '', editing: NOT_EDITING };

const ADDED_MESSAGE: Workflow = {
  message: '',
  importance: 'Normale',
  mentions: [],
  editing: { sujet: false, synthese: { enable: false, selectedEchanges: [], modeFinalisationMervil: false } },
};

const getDefaults = (toPatientFolder: boolean): Record<WorkflowType, Workflow> => ({
  'create-conversation': {
    destinataires: [],
    share: { toPatientFolder },
    objet: '',
    message: '',
    importance: 'Normale',
    existingConvs: [],
  },
  'create-mss': { destinataires: [], objet: '', message: '' },
  'create-mss-patient': { ins: '', objet: '', message: '' },
  'create-courrier-ps': {
    destinataires: [],
    share: { toPsSoftware: false, sendToQsl: false, toPatientFolder },
  },
  'create-teleexpertise': { ...REQUEST, facturation: { ins: '' } },
  'create-demande-appui': REQUEST,
  'edit-conversation': ADDED_MESSAGE,
  'edit-teleexpertise': { ...ADDED_MESSAGE, formulaire: {} },
  'edit-demande-appui': { ...ADDED_MESSAGE, formulaire: {} },
});

/** Makes the record of a new message. */
export function beginWorkflow(start: WorkflowStart, idTechPsConnecte: Id | null, toPatientFolder: boolean): Workflow {
  const auteur = isCreateWorkflow(start.type) ? idTechPsConnecte : parseIdConvPs(start.idConvPs ?? '').idTechPs;
  const preset = { ...getDefaults(toPatientFolder)[start.type], ...start };
  const { ins, message, objet, patient } = preset;
  const destinataires = preset.destinataires && withoutDoubles(preset.destinataires, start.type);
  return {
    auteur: auteur ?? undefined,
    valide: false,
    documents: [],
    debut: { destinataires, ins, message, objet, patient },
    ...preset,
    ...(destinataires && { destinataires }),
  };
}

/** Whether the author has typed, chosen or attached something. */
function isEntered({ debut, destinataires, documents, expert, facturation, ins, message, objet, patient }: Workflow) {
  // The name of the chosen patient becomes the subject, and so does a fixed text once a file is attached.
  const hasSubject = ![debut?.objet, patient?.libelle, FILE_SUBJECT].includes(objet);
  const isTyped = hasSubject || ins !== debut?.ins || message !== debut?.message || Boolean(facturation?.ins);
  const isChosen = Boolean(expert) || !isEqualData([destinataires, patient], [debut?.destinataires, debut?.patient]);
  // The documents of a forwarded message were attached by the app.
  return isTyped || isChosen || Boolean(documents?.some(({ origine }) => origine && 'file' in origine));
}

/**
 * Whether "Retour" would throw away what the author has entered. A message on its way goes on, and one that couldn't be
 * sent is offered again.
 */
export const isUnsaved = (workflow: Workflow): boolean => !workflow.sendStatus && isEntered(workflow);

/** Whether another message in its place would throw away what the author has entered, or one that couldn't be sent. */
export const isBegun = (workflow: Workflow): boolean => workflow.sendStatus === 'rejected' || isUnsaved(workflow);

/** Whether an existing conversation, which has the chosen people and patient, would in its place throw away the rest. */
export const isBegunApartFromChoice = ({ debut, ...workflow }: Workflow): boolean =>
  isBegun({ ...workflow, debut: { ...debut, destinataires: workflow.destinataires, patient: workflow.patient } });

/** Whether the user is busy with a message: he has begun it, or waits until it is sent. */
export const isUnderWay = (workflow: Workflow): boolean => workflow.sendStatus === 'pending' || isBegun(workflow);
