import type { WorkflowType } from '@/core/workflowTypes';
import type { TypeDemande } from '../entry/DemanderExpertiseEquipeRessource';
import type { PsSuggestion } from '../lists/listes.rules';
import type { PsToLabel } from '../nomenclature/generateLabelForPS';
import type { PsIdentifie } from '../presence/presence.rules';

/** A recipient as his host keeps him. */
export interface ChosenPs extends PsIdentifie, PsToLabel {
  email?: string | null;
  /** Takes part already, and can't be taken away. */
  forceSelected?: boolean;
}

/** The picker owns no recipients: the screen that hosts it has them, and says what choosing does. */
export interface PickerHost<Chosen extends ChosenPs> {
  /** The message being created; none when members are added to a conversation. */
  workflowCurrentName?: WorkflowType;
  /** The recipients, or the expert of a request. */
  selectedPS: readonly Chosen[];
  /** Offers the patient's care actors. */
  isPatientSelected: boolean;
  isCreation: boolean;
  addDestinataire: (ps: PsSuggestion) => void;
  /** Gets a record of `selectedPS`. */
  removeDestinataire: (ps: Chosen) => void;
  /** The request button of an expert's or a team's panel. */
  onDemande?: (type: TypeDemande, ps: PsSuggestion) => void;
}

export type TabKey = 'listeFavoris' | 'listeRecents' | 'listeActeurs' | 'listeSearch';
