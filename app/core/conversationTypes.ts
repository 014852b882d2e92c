import { client } from './config/appConfig';
import {
  _isCourrier,
  _isDemandeAppui,
  _isDGSUrgent,
  _isDisplayPreferenceRDV,
  _isDisplayPreferenceResultat,
  _isMSS,
  _isMSSMessages,
  _isMSSPatient,
  _isTeleExpertise,
  titleSollicitation,
} from './config/featureSwitchboard';
import type { EditionCode } from './config/types';
import type { Id } from './ids';
import {
  ENVOI_DOCUMENT,
  EQUIPE_RESSOURCE,
  NOUVEAU_MSS,
  NOUVEAU_MSS_PATIENT,
  NOUVELLE_CONVERSATION,
  TELE_EXPERTISE,
  type WorkflowType,
} from './workflowTypes';

export const enumTypeConv = {
  Conversation: 'Conversation',
  Resultat: 'Resultat',
  RendezVous: 'RendezVous',
  Courrier: 'Courrier',
  MSS: 'MSS',
  EchangePatient: 'EchangePatient',
  MSSPatient: 'MSSPatient',
  CourrierPatient: 'CourrierPatient',
  DGSUrgent: 'DGS',
  Brouillon: 'Brouillon',
  TeleExpertise: 'TeleExpertise',
  DemandeAppui: 'DemandeAppui',
} as const;
export type TypeConv = (typeof enumTypeConv)[keyof typeof enumTypeConv];

export const enumTypeMessagerie = {
  tchat: 'Tchat',
  toTchat: 'MailToTchat',
  mail: 'Mail',
  toMail: 'TchatToMail',
  inconnu: 'Inconnu',
} as const;
export type TypeMessagerie = (typeof enumTypeMessagerie)[keyof typeof enumTypeMessagerie];

/** What a professional may see of a patient: the record, a part of it after having taken part, or nothing. */
export const enumNiveauHabilitation = {
  Habilite: 'Habilite',
  Intervenant: 'Intervenant',
  Autre: 'Autre',
} as const;

/** The filter of a box: a field that is null or absent filters nothing. */
export interface BoiteOptions {
  estArchivee?: boolean | null;
  estNonLue?: boolean | null;
  recherche?: string | null;
  type?: TypeConv | null;
  estFavoris?: boolean | null;
  aTraiter?: boolean | null;
  recuOnly?: boolean | null;
  envoyeOnly?: boolean | null;
  ippr?: Id | null;
}

/** A box of the side menu. */
export interface Boite {
  /** Identifies the selected box, and names its icon. */
  name: string;
  /** Key of its unread counter: the `libelle` of a `BoiteCompteur`. */
  menu?: string;
  libelle?: string;
  options?: BoiteOptions;
  height?: number;
  sousBoites?: Boite[];
  sousBoitesOpened?: boolean;
}

/** A box with the types that it lists, and whose unread conversations it counts. */
export interface BoiteCompteur {
  libelle: string;
  types: TypeConv[];
}

const GENERAL_BOXES = ['BoiteReception', 'nonLus', 'tous', 'favoris', 'aTraiter'];

/** The types that the box of one type lists. That of exchanges with patients lists three. */
export const getTypesOfBoite = (type: TypeConv): TypeConv[] =>
  type === 'EchangePatient' ? ['EchangePatient', 'MSSPatient', 'CourrierPatient'] : [type];

/** The boxes under the current switches. */
export function getDisplayedBoite(): BoiteCompteur[] {
  const shown: [TypeConv, boolean][] = [
    ['Conversation', true],
    ['Courrier', _isCourrier()],
    ['MSS', _isMSS() || _isMSSMessages()],
    ['EchangePatient', _isMSSPatient()],
    ['TeleExpertise', _isTeleExpertise()],
    ['DemandeAppui', _isDemandeAppui()],
    ['Resultat', _isDisplayPreferenceResultat()],
    ['RendezVous', _isDisplayPreferenceRDV()],
    ['DGS', _isDGSUrgent()],
  ];
  const boites = shown
    .filter(([, isShown]) => isShown)
    .map(([libelle]): BoiteCompteur => ({ libelle, types: getTypesOfBoite(libelle) }));
  // Letters to patients stand in the patients' own box only.
  const types = boites.flatMap((boite) => boite.types).filter((type) => type !== 'CourrierPatient');
  return [...GENERAL_BOXES.map((libelle) => ({ libelle, types })), ...boites];
}

const TRANSPORTS: Partial<Record<string, TypeMessagerie>> = {
  Conversation: 'Tchat',
  EchangePatient: 'Tchat',
  TeleExpertise: 'Tchat',
  DemandeAppui: 'Tchat',
  Resultat: 'Mail',
  RendezVous: 'Mail',
  Courrier: 'Mail',
  MSS: 'Mail',
  MSSPatient: 'Mail',
  CourrierPatient: 'Mail',
  DGS: 'Mail',
  Brouillon: 'Mail',
} satisfies Record<TypeConv, TypeMessagerie>;

