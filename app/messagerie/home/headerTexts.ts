import type { Boite } from '@/core/conversationTypes';
import { getParent } from '../boites/boites';

/** A further line below the name of the box: the search, or the box that holds this sub-box. */
export const getContext = (boite: Boite): string =>
  boite.options?.recherche ? `Recherche : ${boite.options.recherche}` : (getParent(boite)?.libelle ?? '');

/** The unread counter of a whole box. Searches and sub-boxes have none. */
export const getNbNonLus = (boite: Boite, nbConvNonLus: Record<string, number>): number =>
  getContext(boite) ? 0 : (nbConvNonLus[boite.menu ?? ''] ?? 0);
