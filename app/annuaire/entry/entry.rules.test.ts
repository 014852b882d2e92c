import { getPlaceLine, isFavori, isGreyed } from './entry.rules';

const lea = { idTechPS: '1', nom: 'Ambre' };

test.each([
  [{ specialite: 'Gériatre', villeCP: '  ' }, 'Gériatre'],
  [{ villeCP: 'Valbrume', activityAdresses: [] }, 'Valbrume'],
  [{ specialite: 'Gériatre', villeCP: 'Ailleurs', activityAdresses: [{ Ville: 'Valbrume' }] }, 'Gériatre - Valbrume'],
])('the place line of %j', (fields, line) => {
  expect(getPlaceLine({ ...lea, ...fields })).toBe(line);
});

test.each([
  ['1', true],
  ['12', false],
  ['QORB:N-2', true],
  ['QORB:N', false],
  ['QORB:S-1', true],
])('%s is a favourite: %s', (id, expected) => {
  const personnePhysiqueSuggestions = [{ ...lea, idNatList: ['N-1', 'N-2'] }];
  const serviceSuggestions = [{ idTechPS: '5', nom: 'Urgences', idNat: 'S-1' }];
  expect(isFavori({ personnePhysiqueSuggestions, serviceSuggestions }, id)).toBe(expected);
});

test.each([
  [undefined, true, { adresseMSS: 'a@mss.example' }, true],
  [undefined, true, { derniereConsultationMessagerie: '2020-01-01' }, false],
  [undefined, false, {}, false],
  ['create-conversation', true, {}, true],
  ['create-conversation', true, { adresseMSS: 'a@mss.example' }, false],
  ['create-mss', false, { email: 'a@soins.example' }, true],
  ['create-courrier-ps', true, { email: 'a@soins.example' }, true],
  ['create-courrier-ps', false, {}, false],
  ['create-teleexpertise', true, {}, false],
] as const)('for %s, address needed %s, %j is greyed: %s', (workflowType, needsAddress, fields, expected) => {
  expect(isGreyed({ ...lea, ...fields }, { workflowType, needsAddress, ajoutConvExitante: !workflowType })).toBe(
    expected,
  );
});
