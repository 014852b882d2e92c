import { COLORS } from '@/core/config/colors';
import { filtreEquipeRessource } from '@/core/config/featureSwitchboard';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { MaterialGlyphName } from '@/ui/icons/MaterialGlyph';

/** A choice of whom to search for. `value` is the server's code. */
export interface FiltreRecherche {
  libelle: string;
  value: 'None' | 'PP' | 'UO' | 'EX' | 'ER';
  image: string;
  iconeMaterial?: MaterialGlyphName;
  iconeFont?: GlyphName;
  colorBackgroundIcone: string;
}

export const FILTRES_VALUES = {
  FILTRE_TOUS: {
    libelle: 'Tout le monde',
    value: 'None',
    image: 'icon-ajout-destinataire',
    iconeMaterial: 'people',
    colorBackgroundIcone: '#c5c5c5',
  },
  FILTRE_PP: {
    libelle: 'Professionnels seulement',
    value: 'PP',
    image: 'icon-user',
    iconeMaterial: 'person',
    colorBackgroundIcone: '#df6c4c',
  },
  FILTRE_SERVICE: {
    libelle: 'Comptes de service seulement',
    value: 'UO',
    image: 'icon-user',
    iconeFont: 'briefcase-medical',
    colorBackgroundIcone: '#000000',
  },
  FILTRE_EXPERT: {
    libelle: 'Experts déclarés seulement',
    value: 'EX',
    image: 'demande-expertise',
    iconeMaterial: 'help',
    colorBackgroundIcone: COLORS.SOLLICITATION_COLOR,
  },
  FILTRE_EQUIPE_RESSOURCE: {
    libelle: `${filtreEquipeRessource} seulement`,
    value: 'ER',
    image: 'iconEquipeRessource',
    iconeMaterial: 'group-work',
    colorBackgroundIcone: COLORS.SOLLICITATION_COLOR,
  },
} as const satisfies Record<string, FiltreRecherche>;

/** Whether a search by place was widened: no, because it found nobody, or because it found too few. */
export const ELARGISSEMENT_RECHERCHE_WHERE = { AUCUN: 0, VIDE: 1, INSUFFISANT: 2 } as const;

/** The presence of a professional, as others see it. */
export const STATUT_CONNECTION = {
  STATUT_USER_INACTIF: 0,
  STATUT_ABSENT: 1,
  STATUT_EN_LIGNE: 2,
  STATUT_USER_ACTIF_Kalyra: 3,
  STATUT_USER_ACTIF_MSSante: 4,
  STATUT_IGNORE: 5,
} as const;
export type StatutConnection = (typeof STATUT_CONNECTION)[keyof typeof STATUT_CONNECTION];

/** The states of a message that is being sent. */
export const SENDING_MESSAGE_STATE = {
  INIT: "pas d'envoi",
  ENCOURS: 'en cours',
  ENVOYE: 'envoye',
  ECHEC: 'echec',
} as const;

/** What a delegation covers: patient records, or messaging. */
export const DelegationDomain = { DOSSIER: 0, DISCUSSION: 1 } as const;
export const DelegationState = { ENABLED: 0, DISABLED: 1, IN_PROGRESS: 2 } as const;

export const WORKLIST_MODE = {
  VIEW_PS_WORKLIST: 'VIEW_PS_WORKLIST',
  VIEW_PATIENT_WORKLIST: 'VIEW_PATIENT_WORKLIST',
  ADD_PATIENT_TO_WORKLIST: 'ADD_PATIENT_TO_WORKLIST',
} as const;
