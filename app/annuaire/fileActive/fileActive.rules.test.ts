import { filterPatients, formatDistance, groupByHabilitation, sortPatients } from './fileActive.rules';

const patients = [
  { ippr: '1', prenom: 'Élodie', nomUsuel: 'Varech' },
  { ippr: '2', prenom: 'Élodie', nomUsuel: '', nomNaissance: 'algue', dateDerniereActivite: '2024-01-02' },
  { ippr: '3', prenom: 'Marc', nomUsuel: 'ÉCUME', dateDerniereActivite: '2024-03-01' },
  { ippr: '4' },
];
const lists = { patients, derniersDossiersConsultes: [{ ippr: '9' }], distancesPatients: { 2: null, 3: 900, 4: 0 } };
const ipprs = (rows: ({ ippr: string } | string)[]) => rows.map((row) => (typeof row === 'string' ? row : row.ippr));

test.each([
  ['dernierDossiersConsultes', ['9']],
  ['dateDerniereActivite', ['3', '2', '1', '4']],
  ['nomUsuel', ['4', '2', '1', '3']],
  ['distance', ['4', '3', '1', '2']],
] as const)('the tab %s', (tab, order) => {
  expect(ipprs(sortPatients(tab, lists))).toEqual(order);
  // Who follows nobody yet may have consulted records all the same.
  expect(ipprs(sortPatients(tab, { ...lists, patients: [] }))).toEqual(order.filter((ippr) => ippr === '9'));
});

test('every typed word must stand in one of the names', () => {
  expect(ipprs(filterPatients(patients, ' elodie ALG '))).toEqual(['2']);
});

test('a level of access without patients has no heading, and an unknown level is not shown', () => {
  const found = ['Autre', 'Inconnu', 'Habilite'].map((level) => ({ ippr: level, psHabiliteIntervenant: level }));
  expect(ipprs(groupByHabilitation(found))).toEqual([
    expect.stringContaining('habilité'),
    'Habilite',
    'Autres dossiers',
    'Autre',
  ]);
});

test.each([
  [0, ''],
  [999.6, '1000 m'],
  [1000, '1000 m'],
  [1001, '1 km'],
  [1450, '1.5 km'],
])('%d metres read "%s"', (metres, text) => expect(formatDistance(metres)).toBe(text));
