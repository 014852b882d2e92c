import type { Boite } from '@/core/conversationTypes';
import { getParent } from '../boites/boites';

/** What narrows the box that the header names: a search, or the box around a sub-box. */
export const getContext = (boite: Boite): string =>
  boite.options?.recherche ? `Recherche : ${boite.options.recherche}` : (getParent(boite)?.libelle ?? '');

/** The counters are those of whole boxes. */
export const getNbNonLus = (boite: Boite, nbConvNonLus: Record<string, number>): number =>
  getContext(boite) ? 0 : (nbConvNonLus[boite.menu ?? ''] ?? 0);
