/*
 * Fills one edition's message store as the region starts. `createMessagerie` makes the store,
 * narrows the seed to the edition and passes both to `plantEdition`, which adds known
 * conversations, then invented ones, then those with known documents and requests. All of them go
 * through `plantConversation`, and the age of an invented one counts back from the single `now`
 * taken here.
 */
import type { EditionCode } from '@/core/config/types';
import { Messagerie } from '../messagerie/Messagerie';
import type { People } from '../people';
import { COLLEGUES, COMPTES } from './accounts';
import { inventConversation } from './inventConversation';
import { describeKnown, type Surroundings } from './knownConversations';
import { describeKnownDocuments } from './knownDocuments';
import { describeKnownRequests } from './knownRequests';
import { MINUTE, plantConversation } from './plantConversation';
import { createRandom } from './random';
import { firstIdOf, type Seed, type Sizes } from './seed';

const OLDEST = 600 * 24 * 60 * MINUTE;

function plantEdition(surroundings: Surroundings, count: number): void {
  const { messagerie, edition, people } = surroundings;
  const known = describeKnown(surroundings);
  for (const trame of known) plantConversation(messagerie, edition, trame);

  const random = createRandom(`conversations ${edition}`);
  const [medecin, ...others] = [COMPTES[edition].medecin, COLLEGUES[edition], COMPTES[edition].secretaire].map(
    ({ login }) => people.findLogin(edition, login)?.idTechPs ?? '',
  );
  // Known conversations count towards `count`, but the documents and requests planted at the end
  // come on top. With a count of 200 and 30 known ones, 170 are invented; if the known ones reach
  // the count, none are.
  const invented = count - known.length;
  // Squaring the fraction crowds the ages near zero: with 100 to invent, index 50 and a draw of 0
  // give a quarter of `OLDEST`, 150 days, plus 15 minutes.
  for (let index = 0; index < invented; index += 1) {
    // Most conversations are recent.
    const age = 15 * MINUTE + OLDEST * ((index + random.next()) / invented) ** 2;
    const owner = random.chance(0.85) ? medecin : random.pick(others);
    plantConversation(messagerie, edition, inventConversation(random, owner, age, surroundings));
  }
  for (const trame of describeKnownDocuments(surroundings)) plantConversation(messagerie, edition, trame);
  for (const trame of describeKnownRequests(surroundings)) plantConversation(messagerie, edition, trame);
}

/** Creates the edition's conversations as the region starts, with dates relative to now. */
export function createMessagerie(
  edition: EditionCode,
  seed: Seed,
  people: People,
  { conversations, messages }: Sizes,
): Messagerie {
  const messagerie = new Messagerie(firstIdOf(edition));
  const isOwn = (each: { edition: EditionCode }) => each.edition === edition;
  // People with a `particularite` are left out, so invented conversations do not draw them as
  // correspondents.
  const others = seed.professionnels.filter((person) => isOwn(person) && !person.particularite);
  plantEdition(
    {
      messagerie,
      edition,
      people,
      messages,
      others: others.map(({ idTechPs }) => idTechPs),
      patients: seed.patients.filter(isOwn),
      services: seed.services.filter(isOwn),
      now: Date.now(),
    },
    conversations,
  );
  return messagerie;
}
