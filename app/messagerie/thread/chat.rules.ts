import type { ConversationDetail, DonneesSollicitation } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';

const DISABLED = 'La fonctionnalité de chat a été désactivée pour cet expert';
const LATER = "La fonctionnalité Conversation sera activée après l'enregistrement du formulaire";

/** Why nobody can write in a request that has a form; nothing where one can. */
export function getClosedNotice(request: DonneesSollicitation | null | undefined): string | null {
  if (!request?.idFormulaire) return null;
  if (!request.modeChatActif) return DISABLED;
  return request.etatSollicitation === 'Initialisee' ? LATER : null;
}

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
