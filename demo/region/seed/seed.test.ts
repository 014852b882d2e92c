/*
 * Checks that a larger seed still contains the people of a smaller one, and that the first patient
 * of an edition has names in plain letters.
 */
import { COMPTES_ANNEXES } from './accounts';
import { createSeed, EDITIONS } from './seed';

test('the region is the same at each start, and a larger one holds the same people', () => {
  const { professionnels } = createSeed({ professionnels: 20 });
  const larger = createSeed({ professionnels: 60 }).professionnels;
  // Sizes count per edition: 60 gives 300 people over five editions, and the annexed accounts are
  // added to that.
  expect(larger).toHaveLength(5 * 60 + Object.values(COMPTES_ANNEXES).flat().length);
  expect(new Set(larger.map(({ idTechPs }) => idTechPs)).size).toBe(larger.length);
  // Positions may differ, since the editions are joined one after another, but the fields must be
  // equal.
  expect(larger).toEqual(expect.arrayContaining(professionnels));
});

test('the first patient of each edition has names that the app accepts, so that his identity can be saved', () => {
  const { patients } = createSeed();
  for (const edition of EDITIONS) {
    const { prenom, nomUsuel, nomNaissance } = patients.filter((patient) => patient.edition === edition)[0];
    // An accent, a hyphen or an apostrophe would fail here.
    expect(`${prenom} ${nomUsuel} ${nomNaissance}`).toMatch(/^[A-Z ]+$/i);
  }
});
