import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import type { Brouillon } from './brouillon.types';
import { isLocalConversation } from './documentTravail.rules';

export const NOT_SENT = "Erreur lors de l'envoi du message. Veuillez réessayer.";
export const PERHAPS_SENT = 'Le serveur n’a pas répondu. Votre message est peut-être déjà envoyé.';

/** Whether the message is being sent. `envoiEnCours` alone isn't enough: it is also set while a photo is prepared. */
export const isLeaving = ({ envoiEnCours, docIsFetching }: Brouillon): boolean =>
  envoiEnCours === 'en cours' && !docIsFetching;

/** Whether the message contains something that the user would lose: a text, a file or a quote. */
export const isBegun = ({ commentaire, fichiersTravail, docIsFetching, repondreAEchange }: Brouillon): boolean =>
  Boolean(commentaire.trim() || fichiersTravail.length || docIsFetching || repondreAEchange);

/**
 * What a message says and holds, as a text that can be compared. An answer stays the same when people join or leave its
 * conversation.
 */
export function describeContenu(brouillon: Brouillon): string {
  const { commentaire, importance, mentions, repondreAEchange, estPartage, estCopie } = brouillon;
  const chosen = isLocalConversation(brouillon.idConversation) ? brouillon.destinataires : [];
  const destinataires = chosen.map((one) => String(getIdTechPs(one) ?? one.adresseMSS)).sort();
  const fichiers = brouillon.fichiersTravail.map((one) => [one.Id, one.NomFichierTravail, one.IdTypePiece]);
  const answered = repondreAEchange && [repondreAEchange.idEchange, repondreAEchange.isDeleted];
  return JSON.stringify([commentaire, importance, mentions, answered, estPartage, estCopie, destinataires, fichiers]);
}
