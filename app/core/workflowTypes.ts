/** What is being written: a new exchange, or a message added to an existing one. */
export type WorkflowType =
  | 'create-conversation'
  | 'create-courrier-ps'
  | 'create-mss'
  | 'create-mss-patient'
  | 'create-teleexpertise'
  | 'create-demande-appui'
  | 'edit-conversation'
  | 'edit-teleexpertise'
  | 'edit-demande-appui';

export const NOUVELLE_CONVERSATION = 'create-conversation';
export const ENVOI_DOCUMENT = 'create-courrier-ps';
export const TRANSFERT_DOCUMENT = 'create-courrier-ps';
export const TRANSFERT_DOCUMENT_PATIENT = 'create-courrier-ps';
export const NOUVEAU_MSS = 'create-mss';
export const NOUVEAU_MSS_PATIENT = 'create-mss-patient';
export const TELE_EXPERTISE = 'create-teleexpertise';
export const FORMULAIRE_TLE = 'create-teleexpertise';
export const EQUIPE_RESSOURCE = 'create-demande-appui';
export const FORMULAIRE_DA = 'create-demande-appui';

/** A request to one expert or one resource team, rather than a message to recipients. */
export const isSollicitation = (type: string | undefined): boolean =>
  type === TELE_EXPERTISE || type === EQUIPE_RESSOURCE;
