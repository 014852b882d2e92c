/** @jest-environment node */
import type { WorkflowType } from '@/core/workflowTypes';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { ELARGISSEMENT_RECHERCHE_WHERE, FILTRES_VALUES } from '../constants';
import { closePicker, openPicker } from '../picker/pickerActions';
import { getSearchCriterias } from './search.rules';
import { elargirRecherche, setSearchResult } from './searchActions';
import { setFiltreSelectedValue, setSearchCriterias, setSearchWhereValue, setSearchWhoText } from './searchSlice';
import { setWhoPropositions } from './suggestionActions';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const { AUCUN, VIDE, INSUFFISANT } = ELARGISSEMENT_RECHERCHE_WHERE;
const SEARCH = 'SearchPPAndServices';
const valbrume = { id: 'V1', type: 'ville', nom: 'Valbrume (00100)', latitude: 46.5, longitude: -8.25 };

const found = (...noms: string[]) => ({
  personnePhysiqueSuggestions: noms.map((nom) => ({ idTechPS: nom, nom })),
  serviceSuggestions: [],
});
const bodies = (name = SEARCH) => backEnd.received.filter((one) => one.name === name).map(({ body }) => body);

function open(type?: WorkflowType) {
  const store = startConnected();
  const picker = store.dispatch(openPicker(type));
  const read = () => store.getState().search;
  const search = (text: string, id?: string) => {
    store.dispatch(setSearchWhoText(text));
    void store.dispatch(setSearchResult(id));
    return settle();
  };
  const names = () => read().searchResult?.personnePhysiqueSuggestions.map(({ nom }) => nom);
  return { store, picker, read, search, names };
}

test('one letter asks nothing, and says so for five seconds', async () => {
  const { read, search } = open();
  await search('a');
  expect([backEnd.names(), read().showMessageMoreSearch]).toEqual([[], true]);
  await settle(5000);
  expect(read().showMessageMoreSearch).toBe(false);
});

test('only the newest search is shown, however late the presence of an earlier one comes', async () => {
  const { search, names } = open();
  backEnd.answers[SEARCH] = ({ body }) => found((body as { whoFilter: string }).whoFilter);
  await search('Ambre');
  backEnd.answers.GetInfosStatut = () => HELD;
  await search('Brume');
  expect(names()).toBeUndefined();
  await search('Cumin');
  const [earlier, newest] = [backEnd.take('GetInfosStatut'), backEnd.take('GetInfosStatut')];
  newest.answer([]);
  await settle();
  earlier.answer([]);
  await settle();
  expect(names()).toEqual(['Cumin']);
});

test('what a closed picker asked never reaches the next one', async () => {
  const { store, picker, read, search } = open();
  backEnd.answers[''] = () => HELD;
  void store.dispatch(setWhoPropositions('Am'));
  await search('Ambre');
  store.dispatch(closePicker(picker));
  store.dispatch(openPicker());
  backEnd.answers = {};
  for (const name of ['QueryWho', SEARCH]) backEnd.take(name).answer(found('Ambre'));
  await settle();
  expect(read()).toMatchObject({ searchResult: null, searchWhoPropositions: null, searchStatus: 'ready' });
});

test.each([
  ['nobody widens at once', found(), VIDE, 2],
  ['too few offers to widen', found('Ambre'), INSUFFISANT, 1],
  ['a failure widens nothing', new Refusal(500), AUCUN, 1],
])('in a town, %s', async (_, answer, widening, requests) => {
  const { store, read, search } = open();
  backEnd.answers[SEARCH] = () => answer;
  store.dispatch(setSearchWhereValue(valbrume));
  await search('');
  expect([read().showMessageMoreResult, bodies().length]).toEqual([widening, requests]);
  expect(read().searchStatus).toBe(answer instanceof Refusal ? 'failed' : 'ready');

  if (widening === INSUFFISANT) await store.dispatch(elargirRecherche());
  if (widening === AUCUN) return;
  expect(bodies()).toMatchObject([
    { location: 'V1', locationPhysicalType: 'ville', locationNear: null, count: 50 },
    { location: null, locationPhysicalType: null, locationNear: '46.5|-8.25|500' },
  ]);
  expect(read().showMessageMoreResult).toBe(widening === VIDE ? VIDE : AUCUN);
});

test('a request searches among experts, and a search by identifier without result spoils no other', async () => {
  const { search } = open('create-teleexpertise');
  backEnd.answers[SEARCH] = () => found();
  await search('Ambre', '12');
  await search('Ambre');
  expect(bodies()).toMatchObject([
    { whoFilter: '12', searchIdTech: true, isExpert: true, isEquipeResource: false },
    { whoFilter: 'Ambre', searchIdTech: false },
  ]);
});

test.each([
  ['are searched further away if the town has none', 1, { showMessageMoreResult: VIDE }, 2],
  ['may be missing if the town has too many persons', 50, { showMessageMoreResult: AUCUN }, 1],
])('services alone are sorted out on the device, and %s', async (_, persons, state, requests) => {
  const { store, read, search, names } = open();
  backEnd.answers[SEARCH] = () => found(...Array.from({ length: persons }, (__, index) => `Ambre ${index}`));
  store.dispatch(setFiltreSelectedValue(FILTRES_VALUES.FILTRE_SERVICE));
  store.dispatch(setSearchWhereValue(valbrume));
  await search('Ambre');
  expect([names(), bodies()[0]]).toMatchObject([[], { filtre: 'None' }]);
  expect([read(), bodies().length]).toMatchObject([{ ...state, searchResult: { isCut: persons === 50 } }, requests]);
});

test.each([
  ['a chosen town', valbrume, 'Val', { ville: 'Valbrume', cp: '00100' }],
  ['a typed town', null, 'Valbrume', { ville: 'Valbrume', cp: '' }],
  ['a typed postal code', null, '00100 ', { ville: '', cp: '00100' }],
])('a secure mail searches its own directory, in %s', async (_, lieu, typedPlace, town) => {
  const { store, read, search } = open('create-mss');
  const record = { idTechPs: '3', nomNaissance: 'Ambre', prenom: 'Léa', emailMSS: 'lea@mss.example' };
  backEnd.answers.GetListFindPsMssByCriteria = () => [
    { ...record, profession: { nom: 'Médecin' }, specialite: { nom: 'Gériatrie' } },
  ];
  store.dispatch(setSearchWhereValue(lieu));
  store.dispatch(setSearchCriterias(getSearchCriterias({ who: 'Ambre', lieu, typedPlace, profession: null })));
  await search('Ambre');
  expect(backEnd.received).toMatchObject([{ body: { nomPrenom: 'Ambre', ...town } }]);
  expect(read().searchResult?.personnePhysiqueSuggestions).toMatchObject([
    { idTechPs: '3', nom: 'AMBRE', specialite: 'Médecin - Gériatrie', adresseMSS: 'lea@mss.example' },
  ]);
});
