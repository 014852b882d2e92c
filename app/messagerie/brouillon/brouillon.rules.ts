import type { Brouillon } from './brouillon.types';

export const NOT_SENT = "Erreur lors de l'envoi du message. Veuillez réessayer.";

/** Whether the message is being sent. `envoiEnCours` alone isn't enough: it is also set while a photo is prepared. */
export const isLeaving = ({ envoiEnCours, docIsFetching }: Brouillon): boolean =>
  envoiEnCours === 'en cours' && !docIsFetching;
