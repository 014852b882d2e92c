import type { Id } from '@/core/ids';
import type { TypeSollicitation } from '../v2/WorkflowClient.types';

/** An expert answers a tele-expertise, a resource team a support request. */
export type TypeUtilisateurSollicitation = 'Expert' | 'EquipeRessource';

export interface PreferenceSollicitation {
  idTechPsExpert: Id;
  typeUtilisateurSollicitation: TypeUtilisateurSollicitation;
  modeChatActif?: boolean;
  /** Address template of the expert's own tool. */
  urlOutil?: string | null;
  /** Set when the request goes through the expert's form. */
  idTypeFormulaire?: Id | null;
  /** Present: a patient can be chosen; true: one must be. */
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
  idTechPsIdentifie: Id;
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
  idTechPsIdentifie: Id;
  /** The label of the chosen billing level. */
  cotation: string;
  requerant: PartieFacturee;
  expert: PartieFacturee;
}

export interface ConfigurationPreferencesSollicitation {
  /** Addresses of information pages. */
  linksPreferencesSollicitation: { FinalisationTeleexpertise?: string };
}
