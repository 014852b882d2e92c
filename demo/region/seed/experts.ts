/*
 * Defines the people who ask for and answer requests, and turns them into professionals of an
 * edition. The fixed descriptions in `EXPERTS` hold what each one demands; `createExperts` settles
 * them in the edition's places under consecutive ids. One of them also acts for a resource team,
 * which `findEquipe` looks up among the services and `toCompteEquipe` presents as an account of
 * its own.
 */
import type { PreferenceSollicitation } from '@/api/v1/SollicitationClient.types';
import type { EditionCode } from '@/core/config/types';
import { type Compte, PASSWORD, toLogin } from './accounts';
import { type Professionnel, settle } from './people';
import type { Lieu } from './places';
import type { Service } from './services';

/** The data that somebody demands in a request. */
export interface Attentes extends Omit<
  PreferenceSollicitation,
  'idTechPsExpert' | 'typeUtilisateurSollicitation' | 'urlOutil'
> {
  /**
   * Says only whether he has a tool of his own; the type leaves out `urlOutil`, so no address is
   * kept here.
   */
  hasOutil?: boolean;
}

interface Expert extends Compte {
  /** Null if he never said what he demands. */
  attentes?: Attentes | null;
}

/**
 * The label must be exactly three words with single spaces, title first. Without a title the parts
 * would shift: the first name would land in `titre` and `nom` would be undefined. `attentes` has
 * three cases: an object with demands, null for somebody who never stated any, and undefined where
 * the description says nothing about it.
 */
function expert(libelle: string, profession: string, particularite: string, attentes?: Attentes | null): Expert {
  const [titre, prenom, nom] = libelle.split(' ');
  return { titre, prenom, nom, login: toLogin(prenom, nom), password: PASSWORD, profession, particularite, attentes };
}

/**
 * `formulaire` uses this object itself and `sansChat` a copy with the chat turned off, so a change
 * here reaches both.
 */
const WITH_FORM = { idTypeFormulaire: 1, centragePatient: true };

/** The people who answer requests, in every edition. */
export const EXPERTS = {
  demandeur: expert('Dr Ulysse Quémandel', 'Médecin généraliste', 'Demandeur : a une téléexpertise dans chaque état.'),
  insObligatoire: expert('Dr Aubin Kardiol', 'Cardiologue', 'Expert : exige patient, INS et numéro du demandeur.', {
    centragePatient: true,
    preferencesFacturationExpert: { nir: 'Obligatoires', numeroDemandeurRequis: true },
    prerequis: { echangeBullePrerequis: 'Merci de joindre un ECG de moins de trois mois.' },
  }),
  insOptionnel: expert('Dr Bertille Souflix', 'Pneumologue', 'Expert : patient et INS facultatifs.', {
    centragePatient: false,
    preferencesFacturationExpert: { nir: 'Optionnelles' },
  }),
  sansIns: expert('Dr Côme Anonyx', 'Gériatre', 'Expert : ne demande ni patient ni INS.', {
    preferencesFacturationExpert: { nir: 'Invisibles' },
  }),
  formulaire: expert('Dr Daphné Fichix', 'Dermatologue', 'Expert avec formulaire et conversation.', WITH_FORM),
  sansChat: expert('Dr Edgar Motux', 'Dermatologue', 'Expert avec formulaire, sans conversation.', {
    ...WITH_FORM,
    modeChatActif: false,
  }),
  outil: expert('Dr Flavie Outillex', 'Cardiologue', 'Expert qui travaille dans son propre outil.', {
    hasOutil: true,
    centragePatient: false,
  }),
  sansPreferences: expert('Dr Gédéon Néantix', 'Pneumologue', 'Expert sans préférences : le choisir échoue.', null),
  delegue: expert('Dr Hermine Relayix', 'Médecin généraliste', 'Répond pour l’équipe ressource de soins palliatifs.'),
};

/** The resource team that has a delegate. The other services have none. */
export const findEquipe = (services: readonly Service[], edition: EditionCode) =>
  services.find((service) => service.edition === edition && service.estEquipeRessource);

/**
 * Ids follow the order of `EXPERTS`: `demandeur` gets `firstId` and `delegue`, the ninth, `firstId
 * + 8`. Add new entries at the end, or the ids after them shift. `delegants` is written after the
 * spread and so replaces what `settle` returns. Only `delegue` gets an entry, with the team's
 * conversations but not its records, and the list stays empty if the edition has no resource team.
 */
export function createExperts(
  edition: EditionCode,
  lieux: readonly Lieu[],
  services: readonly Service[],
  firstId: number,
): Professionnel[] {
  const equipe = findEquipe(services, edition);
  return Object.values(EXPERTS).map((one, index) => ({
    ...settle(one, firstId + index, { edition, lieux, services: [] }),
    delegants:
      one === EXPERTS.delegue && equipe
        ? [{ idTechPs: equipe.idTechPs, estDelegueDiscussion: true, estDelegueDossier: false }]
        : [],
  }));
}

/** The account of a team. Its delegate uses it: nobody logs in with it. */
export function toCompteEquipe({ idTechPs, edition, libelle, emailMSS, adresse, telephone }: Service): Professionnel {
  // The team's name serves as both `libelle` and `nom`, and its telephone as `mobile`. The
  // national id is the technical id with a 1 in front, so 5001 becomes 15001.
  return {
    idTechPs,
    edition,
    libelle,
    emailMSS,
    adresse,
    nom: libelle,
    mobile: telephone,
    login: '',
    password: null,
    titre: '',
    prenom: '',
    profession: '',
    email: null,
    idNational: `1${idTechPs}`,
    idCarte: '',
    idService: null,
    delegants: [],
    traits: {},
  };
}
