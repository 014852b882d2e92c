import type { EditionCode } from '@/core/config/types';
import { COLLEGUES, type Compte, COMPTES } from '../region/seed/accounts';

/** The particular features of each edition, in the order in which to try them. */
export const OFFERS: Record<EditionCode, string> = {
  KESTRAL: 'Discussions avec mentions et citations, courriers, MSSanté et dossiers des patients.',
  MIRVO: 'Discussions, MSSanté et dossiers des patients, avec les habilitations par module.',
  DANTEL: 'Discussions, MSSanté et dossiers des patients, avec la téléexpertise.',
  ZOLVA: 'Discussions, MSSanté et dossiers des patients, avec la recherche étendue des patients.',
  VORNE: 'Portail et messagerie : courriers, téléexpertise et demandes d’appui ; sans dossiers des patients.',
};

export const EDITIONS = Object.keys(OFFERS) as EditionCode[];

export interface Owner {
  /** The number of the owner's phone. */
  number: number;
  edition: EditionCode;
  compte: Compte;
  isColleague: boolean;
}

/**
 * Two phones for each edition: one for the doctor, who has unread messages, and one for the colleague who wrote them.
 */
export const OWNERS: Owner[] = EDITIONS.flatMap((edition, index) => [
  { number: 2 * index + 1, edition, compte: COMPTES[edition].medecin, isColleague: false },
  { number: 2 * index + 2, edition, compte: COLLEGUES[edition], isColleague: true },
]);

export const nameOf = ({ titre, prenom, nom }: Compte) => `${titre} ${prenom} ${nom}`.trim();

/** Describes what follows the password when a phone is opened for the first time. */
export const describePairing = (edition: EditionCode, region: string) =>
  edition === 'VORNE'
    ? `Un code à usage unique suit le mot de passe : lisez-le sur <a href="${region}/#envois" target="region">la page de la région</a>.`
    : 'Après le mot de passe, choisissez un code secret de quatre chiffres.';
