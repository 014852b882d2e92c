import type { GlyphName } from '@/ui/icons/Glyph';
import { identitoVigilanceColor } from '../../patient/constants';
import { generatePatientIdentificationFields } from '../../patient/identity.rules';

export const SYNCHRONISATION_ANNUAIRE = 'SYNCHRONISATION_ANNUAIRE';
export const CONSULTER_DOSSIER = 'CONSULTER_DOSSIER';
export const AUTO_HABILITATION = 'AUTO_HABILITATION';
export const BRIS_DE_GLACE = 'BRIS_DE_GLACE';
export const CREATION_DOSSIER_ANNUAIRE = 'CREATION_DOSSIER_ANNUAIRE';

export type VigilanceKey = keyof typeof identitoVigilanceColor | typeof CREATION_DOSSIER_ANNUAIRE;

interface ActionVigilance {
  key: VigilanceKey;
  readonly message: string;
  backgroundColor: string;
  icon: GlyphName;
}

/**
 * Makes an action for entering a record. Its label is read at each use, because the server may
 * change the kind of search.
 */
const access = (key: typeof CONSULTER_DOSSIER | typeof AUTO_HABILITATION | typeof BRIS_DE_GLACE, icon: GlyphName) => ({
  key,
  get message() {
    return generatePatientIdentificationFields().actionsVigilance[key];
  },
  backgroundColor: identitoVigilanceColor[key],
  icon,
});

/** The possible actions on an identity that a search has found. */
export const actionsVigilance: readonly ActionVigilance[] = [
  {
    key: SYNCHRONISATION_ANNUAIRE,
    message: "Créer depuis l'annuaire",
    backgroundColor: identitoVigilanceColor.SYNCHRONISATION_ANNUAIRE,
    icon: 'file-medical',
  },
  access(CONSULTER_DOSSIER, 'eye'),
  access(AUTO_HABILITATION, 'unlock-alt'),
  access(BRIS_DE_GLACE, 'clock'),
  { key: CREATION_DOSSIER_ANNUAIRE, message: 'Créer le dossier', backgroundColor: '#3caa36', icon: 'folder-plus' },
];

export const getActionVigilanceFromKey = (key: string) => actionsVigilance.find((action) => action.key === key);

/** Questions to confirm before entering a record without belonging to its care circle. */
export const ACCESS_WARNINGS = {
  [AUTO_HABILITATION]:
    "L'accès à un dossier patient sur lequel vous n'êtes pas préalablement habilité va créer automatiquement un accès en mode 'auto-habilitation', et alerter les utilisateurs habilités sur ce dossier. Souhaitez-vous continuer ?",
  [BRIS_DE_GLACE]:
    "L'accès à un dossier patient sur lequel vous n'êtes pas préalablement habilité va créer automatiquement un accès en mode temporaire 'bris de glace', et alerter les utilisateurs habilités sur ce dossier. Souhaitez-vous continuer ?",
};
