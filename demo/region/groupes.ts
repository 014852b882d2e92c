import type { Region } from './region';
import { COLLEGUES, toLogin } from './seed/accounts';
import { CONFRERES } from './seed/confreres';
import type { Professionnel } from './seed/people';

/** A favourite group of a professional. */
export interface Groupe {
  nom: string;
  description?: string;
  /** Persons and services. */
  membres: string[];
}

export const GROUPES = { ordinaire: 'Tournée du matin', vide: 'Groupe à constituer' };

/** Everybody begins with an ordinary group and an empty one. */
export function groupesOf({ people, state }: Region, { idTechPs, edition }: Professionnel): Groupe[] {
  let groupes = state.groupesFavoris.get(idTechPs);
  if (!groupes) {
    const known = [COLLEGUES[edition], CONFRERES.troisLieux, CONFRERES.sansPapier];
    const membres = known.flatMap(({ prenom, nom }) => people.findLogin(edition, toLogin(prenom, nom))?.idTechPs ?? []);
    groupes = [
      { nom: GROUPES.ordinaire, description: 'Visites à domicile', membres: membres.filter((id) => id !== idTechPs) },
      { nom: GROUPES.vide, membres: [] },
    ];
    state.groupesFavoris.set(idTechPs, groupes);
  }
  return groupes;
}
