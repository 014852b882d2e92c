import type { ConversationDetail } from '@/api/conversation.types';
import type { PreferenceSollicitation } from '@/api/first/SollicitationClient.types';
import { type Id, isSameId } from '@/core/ids';
import { findParticipant, type Membre } from '../conversation/people';

const DISABLED = 'La fonctionnalité de chat a été désactivée pour cet expert';
const LATER = "La fonctionnalité Conversation sera activée après l'enregistrement du formulaire";

/** The form of a request: the one that it names, else the first one that came with a message. */
export function findIdFormulaire({ donneesSollicitation, listeEchanges }: ConversationDetail): Id | undefined {
  const getId = ({ formulaires }: (typeof listeEchanges)[number]) => formulaires?.[0]?.idInstanceFormulaire;
  const carrier = listeEchanges.find(getId);
  return donneesSollicitation?.idFormulaire || (carrier && getId(carrier));
}

/** Only its expert closes a tele-expertise, and only while it runs. */
export const canFinalise = ({ type, donneesSollicitation, idTechPsDelegant }: ConversationDetail): boolean =>
  type === 'TeleExpertise' &&
  donneesSollicitation?.etatSollicitation === 'EnCours' &&
  isSameId(donneesSollicitation.idTechPsReceveur, idTechPsDelegant);

/** What the edition and the server have switched on. */
export interface BasSwitches {
  /** Requests go with the patient forms of the coordination module. */
  isCoordination: boolean;
  isTeleExpertise: boolean;
  isFormulaireAvailable: boolean;
  isStatut: boolean;
}

/** The expert's embedded form. */
export interface BasFormulaire {
  preferencesExpert: PreferenceSollicitation | null;
  isSollicitationWithForm: boolean;
  showFormulaireSollicitation: boolean;
  idDocumentFomulairePellow: Id | null;
}

export interface Bas {
  hasBanner?: boolean;
  /** Of a patient form, which opens in the patient area. */
  idFormulaire?: Id;
  hasEmbeddedForm?: boolean;
  /** Where "Finaliser l'expertise" leads; nowhere yet while it waits. */
  finalisation?: 'synthese' | 'billing' | 'waiting';
  /** The last line: one of these three, or nothing. */
  hasComposer?: boolean;
  isWaiting?: boolean;
  notice?: string;
}

function getLastLine({ donneesSollicitation }: ConversationDetail, form: BasFormulaire, hasForm: boolean): Bas {
  const terms = donneesSollicitation ?? form.preferencesExpert;
  if (!terms && form.isSollicitationWithForm) return { isWaiting: true };
  if (!hasForm) return { hasComposer: true };
  if (!terms?.modeChatActif) return { notice: DISABLED };
  return donneesSollicitation?.etatSollicitation === 'Initialisee' ? { notice: LATER } : { hasComposer: true };
}

/** What stands under a thread. */
export function getBas(open: ConversationDetail, form: BasFormulaire, switches: BasSwitches): Bas {
  const isParticipant = findParticipant(open) !== undefined;
  const isExpert = switches.isTeleExpertise && canFinalise(open);

  // A patient form stands beside the chat and closes nothing.
  if (switches.isCoordination) {
    const idFormulaire = findIdFormulaire(open);
    const hasComposer = isParticipant && !(open.fictive && idFormulaire);
    return { hasBanner: true, idFormulaire, finalisation: isExpert ? 'synthese' : undefined, hasComposer };
  }
  if (!isParticipant) return {};

  const hasForm = switches.isFormulaireAvailable && form.isSollicitationWithForm;
  const isRequest = open.type === 'TeleExpertise' || open.type === 'DemandeAppui';
  const hasEmbeddedForm = hasForm && isRequest && !form.showFormulaireSollicitation;
  const membres: Membre[] = open.listeDestinataires ?? [];
  const hasPresence = !switches.isStatut || membres.some(({ statut }) => statut !== undefined);
  // The form's document is part of what a closing hands over.
  const isReady = hasPresence && (!hasEmbeddedForm || form.idDocumentFomulairePellow !== null);
  const finalisation = isReady ? 'billing' : 'waiting';
  return {
    hasBanner: true,
    hasEmbeddedForm,
    finalisation: isExpert && !form.showFormulaireSollicitation ? finalisation : undefined,
    ...getLastLine(open, form, hasForm),
  };
}
