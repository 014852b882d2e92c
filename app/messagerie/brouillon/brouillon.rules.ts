import type { Brouillon } from './brouillon.types';

/** A photo being prepared sets the same state as a sending. */
export const isLeaving = ({ envoiEnCours, docIsFetching }: Brouillon): boolean =>
  envoiEnCours === 'en cours' && !docIsFetching;
