/*
 * Checks how members, delegates and numbers merge into one list whose values follow the sorted
 * order.
 */
import { listPsNumeroFacturation } from './facturation.rules';

test('members and delegates are listed by character codes, an entity’s number before their own', () => {
  const membres = [
    { idTechPs: 1, libelle: 'Émile' },
    { idTechPs: 2, libelle: 'Équipe' },
    { idTechPs: 3 },
    { email: 'a@b' },
  ];
  const delegues = [
    { idTechPs: 4, libelle: 'Zoé', fromMorale: 2 },
    { idTechPs: '1', libelle: 'Autre nom', fromMorale: 2 },
  ];
  // Ids 1 and '1' give one row: the member's name wins over the delegate's, and the number E2 of
  // organisation 2 is added.
  const liste = listPsNumeroFacturation(membres, delegues, { 1: '', 2: 'E2', 4: 'N4' });
  expect(
    liste.map((ps) => [ps.value, ps.label, ps.fromMorale, ...ps.numFacturation.map(({ label }) => label)]),
  ).toEqual([
    [0, 'No name found', null],
    [1, 'Zoé', 2, 'E2', 'N4'],
    [2, 'Émile', 2, 'E2'],
    [3, 'Équipe', null, 'E2'],
  ]);
});
