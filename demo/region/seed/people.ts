import type { EditionCode } from '@/core/config/types';
import { type Compte, COMPTES_ANNEXES, PASSWORD, toLogin, type Traits } from './accounts';
import type { Fiche } from './confreres';
import { type Adresse, createAdresse, type Lieu } from './places';
import { createRandom, type Random } from './random';
import type { Service } from './services';
import { DEBUTS_DE_NOM, FINS_DE_NOM, PRENOMS_FEMININS, PRENOMS_MASCULINS } from './words';

interface Delegation {
  idTechPs: string;
  estDelegueDiscussion: boolean;
  estDelegueDossier: boolean;
}

export interface Professionnel {
  idTechPs: string;
  edition: EditionCode;
  login: string;
  /** The password when the region starts. `State` knows later changes. */
  password: string | null;
  titre: string;
  prenom: string;
  nom: string;
  /** "Dr Odilon PILUNE" */
  libelle: string;
  profession: string;
  /** National identifier of health professionals. */
  idNational: string;
  idCarte: string;
  email: string | null;
  emailMSS: string;
  mobile: string;
  adresse: Adresse;
  idService: string | null;
  /** The accounts that were delegated to him. */
  delegants: Delegation[];
  traits: Traits;
  /** Only for the accounts that testers know. */
  particularite?: string;
  /** Only for the colleagues whom testers search for in the directory. */
  fiche?: Fiche;
}

const PROFESSIONS = [
  ...['Médecin généraliste', 'Infirmier', 'Pharmacien', 'Masseur-kinésithérapeute', 'Cardiologue', 'Gériatre'],
  ...['Sage-femme', 'Orthophoniste', 'Dermatologue', 'Assistant de service social', 'Pneumologue', 'Diététicien'],
];
const MEDECINS = ['Médecin généraliste', 'Cardiologue', 'Gériatre', 'Dermatologue', 'Pneumologue'];

function inventCompte(random: Random): Compte {
  const profession = random.pick(PROFESSIONS);
  const prenom = random.pick(random.chance(0.5) ? PRENOMS_FEMININS : PRENOMS_MASCULINS);
  const nom = random.pick(DEBUTS_DE_NOM) + random.pick(FINS_DE_NOM);
  const titre = MEDECINS.includes(profession) ? 'Dr' : '';
  return { login: toLogin(prenom, nom), password: PASSWORD, titre, prenom, nom, profession, particularite: '' };
}

interface Surroundings {
  edition: EditionCode;
  lieux: readonly Lieu[];
  services: readonly Service[];
}

export const toAdresseMss = ({ login, edition }: Pick<Professionnel, 'login' | 'edition'>) =>
  `${login}@${edition.toLowerCase()}.mssante.example`;

export function settle(compte: Compte, id: number, { edition, lieux, services }: Surroundings): Professionnel {
  // Each person has random values of his own, so that he stays the same however many others there are.
  const random = createRandom(`professionnel ${id}`);
  const { titre, prenom, nom, login, traits = {} } = compte;
  const service = random.chance(0.4) && services.length > 0 ? random.pick(services) : null;
  return {
    idTechPs: String(id),
    edition,
    login,
    password: traits.codeActivation || traits.estInactif ? null : compte.password,
    titre,
    prenom,
    nom,
    libelle: [titre, prenom, nom.toUpperCase()].filter(Boolean).join(' '),
    profession: compte.profession,
    idNational: `99${String(id).padStart(9, '0')}`,
    idCarte: `00${id}`,
    email: traits.sansEmail ? null : `${login}@courriel.example`,
    emailMSS: traits.sansMss ? '' : toAdresseMss({ login, edition }),
    // Numbers that are reserved for fiction.
    mobile: `063998${random.digits(4)}`,
    adresse: service?.adresse ?? createAdresse(random, lieux),
    idService: service?.idTechPs ?? null,
    delegants: [],
    traits,
    particularite: compte.particularite || undefined,
  };
}

/** Creates the known accounts, as many others as needed, then the further ones. No name or login occurs twice. */
export function createProfessionnels(
  random: Random,
  surroundings: Surroundings,
  comptes: readonly Compte[],
  firstId: number,
  count: number,
): Professionnel[] {
  const byLogin = new Map(comptes.map((compte) => [compte.login, compte]));
  for (let tries = 0; byLogin.size < count && tries < count * 20; tries += 1) {
    const invented = inventCompte(random);
    if (!byLogin.has(invented.login)) byLogin.set(invented.login, invented);
  }
  const people = [...byLogin.values()].map((compte, index) => settle(compte, firstId + index, surroundings));
  for (const [index, annexe] of (COMPTES_ANNEXES[surroundings.edition] ?? []).entries()) {
    byLogin.set(annexe.login, annexe);
    // These identifiers are far above the others, however many there are.
    people.push(settle(annexe, firstId + 800_000 + index, surroundings));
  }
  const idOf = new Map(people.map(({ login, idTechPs }) => [login, idTechPs]));
  for (const person of people) {
    const { delegants = [], delegantsSansDiscussion = [], delegantsSansDossier = [] } = byLogin.get(person.login) ?? {};
    person.delegants = [...delegants, ...delegantsSansDiscussion].flatMap((login) => {
      const idTechPs = idOf.get(login);
      if (!idTechPs) return [];
      const estDelegueDiscussion = delegants.includes(login);
      const estDelegueDossier = !person.traits.sansDossiers && !delegantsSansDossier.includes(login);
      return [{ idTechPs, estDelegueDiscussion, estDelegueDossier }];
    });
  }
  return people;
}
