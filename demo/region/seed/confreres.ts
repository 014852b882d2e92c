import type { AdresseActivite } from '@/api/professionnel.types';
import type { EditionCode } from '@/core/config/types';
import { PASSWORD, toLogin, type Traits } from './accounts';
import { type Professionnel, settle } from './people';
import type { Lieu } from './places';
import { PRENOMS_FEMININS } from './words';

/** The special features of a person in the directory. Missing ones are as usual. */
export interface Fiche {
  /** Whether only the national directory knows him. */
  estNational?: boolean;
  sansMss?: boolean;
  sansPapier?: boolean;
  teleExpertiseSeule?: boolean;
  absence?: string;
  /** Further places where he works. */
  sites?: AdresseActivite[];
}

interface Confrere {
  titre: string;
  prenom: string;
  nom: string;
  profession: string;
  fiche: Fiche;
  traits?: Traits;
}

function confrere(libelle: string, profession: string, fiche: Fiche, traits?: Traits): Confrere {
  const [, titre = '', prenom, nom] = /^(?:(Dr) )?(\S+) (\S+)$/.exec(libelle) ?? [];
  return { titre, prenom, nom, profession, fiche, traits };
}

/** These people are in every edition's directory. */
export const CONFRERES = {
  national: confrere('Dr Gaspard Lointel', 'Médecin généraliste', { estNational: true }, { estInactif: true }),
  sansEmail: confrere('Berthe Muetis', 'Orthophoniste', {}, { estInactif: true, sansEmail: true }),
  inactif: confrere('Anatole Dormix', 'Infirmier', {}, { estInactif: true }),
  absent: confrere('Dr Capucine Vacancel', 'Médecin généraliste', { absence: 'En congé, de retour le mois prochain.' }),
  sansMss: confrere('Lucien Sanzarob', 'Diététicien', { sansMss: true }),
  troisLieux: confrere('Dr Mélisse Triplon', 'Médecin généraliste', {
    sites: [
      { NomSite: 'Maison de santé des Tisons', Voie: '4 rue du Soufflet', CodePostal: '00100', Ville: 'Valbrume' },
      { NomSite: 'Clinique du Grelot', Voie: '12 quai des Moufles', CodePostal: '00140', Ville: 'Pontgrelot' },
    ],
  }),
  sansPapier: confrere('Dr Honoré Zéropap', 'Médecin généraliste', { sansPapier: true }),
  expertiseSeule: confrere('Dr Perrine Avizel', 'Dermatologue', { teleExpertiseSeule: true }),
};

/** A last name that more people have than a list can show. */
export const NOM_FREQUENT = 'Foulissime';

/** A town in which nobody works. The first town of the region is next to it. */
export const VILLE_DESERTE = 'Trou-Paisible';

export const createLieuDesert = ([{ latitude, longitude }]: readonly Lieu[]): Lieu => ({
  ville: VILLE_DESERTE,
  codePostal: '00990',
  codeInsee: '00999',
  latitude: latitude + 0.01,
  longitude: longitude + 0.01,
});

/** Creates these people. They are in the directory, but in no conversation until somebody adds them. */
export function createConfreres(edition: EditionCode, lieux: readonly Lieu[], firstId: number): Professionnel[] {
  const homonymes = PRENOMS_FEMININS.slice(0, 24).map((prenom) =>
    confrere(`${prenom} ${NOM_FREQUENT}`, 'Infirmier', {}),
  );
  return [...Object.values(CONFRERES), ...homonymes].map(({ fiche, ...given }, index) => {
    const compte = { ...given, login: toLogin(given.prenom, given.nom), password: PASSWORD, particularite: '' };
    const person = settle(compte, firstId + index, { edition, lieux, services: [] });
    return { ...person, fiche, ...(fiche.estNational && { idTechPs: `QORB:${person.idNational}` }) };
  });
}
