import type { DonneesSollicitation } from '../../../api/conversation.types';

const DISABLED = 'La fonctionnalité de chat a été désactivée pour cet expert';
const LATER = "La fonctionnalité Conversation sera activée après l'enregistrement du formulaire";

/** Why nobody can write in a request that has a form; nothing where one can. */
export function getClosedNotice(request: DonneesSollicitation | null | undefined): string | null {
  if (!request?.idFormulaire) return null;
  if (!request.modeChatActif) return DISABLED;
  return request.etatSollicitation === 'Initialisee' ? LATER : null;
}
