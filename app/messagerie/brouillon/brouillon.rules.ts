import type { Brouillon } from './brouillon.types';

export const NOT_SENT = "Erreur lors de l'envoi du message. Veuillez réessayer.";

/** A photo being prepared sets the same state as a sending. */
export const isLeaving = ({ envoiEnCours, docIsFetching }: Brouillon): boolean =>
  envoiEnCours === 'en cours' && !docIsFetching;