const CREATIONS: Partial<Record<string, { title: string; type: TypeConv }>> = {
  [NOUVELLE_CONVERSATION]: { title: 'Nouvelle conversation', type: 'Conversation' },
  [TELE_EXPERTISE]: { title: 'Nouvelle téléexpertise', type: 'TeleExpertise' },
  [EQUIPE_RESSOURCE]: { title: titleSollicitation, type: 'DemandeAppui' },
  [ENVOI_DOCUMENT]: { title: 'Nouvel envoi de document', type: 'Courrier' },
  [NOUVEAU_MSS]: { title: 'Nouveau mail sécurisé', type: 'MSS' },
  [NOUVEAU_MSS_PATIENT]: { title: 'Nouvel échange avec un usager', type: 'MSSPatient' },
};

export const getTitleFromWorkflow = (workflowType: string): string =>
  CREATIONS[workflowType]?.title ?? 'Nouvelle conversation';

export const getTypeByWorkflow = (workflowType: string): TypeConv => CREATIONS[workflowType]?.type ?? 'Conversation';

export const getTypeMessagerieByTypeConv = (type: string): TypeMessagerie => TRANSPORTS[type] ?? 'Inconnu';

/** The transport of a new conversation. Workflows that add a message have none here: they follow their conversation. */
export const getTypeMessagerieByWorkflow = (workflowType: string): TypeMessagerie =>
  getTypeMessagerieByTypeConv(CREATIONS[workflowType]?.type ?? '');

const EDITIONS: string[] = ['edit-conversation', 'edit-teleexpertise', 'edit-demande-appui'] satisfies WorkflowType[];

/** The transport to name to the server when a working document is deleted. */
export const getTypeMessagerieFromWorkflowType = (workflowType: string): TypeMessagerie =>
  EDITIONS.includes(workflowType) || getTypeMessagerieByWorkflow(workflowType) === 'Tchat' ? 'Tchat' : 'Mail';

export const getTypeMessagerieFromSource = (source: string | null | undefined): TypeMessagerie =>
  source === 'Chat' ? 'Tchat' : 'Mail';

/** The older service writes `Id` with a capital and names the transport itself. */
type ConversationSource = { Id: Id; source: TypeMessagerie } | { type: string; idConversation: Id };

export function getTypeMessagerieFromConversation(conversation: ConversationSource): TypeMessagerie {
  if ('Id' in conversation) return conversation.source;
  const { type, idConversation } = conversation;
  const transport = type === enumTypeConv.Brouillon ? undefined : TRANSPORTS[type];
  if (!transport) throw new Error(`Le type ${type} est inconnu pour la conversation ${idConversation}`);
  return transport;
}

// Pictures by their path below `app/images`: of a read row, then of an unread one.
const ICONS = {
  EchangePatient: ['menu/iconUserMessage.png', 'boiteReception/iconUserMessage.png'],
  CourrierPatient: ['menu/iconUserMessage.png', 'boiteReception/iconUserMessage.png'],
  Courrier: ['menu/iconPjMessage.png', 'boiteReception/iconPjMessage.png'],
  TeleExpertise: ['menu/iconTeleExpertise.png', 'boiteReception/iconTeleExpertise.png'],
  DemandeAppui: ['menu/iconDemandeAppui.png', 'boiteReception/iconDemandeAppui.png'],
  RendezVous: ['menu/iconEvenement.png', 'boiteReception/iconEvenementMessage.png'],
  Resultat: ['menu/iconResultats.png', 'boiteReception/iconResultatMessage.png'],
  MSS: ['menu/atIcon.png', 'boiteReception/atIcon.png'],
  MSSPatient: ['menu/atIcon.png', 'boiteReception/atIcon.png'],
  DGS: ['menu/iconDGSUrgent.png', 'boiteReception/iconDGSUrgent.png'],
} as const;
const OTHER_ICONS = ['menu/iconConversation.png', 'boiteReception/iconConversationMessage.png'] as const;
const FOLDER_ICONS = ['boiteReception/icon-ZERV-lue.png', 'boiteReception/icon-ZERV-non-lue.png'] as const;

export type IconTypeConv = ((typeof ICONS)[keyof typeof ICONS] | typeof OTHER_ICONS | typeof FOLDER_ICONS)[number];

interface InboxRow {
  type: string;
  estLue?: boolean | null;
  patientIppr?: Id | null;
}

/** The name of the row's picture; `isFolder` says whether letters and talks about a patient show his folder. */
export function _chooseIconTypeConv(row: InboxRow, isFolder: () => boolean): IconTypeConv {
  const ofType = (ICONS as Partial<Record<string, readonly [IconTypeConv, IconTypeConv]>>)[row.type];
  const showsFolder = isFolder() && Boolean(row.patientIppr) && (!ofType || row.type === enumTypeConv.Courrier);
  const [read, unread] = showsFolder ? FOLDER_ICONS : (ofType ?? OTHER_ICONS);
  return row.estLue ? read : unread;
}

/** The edition's logo, by its path below `app/images`. */
export const logoToDisplay: `${Lowercase<EditionCode>}/logo.png` = `${client.toLowerCase() as Lowercase<EditionCode>}/logo.png`;

/** A conversation opened on a search result also loads the page before when it has fewer messages than this. */
export const maxEchangeDisplay = () => 20;
