import type { WorkflowType } from '@/core/workflowTypes';
import type { TypeDemande } from '../entry/DemanderExpertiseEquipeRessource';
import type { PsSuggestion } from '../lists/listes.rules';
import type { PsToLabel } from '../nomenclature/generateLabelForPS';
import type { PsIdentifie } from '../presence/presence.rules';

/** A recipient, as the screen around the picker stores him. */
export interface ChosenPs extends PsIdentifie, PsToLabel {
  adresseMSS?: string | null;
  email?: string | null;
  /** Whether he already takes part in the conversation, and can't be removed. */
  forceSelected?: boolean;
}

/**
 * What the picker needs of the screen around it: that screen holds the recipients, and decides what choosing one does.
 */
export interface PickerHost<Chosen extends ChosenPs> {
  /** The type of message being created; missing when members are added to a conversation. */
  workflowCurrentName?: WorkflowType;
  /** The chosen recipients, or the expert of a request. */
  selectedPS: readonly Chosen[];
  /** Whether to offer the care actors of a patient. */
  isPatientSelected: boolean;
  isCreation: boolean;
  addDestinataire: (ps: PsSuggestion) => void;
  /** Called with an entry of `selectedPS`. */
  removeDestinataire: (ps: Chosen) => void;
  /** Called by the request button in the panel of an expert or a team. */
  onDemande?: (type: TypeDemande, ps: PsSuggestion) => void;
}

export type TabKey = 'listeFavoris' | 'listeRecents' | 'listeActeurs' | 'listeSearch';
