import { createRandom } from '../seed/random';
import { DEBUTS_DE_NOM, FINS_DE_NOM, PRENOMS_FEMININS, PRENOMS_MASCULINS } from '../seed/words';
import { circlesOf } from './circles';
import { createDossier, dossiersOf, knownDossier } from './dossiers';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { knownUser } from './users';

export interface Membership {
  id: number;
  userId: number;
  isOwner: boolean;
}

export interface Liste {
  id: number;
  title: string;
  description: string | null;
  members: Membership[];
  /** The day on which each patient was added, by identifier of his record. */
  patients: Map<number, string>;
  /** The list is filled up to this size when it is first opened. */
  size?: number;
}

export const LISTES = { possedee: 'Visites du jeudi', partagee: 'Plaies et pansements', cohorte: 'Cohorte régionale' };

function seedListes(place: Place): Liste[] {
  const [medecin, infirmiere] = (['medecin', 'infirmiere'] as const).map((role) =>
    Number(knownUser(place, role).idTechPs),
  );
  const files = [...dossiersOf(place).keys()];
  const outside = knownDossier(place, 'horsCercle')?.id ?? [];
  const liste = (title: string, userIds: number[], patientIds: number[]): Liste => ({
    id: nextId(place),
    title,
    description: null,
    members: userIds.map((userId, index) => ({ id: nextId(place), userId, isOwner: index === 0 })),
    patients: new Map(patientIds.map((id) => [id, daysFromNow(-30)])),
  });
  return [
    liste(LISTES.possedee, [medecin, infirmiere], files.slice(0, 5)),
    liste(LISTES.partagee, [infirmiere, medecin], files.slice(2, 4).concat(outside)),
    { ...liste(LISTES.cohorte, [medecin], files.slice(14)), size: 2000 },
  ];
}

export const listesOf = recordsOf(seedListes);

/**
 * Fills a large list with patients whom nobody follows. They are created only when it is opened,
 * so that searches stay fast.
 */
export function fillUp(place: Place, liste: Liste): void {
  if (!liste.size) return;
  // The care circles are created now, for the records that already exist: the new patients get none.
  circlesOf(place);
  const random = createRandom(`cohorte ${place.edition}`);
  while (liste.patients.size < liste.size) {
    const Sex = random.pick(['F', 'M']);
    const LastName = (random.pick(DEBUTS_DE_NOM) + random.pick(FINS_DE_NOM)).toUpperCase();
    const FirstName = random.pick(Sex === 'F' ? PRENOMS_FEMININS : PRENOMS_MASCULINS);
    const BirthDate = `${random.between(1930, 1970)}-0${random.between(1, 9)}-${random.between(10, 28)}T00:00:00`;
    const identity = { Sex, LastName, FirstName, BirthLastName: LastName, BirthFirstName: FirstName, BirthDate };
    liste.patients.set(createDossier(place, identity).id, daysFromNow(-30));
  }
  delete liste.size;
}
