import type { SharingStatus } from '@/nimbra/userGroups/userGroup.types';
import { daysFromNow, nextId, type Place, recordsOf } from './coordination/records';
import { knownUser } from './coordination/users';
import type { Region } from './region';
import { COLLEGUES, toLogin } from './seed/accounts';
import { CONFRERES } from './seed/confreres';
import type { Professionnel } from './seed/people';

/** A favourite group. Messaging and the coordination platform use the same ones. */
export interface Groupe {
  id: number;
  nom: string;
  description?: string;
  /** The identifiers of persons and services. */
  membres: string[];
  isActive: boolean;
  isPublic: boolean;
  creationDate: string;
  owner: string;
  /** The person who was connected when the group was created. */
  author: string;
  /** The users with whom it is shared, with their answers; null until they answer. */
  sharings: Map<string, SharingStatus | null>;
}

export const GROUPES = { ordinaire: 'Tournée du matin', vide: 'Groupe à constituer' };

/** The groups that one colleague shares with the doctor, by the doctor's answer. */
export const PARTAGES = new Map<SharingStatus | null, string>([
  [null, 'Gardes de nuit'],
  ['VALIDE', 'Soins de suite'],
  ['ANNULE', 'Ancien cabinet'],
]);

/** Makes a group. By default it is active, private, empty and not shared. */
export const createGroupe = (place: Place, owner: string, fields: Partial<Groupe> & { nom: string }): Groupe => ({
  id: nextId(place),
  membres: [],
  isActive: true,
  isPublic: false,
  creationDate: daysFromNow(0),
  owner,
  author: owner,
  sharings: new Map(),
  ...fields,
});

/** Creates the first groups: everybody has an ordinary one and an empty one. */
function seedGroupes(place: Place): Groupe[] {
  const { people } = place.region;
  const known = [COLLEGUES[place.edition], CONFRERES.troisLieux, CONFRERES.sansPapier].flatMap(
    ({ prenom, nom }) => people.findLogin(place.edition, toLogin(prenom, nom))?.idTechPs ?? [],
  );
  const creationDate = daysFromNow(-60);
  const own = people.all
    .filter(({ edition }) => edition === place.edition)
    .flatMap(({ idTechPs }) => [
      createGroupe(place, idTechPs, {
        nom: GROUPES.ordinaire,
        description: 'Visites à domicile',
        creationDate,
        membres: known.filter((id) => id !== idTechPs),
      }),
      createGroupe(place, idTechPs, { nom: GROUPES.vide, creationDate }),
    ]);
  if (place.edition === 'VORNE') return own;

  const [medecin, remplacant] = [knownUser(place, 'medecin').idTechPs, knownUser(place, 'remplacant').idTechPs];
  const shared = [...PARTAGES].map(([status, nom]) =>
    createGroupe(place, remplacant, {
      nom,
      creationDate,
      membres: [remplacant],
      sharings: new Map([[medecin, status]]),
    }),
  );
  return [...own, ...shared];
}

/** All groups of an edition. A change in this list counts at once. */
export const allGroupesOf = recordsOf(seedGroupes);

/** The active groups from which somebody may choose: his own, and those whose sharing he has accepted. */
export const groupesOf = (region: Region, { idTechPs, edition }: Professionnel): Groupe[] =>
  allGroupesOf({ region, edition }).filter(
    ({ isActive, owner, sharings }) => isActive && (owner === idTechPs || sharings.get(idTechPs) === 'VALIDE'),
  );
