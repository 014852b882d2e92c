import type { ConversationDetail } from '@/api/conversation.types';
import type { PreferenceSollicitation } from '@/api/v1/SollicitationClient.types';
import { type Id, isSameId } from '@/core/ids';
import { findParticipant, type Membre } from '../conversation/people';

const DISABLED = 'La fonctionnalité de chat a été désactivée pour cet expert';
const LATER = "La fonctionnalité Conversation sera activée après l'enregistrement du formulaire";
const ALONE =
  'Il n’y a plus d’autre destinataire dans cette conversation. Veuillez en ajouter un pour que vos messages soient reçus.';

/** The form of a request: the one that it names, otherwise the first one that came with a message. */
export function findIdFormulaire({ donneesSollicitation, listeEchanges }: ConversationDetail): Id | undefined {
  const getId = ({ formulaires }: (typeof listeEchanges)[number]) => formulaires?.[0]?.idInstanceFormulaire;
  const carrier = listeEchanges.find(getId);
  return donneesSollicitation?.idFormulaire || (carrier && getId(carrier));
}

/** Whether the user can close the tele-expertise: only its expert can, and only while it is open. */
export const canFinalise = ({ type, donneesSollicitation, idTechPsDelegant }: ConversationDetail): boolean =>
  type === 'TeleExpertise' &&
  donneesSollicitation?.etatSollicitation === 'EnCours' &&
  isSameId(donneesSollicitation.idTechPsReceveur, idTechPsDelegant);

/** The switches of the edition and of the server. */
export interface BasSwitches {
  /** Whether requests use the patient forms of the coordination module. */
  isCoordination: boolean;
  isTeleExpertise: boolean;
  isFormulaireAvailable: boolean;
  isStatut: boolean;
}

/** The state of the expert's embedded form. */
export interface BasFormulaire {
  preferencesExpert: PreferenceSollicitation | null;
  isSollicitationWithForm: boolean;
  showFormulaireSollicitation: boolean;
  idDocumentFomulairePellow: Id | null;
}

export interface Bas {
  hasBanner?: boolean;
  /** The patient form of the request, which opens in the patient area. */
  idFormulaire?: Id;
  hasEmbeddedForm?: boolean;
  /** What the button "Finaliser l'expertise" opens. With "waiting" it can't be pressed yet. */
  finalisation?: 'synthese' | 'billing' | 'waiting';
  /** The last line holds the composer, a loader or a notice, or is missing. */
  hasComposer?: boolean;
  isWaiting?: boolean;
  /** With a composer, it stands above it. */
  notice?: string;
}

/** The composer; with a warning once all others have left, as nobody would get what is written. */
const getComposer = ({ listeDestinataires }: ConversationDetail): Bas => ({
  hasComposer: true,
  notice: listeDestinataires?.length === 1 ? ALONE : undefined,
});

function getLastLine(open: ConversationDetail, form: BasFormulaire, hasForm: boolean): Bas {
  const { donneesSollicitation } = open;
  const terms = donneesSollicitation ?? form.preferencesExpert;
  if (!terms && form.isSollicitationWithForm) return { isWaiting: true };
  if (!hasForm) return getComposer(open);
  if (!terms?.modeChatActif) return { notice: DISABLED };
  return donneesSollicitation?.etatSollicitation === 'Initialisee' ? { notice: LATER } : getComposer(open);
}

/** Which parts stand below a thread. */
export function getBas(open: ConversationDetail, form: BasFormulaire, switches: BasSwitches): Bas {
  const isParticipant = findParticipant(open) !== undefined;
  const isExpert = switches.isTeleExpertise && canFinalise(open);

  // With patient forms, the form is separate from the chat: closing the request doesn't depend on it.
  if (switches.isCoordination) {
    const idFormulaire = findIdFormulaire(open);
    const hasComposer = isParticipant && !(open.fictive && idFormulaire);
    const finalisation = isExpert ? 'synthese' : undefined;
    return { hasBanner: true, idFormulaire, finalisation, ...(hasComposer ? getComposer(open) : { hasComposer }) };
  }
  if (!isParticipant) return {};

  const hasForm = switches.isFormulaireAvailable && form.isSollicitationWithForm;
  const isRequest = open.type === 'TeleExpertise' || open.type === 'DemandeAppui';
  const hasEmbeddedForm = hasForm && isRequest && !form.showFormulaireSollicitation;
  const membres: Membre[] = open.listeDestinataires ?? [];
  const hasPresence = !switches.isStatut || membres.some(({ statut }) => statut !== undefined);
  // The request can be closed only once the form's document is known, because it is sent along.
  const isReady = hasPresence && (!hasEmbeddedForm || form.idDocumentFomulairePellow !== null);
  const finalisation = isReady ? 'billing' : 'waiting';
  return {
    hasBanner: true,
    hasEmbeddedForm,
    finalisation: isExpert && !form.showFormulaireSollicitation ? finalisation : undefined,
    ...getLastLine(open, form, hasForm),
  };
}
