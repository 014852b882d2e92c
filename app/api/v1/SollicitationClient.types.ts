import type { AccountId, Id } from '@/core/ids';
import type { TypeSollicitation } from '../v2/WorkflowClient.types';

/** Who answers a request: an expert for a tele-expertise, a resource team for a support request. */
export type TypeUtilisateurSollicitation = 'Expert' | 'EquipeRessource';

export interface PreferenceSollicitation {
  idTechPsExpert: Id;
  typeUtilisateurSollicitation: TypeUtilisateurSollicitation;
  modeChatActif?: boolean;
  /** The address of the expert's own tool, with placeholders. */
  urlOutil?: string | null;
  /** Set when the request is made through a form of the expert. */
  idTypeFormulaire?: Id | null;
  /** True when a patient must be chosen, false when one may be; absent when none can be. */
  centragePatient?: boolean | null;
  preferencesFacturationExpert?: {
    nir?: 'Invisibles' | 'Obligatoires' | 'Optionnelles';
    numeroDemandeurRequis?: boolean;
  } | null;
  numeroFacturation?: string | null;
  prerequis?: { echangeBullePrerequis?: string | null } | null;
}

export interface SollicitationCreation {
  idFormulaire: string | null;
  idTechPsIdentifie: AccountId;
  idTechPsReceveur: Id;
  modeChatActif: boolean;
  numeroSecuriteSocialePatient: string;
  typeSollicitation: TypeSollicitation;
}

export interface PartieFacturee {
  IdTechPs: Id;
  NumeroFacturation: string;
}

export interface FacturationTeleexpertise {
  idTechPsIdentifie: AccountId;
  /** The label of the chosen billing level. */
  cotation: string;
  requerant: PartieFacturee;
  expert: PartieFacturee;
}

export interface ConfigurationPreferencesSollicitation {
  /** Addresses of information pages. */
  linksPreferencesSollicitation: { FinalisationTeleexpertise?: string };
}
