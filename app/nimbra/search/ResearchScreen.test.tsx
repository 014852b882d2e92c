import AsyncStorage from '@react-native-async-storage/async-storage';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Button } from 'react-native';

import { setPatientOfflineSave, setPatientRefresh } from '@/core/store/eventSlice';
import { setInternetConnection, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { loadConversations } from '@/messagerie/boites/inboxActions';
import { backEnd, HELD, NO_NETWORK, type Received, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { scrollToEnd } from '@/testing/scrollToEnd';
import { settle, startConnected } from '@/testing/startStore';
import { DataService } from '../offline/DataService';
import { setUserRights } from '../user/connectedUserInfosSlice';
import * as lineRules from './patientLine.rules';
import { ResearchScreen } from './ResearchScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const Stack = createStackNavigator();
let store: ReturnType<typeof startConnected>;

/** The number of patients on a page: enough for its end to be out of view. */
const PAGE = 100;
const DAY = 24 * 3600 * 1000;

const aPage = (LastName: string, page = 1, length = PAGE) => ({
  Patients: Array.from({ length }, (_, index) => ({ Id: page * 1000 + index, LastName, FullName: LastName })),
});
const searches = () => backEnd.received.filter(({ name }) => name.startsWith('SearchPatients'));
const list = () => screen.UNSAFE_getByType(FlashList).props as { data: { LastName: string }[]; onEndReached(): void };
const listed = () => [...new Set(list().data.map(({ LastName }) => LastName))];

async function run(action: () => unknown, milliseconds?: number) {
  await act(async () => void action());
  await act(() => settle(milliseconds));
  await act(() => settle());
}
const typeName = (name: string, milliseconds = 500) =>
  run(() => fireEvent.changeText(screen.getByLabelText('Nom de famille'), name), milliseconds);

beforeEach(() => {
  store = startConnected();
  const listeDelegants = [
    { idTechPs: 8, libelle: 'Dr Tisane', emailMSS: null, estDelegueDossier: true },
    { idTechPs: 9, libelle: 'Dr Givre', emailMSS: null, estDelegueDossier: false },
  ];
  store.dispatch(setUserConnectionInfos({ idTechPs: '7', idTechPsIdentifie: '7', listeDelegants }));
  const answer = ({ query }: Received) => aPage(query.lastName || query.name || 'Tous', Number(query.page));
  backEnd.answers = { SearchPatients: answer, SearchPatientsMobile: answer };
});
afterEach(() => jest.restoreAllMocks());

async function open() {
  renderWithStore(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen
          name="PatientsList"
          component={ResearchScreen as ComponentType}
          options={({ route }) => ({
            header: () => {
              const actions = route.params as Partial<Record<'showSearchView' | 'startOfflineSave', () => void>>;
              return (
                <>
                  <Button title="Loupe" onPress={actions?.showSearchView} />
                  <Button title="Sauver" onPress={actions?.startOfflineSave} />
                </>
              );
            },
          })}
        />
      </Stack.Navigator>
    </NavigationContainer>,
    store,
  );
  await run(() => undefined);
  await run(() => fireEvent.press(screen.getByText(/loupe/i)));
}

test('only the newest search fills the list, and no page of an earlier one joins it', async () => {
  await open();
  backEnd.answers[''] = backEnd.answers.SearchPatients = backEnd.answers.SearchPatientsMobile = () => HELD;
  await run(() => [list().onEndReached(), list().onEndReached()]);
  await typeName('B', 0);
  await typeName('Br');
  await typeName('Ti');
  expect(searches().map(({ query }) => `${query.page}${query.lastName ?? ''}`)).toEqual(['1', '2', '1Br', '1Ti']);
  expect(listed()).toEqual([]);

  const overtaken = backEnd.take('SearchPatients');
  await run(() => backEnd.take('SearchPatients').answer(aPage('Ti')));
  await run(() => overtaken.answer(aPage('Br')));
  await run(() => backEnd.take('SearchPatientsMobile').answer(aPage('Tous', 2)));
  expect(listed()).toEqual(['Ti']);

  await run(() => list().onEndReached());
  expect(backEnd.take('SearchPatientsMobile').query).toMatchObject({ name: 'Ti', page: '2' });
});

test('another account starts again with one search, or says why it shows nobody', async () => {
  await open();
  await typeName('Br');
  backEnd.answers.SearchPatientsMobile = () => HELD;
  await run(() => list().onEndReached());

  backEnd.received = [];
  await run(() => store.dispatch(setUserAgirAuNomDe(8)));
  await run(() => backEnd.take('SearchPatientsMobile').answer(aPage('Br', 2)));
  expect(listed()).toEqual(['Tous']);
  expect(screen.getByLabelText('Nom de famille').props.value).toBe('');

  await run(() => store.dispatch(setUserAgirAuNomDe(9)));
  expect(screen.getByText(/ne vous a pas donné accès/)).toBeTruthy();
  await run(() => [store.dispatch(setUserAgirAuNomDe(8)), store.dispatch(setUserRights({}))]);
  expect(screen.getByText(/ne donne pas accès aux dossiers/)).toBeTruthy();
  expect(screen.queryByText('Réessayer')).toBeNull();
  expect(searches().map(({ headers }) => headers['x-claims-iddelegant'])).toEqual(['8']);
});

test('a refresh request makes one search; answered by nonsense, it keeps the list and says so', async () => {
  await open();
  backEnd.answers.SearchPatients = () => '<html>';
  await run(() => store.dispatch(setPatientRefresh(true)));
  expect(searches()).toHaveLength(2);
  expect(listed()).toEqual(['Tous']);
  expect(screen.getByText('La recherche des patients n’a pas pu aboutir.')).toBeTruthy();
  expect(store.getState().event).toMatchObject({ patientRefresh: false, toastErrorMessage: null });
});

test('rights that the platform has not given are asked for again with each refresh of the inbox', async () => {
  backEnd.answers.GetConnectedUserRights = () => new Refusal(503);
  await open();
  const refresh = () => run(() => store.dispatch(loadConversations()));
  const countAsked = () => backEnd.names().filter((name) => name === 'GetConnectedUserRights').length;
  await refresh();
  expect([countAsked(), store.getState().connectedUserInfos.userRights]).toEqual([2, null]);
  backEnd.answers.GetConnectedUserRights = () => ({ CanCreatePatients: true });
  await refresh();
  await refresh();
  expect([countAsked(), store.getState().connectedUserInfos.userRights]).toEqual([3, { CanCreatePatients: true }]);
});

test.each([
  [[403, 200], /: ORVAL\. Les autres ont été sauvegardés/, ['BRUNE']],
  [[500, 200], /^Les dossiers ont été sauvegardés, mais vos droits .* : ORVAL\./, ['ORVAL', 'BRUNE']],
  [[403, 500], /: ORVAL\. Les autres ont été sauvegardés, mais vos droits .* : BRUNE\./, ['BRUNE']],
])('with the answers %j for two patients, each who can be is saved on the phone', async (statuses, said, saved) => {
  await AsyncStorage.clear();
  store.dispatch(setPatientOfflineSave(true));
  const names = ['ORVAL', 'BRUNE'];
  backEnd.answers.SearchPatients = () => ({
    Patients: names.map((name, Id) => ({ Id: Id + 1, LastName: name, FullName: name })),
  });
  Object.assign(backEnd.answers, {
    GetAllPatientStepTemplateForOfflineMode: () => null,
    GetMainMedicalThemes: () => null,
    GetPatientSearchByPatientId: ({ query }: Received) => ({ Id: Number(query.patientId), City: 'BRUMEVAL' }),
  });
  backEnd.answers.GetUserStepTypeRightsOnPatient = ({ query }) => {
    const status = statuses[Number(query.idPatient) - 1];
    return status === 200 ? [] : new Refusal(status, '{"Message":"Hors du cercle de soins"}');
  };
  await open();
  for (const name of names) await run(() => fireEvent.press(screen.getByLabelText(new RegExp(name))));
  await run(() => fireEvent.press(screen.getByText(/sauver/i)));
  expect(store.getState().event.toastErrorMessage).toMatch(said);
  const copies = await new DataService().readPatientsFromAsyncStorage(7);
  // The list may be old.
  expect(copies).toEqual(saved.map((FullName) => expect.objectContaining({ FullName, City: 'BRUMEVAL' })));
});

test('the blank forms are loaded once a day, however often the network is lost', async () => {
  const template = 'GetAllPatientStepTemplateForOfflineMode';
  store.dispatch(setToggleFeatures({ patientFolder_offlineSave: true }));
  await open();
  for (const [passed, asked] of [
    [0, 1],
    [DAY, 2],
  ]) {
    jest.setSystemTime(Date.now() + passed);
    for (const isConnected of [false, true]) await run(() => store.dispatch(setInternetConnection(isConnected)));
    expect(backEnd.names().filter((name) => name === template)).toHaveLength(asked);
  }
});

test('the patients of a colleague can no longer be read on the phone once he has withdrawn his records', async () => {
  await AsyncStorage.clear();
  const service = new DataService();
  await service.savePatientsToAsyncStorage(7, 8, [{ Id: 1 }]);
  await service.savePatientsToAsyncStorage(7, 7, [{ Id: 2 }]);
  const readSaved = async () => (await service.readPatientsFromAsyncStorage(7)).map(({ Id }) => Id);
  await open();
  expect(await readSaved()).toEqual([1, 2]);
  const [tisane] = store.getState().userConnectionInfos.listeDelegants;
  const listeDelegants = [{ ...tisane, estDelegueDossier: false }];
  await run(() => store.dispatch(setUserConnectionInfos({ listeDelegants })));
  expect(await readSaved()).toEqual([2]);
});

test('the default filter makes the only first search, and the next page continues it', async () => {
  store.dispatch(setToggleFeatures({ user_isFiltresPatients: true }));
  backEnd.answers.GetUserSearchFiltersByUserId = () => [{ Id: 1, IsDefault: true, Content: '{"Sexe":"F"}' }];
  await open();
  await run(() => list().onEndReached());
  expect(searches().map(({ name, query }) => [name, query.page, query.sex])).toEqual([
    ['SearchPatients', '1', 'F'],
    ['SearchPatients', '2', 'F'],
  ]);
});

test('the filter dialog shows that a saved filter asks for a structure which the user has left', async () => {
  store.dispatch(setToggleFeatures({ user_isFiltresPatients: true }));
  backEnd.answers.GetUserSearchFiltersByUserId = () => [{ Id: 1, IsDefault: true, Content: '{"CenterId":5}' }];
  backEnd.answers.GetConnectedUserInformations = () => ({ UserOrganizations: [{ Id: 6, Label: 'Clinique du Val' }] });
  await open();
  expect(searches()[0].query.centerId).toBe('5');
  await run(() => fireEvent.press(screen.getByLabelText('Plus de critères')));
  const { items, selected } = screen.getByLabelText(/^Structures/).props as { items: unknown[]; selected: number };
  expect(items[selected]).toMatchObject({ label: 'Choix qui n’est plus proposé' });
});

test.each<[string, (ids: (number | null)[]) => unknown]>([
  ['whose record changes', (ids) => ids.unshift(...ids.splice(64, 2), ...ids.splice(2, 30))],
  ['who leaves the list', (ids) => ids.splice(3, 1)],
])('a patient %s between two pages makes nobody appear twice, and the next refresh lists all', async (_, change) => {
  // One record can't be read: the platform gives a null in its place.
  const ids = Array.from({ length: 71 }, (__, index) => index || null);
  backEnd.answers.SearchPatients = backEnd.answers.SearchPatientsMobile = ({ query }) => {
    const [page, limit] = [Number(query.page), Number(query.limit)];
    return { Patients: ids.slice((page - 1) * limit, page * limit).map((Id) => Id && { Id, LastName: `P${Id}` }) };
  };
  const loadAll = async () => {
    for (let page = 2; page <= 6; page++) await scrollToEnd();
  };
  await open();
  change(ids);
  await loadAll();
  expect(list().data).toHaveLength(listed().length);
  await run(() => store.dispatch(setPatientRefresh(true)));
  await loadAll();
  expect(list().data).toHaveLength(ids.length - 1);
});

test('all patients can be reached also after as many others as a page holds were changed', async () => {
  const patients = Array.from({ length: 90 }, (_, Id) => ({ Id, LastName: `P${Id}` }));
  let limit = 0;
  backEnd.answers.SearchPatients = backEnd.answers.SearchPatientsMobile = ({ query }) => {
    limit = Number(query.limit);
    return { Patients: patients.slice((Number(query.page) - 1) * limit, Number(query.page) * limit) };
  };
  await open();
  // The platform lists the latest changed first.
  patients.unshift(...patients.splice(2 * limit, limit));
  for (let page = 2; page <= 8; page++) await scrollToEnd();
  expect(listed()).toContain('P89');
});

test('the list ends also on a platform that gives its last page again for each later one', async () => {
  const pages: number[] = [];
  backEnd.answers.SearchPatients = backEnd.answers.SearchPatientsMobile = ({ query }) => {
    const [page, limit] = [Number(query.page), Number(query.limit)];
    pages.push(page);
    return { Patients: Array.from({ length: limit }, (_, index) => ({ Id: Math.min(page, 2) * limit + index })) };
  };
  await open();
  for (let page = 2; page <= 8; page++) await scrollToEnd();
  expect(pages).toEqual([1, 2, 3, 4]);
});

test('the choices of the filter dialog are asked for again where no answer came', async () => {
  store.dispatch(setToggleFeatures({ user_isFiltresPatients: true }));
  backEnd.answers.GetConnectedUserRights = backEnd.answers.GetConnectedUserInformations = () => ({});
  backEnd.answers.GetAllPatientStatusType = () => NO_NETWORK;
  await open();
  await run(() => fireEvent.press(screen.getByLabelText('Plus de critères')));
  const countAsked = (end: string) => backEnd.names().filter((name) => name === end).length;
  expect(countAsked('GetAllPatientStatusType')).toBe(1);
  backEnd.answers.GetAllPatientStatusType = () => [];
  await run(() => fireEvent.press(screen.getByText('Réessayer')));
  expect([countAsked('GetAllPatientStatusType'), countAsked('GetMainMedicalThemes')]).toEqual([2, 1]);
  expect(screen.queryByText('Réessayer')).toBeNull();
});

test('with 500 patients listed, neither a letter nor a further page draws a shown line again', async () => {
  const drawn = jest.spyOn(lineRules, 'getDeathText');
  backEnd.answers.SearchPatients = () => aPage('Tous', 1, 500);
  await open();
  const shown = new Set(drawn.mock.calls.map(([{ Id }]) => Id));
  expect(shown.size).toBeGreaterThan(0);
  expect(shown.size).toBeLessThan(100);

  drawn.mockClear();
  await run(() => list().onEndReached());
  expect(list().data).toHaveLength(500 + PAGE);
  await typeName('B', 0);
  expect(drawn.mock.calls.filter(([{ Id }]) => shown.has(Id))).toEqual([]);
});
