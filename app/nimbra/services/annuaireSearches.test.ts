/** @jest-environment node */
import type { AppStore } from '@/core/store/storeReference';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import {
  generateSpecialiteAndLocationPs,
  getSearchStructuresCriterias,
  searchProfessionnelsAsUsersByCriterias,
  SearchStructuresAsUsersByCriterias,
} from './annuaireSearches';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

let store: AppStore;
beforeEach(() => {
  jest.useFakeTimers();
  store = startConnected();
  backEnd.answers[''] = () => [{ Id: 1 }];
});
afterEach(() => jest.useRealTimers());

const toast = () => store.getState().event.toastMessage;
const queries = () => backEnd.received.map(({ url }) => new URL(url).search);

const searchProfessionnels = (nom: string, metier: object) =>
  searchProfessionnelsAsUsersByCriterias([
    { type: 'input', value: 'nom', data: nom },
    { type: 'pickerProSpe', data: metier },
  ]);

const searchStructures = (entered: Record<string, unknown>) =>
  SearchStructuresAsUsersByCriterias(
    getSearchStructuresCriterias([], []).map((one) => ({ ...one, data: entered[one.value ?? ''] ?? one.data })),
  );

test('a search for professionals needs a criterion, escapes it and says when it fails', async () => {
  expect(await searchProfessionnels('', { professionId: '', specialityId: null })).toEqual([]);
  expect(toast()).toMatch(/au moins un critère/);
  expect(await searchProfessionnels('A&B', { professionId: 2 })).toEqual([{ Id: 1 }]);
  expect(queries()).toEqual(['?villeOuCP=&nomPrenom=A%26B&siteIdNat=&professionId=2&specialiteId=']);
  backEnd.answers[''] = () => NO_NETWORK;
  expect(await searchProfessionnels('A', {})).toBeUndefined();
  expect(toast()).toMatch(/n'a pas pu aboutir/);
});

test('a search for structures needs a criterion and a type', async () => {
  await searchStructures({ nom: 'Ca' });
  expect(toast()).toMatch(/au moins un critère/);
  await searchStructures({ nom: 'Car', includeEstablishment: false });
  expect(toast()).toMatch(/au moins un type/);
  expect(await searchStructures({ nom: 'Car' })).toEqual([{ Id: 1 }]);
  expect(queries()).toEqual([
    '?villeOuCP=&nom=Car&categorieETBS=&categorieUO=&annuaire=0&includeEstablishment=true&includeUnitsAndServices=false',
  ]);
});

test.each([
  [{ ProfessionLabel: 'Infirmier', City: 'Valbrume', Zip: '00100' }, 'Infirmier - Valbrume 00100'],
  [{ SpecialityLabels: 'Gériatrie', Zip: '00100', Adresses: [] }, '00100'],
  [
    { ProfessionLabel: 'Médecin', SpecialityLabels: 'ORL', Adresses: [{ City: 'Is' }, {}] },
    'Médecin - ORL - Is... + 1',
  ],
])('the second line of %j', (entry, line) => expect(generateSpecialiteAndLocationPs(entry)).toBe(line));
