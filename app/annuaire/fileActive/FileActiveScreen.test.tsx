import { act, fireEvent, screen } from '@testing-library/react-native';

import { setInternetConnection, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { appState, type AppStateValue } from '@/platform/appState';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { getListePatientsParMotsClefs } from '../patients/fileActiveActions';
import { setSearchText } from '../patients/fileActiveSlice';
import { FileActiveScreen } from './FileActiveScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const navigation = { goBack: jest.fn(), isFocused: jest.fn() };
const EMPTY = /^Aucun patient ne correspond/;
const isShown = (text: RegExp) => screen.queryAllByText(text).length > 0;

let store: ReturnType<typeof startConnected>;
const after = (change: () => unknown) =>
  act(async () => {
    change();
    await settle();
  });

let hearAppState: (state: AppStateValue) => void;

beforeEach(async () => {
  store = startConnected();
  navigation.isFocused.mockReturnValue(true);
  jest.spyOn(appState, 'addListener').mockImplementation((listener) => {
    hearAppState = listener;
    return () => undefined;
  });
  backEnd.answers = {
    '/api/v2/patients': () => ({ suivis: [{ ippr: '1', nomUsuel: 'ALGUE' }], derniersConsultes: [] }),
    GetListePatientsParMotsClefs: () => [{ ippr: '2', nomUsuel: 'ZINC' }],
  };
  renderWithStore(<FileActiveScreen route={{ name: 'FileActive' }} navigation={navigation} />, store);
  await after(() => undefined);
});

test('after a change of account the open chooser loads its patients, and never says that there are none', async () => {
  expect(isShown(/ALGUE/)).toBe(true);
  backEnd.answers['/api/v2/patients'] = () => HELD;
  await after(() => store.dispatch(setUserAgirAuNomDe(8)));
  expect([isShown(/ALGUE/), isShown(EMPTY)]).toEqual([false, false]);
  // The answer for Dr Tisane comes once the user acts for himself again.
  backEnd.answers['/api/v2/patients'] = () => new Refusal();
  await after(() => store.dispatch(setUserAgirAuNomDe(7)));
  await after(() => backEnd.take('/api/v2/patients').answer({ suivis: [{ ippr: '3', nomUsuel: 'TISANE' }] }));
  expect([isShown(/TISANE/), isShown(EMPTY), isShown(/Réessayer/)]).toEqual([false, false, true]);
});

test('a patient may be created only once the search was answered; until then Enter searches again', async () => {
  const isOffered = () => isShown(/créer un patient/);
  const enter = () => after(() => fireEvent(screen.getByPlaceholderText('Rechercher un patient'), 'submitEditing'));
  const countAsked = () => backEnd.names().filter((name) => name === 'GetListePatientsParMotsClefs').length;
  backEnd.answers.GetListePatientsParMotsClefs = () => HELD;
  await after(() => store.dispatch(setSearchText('zi')));
  await enter();
  await enter();
  expect([isOffered(), countAsked()]).toEqual([false, 1]);
  await after(() => backEnd.take('GetListePatientsParMotsClefs').answer(new Refusal()));
  expect(isOffered()).toBe(false);
  backEnd.answers.GetListePatientsParMotsClefs = () => [];
  await enter();
  expect([isOffered(), countAsked()]).toEqual([true, 2]);
});

test.each([
  ['searches again: the patient may have been created on a web page', true, 1],
  ['searches nothing below another screen', false, 0],
])('an app that comes back to the front %s', async (_, isFocused, searches) => {
  await after(() => store.dispatch(setSearchText('zi')));
  navigation.isFocused.mockReturnValue(isFocused);
  await after(() => ['background' as const, 'active' as const].forEach(hearAppState));
  expect(backEnd.names().filter((name) => name === 'GetListePatientsParMotsClefs')).toHaveLength(searches);
});

test('a search made for another account is asked for again before a patient may be created', async () => {
  await after(() => store.dispatch(getListePatientsParMotsClefs('zi')));
  expect(isShown(/ZINC/)).toBe(true);
  await after(() => store.dispatch(setUserAgirAuNomDe(8)));
  expect([isShown(/ZINC/), isShown(/créer un patient/), isShown(/Lancer la recherche/)]).toEqual([false, false, true]);
});

test('nobody is offered to follow before the followed patients are known', async () => {
  await after(() => store.dispatch(setToggleFeatures({ isChangePatientHabilitationAvailable: true })));
  expect([isShown(/ALGUE/), screen.queryByLabelText(/^Suivre/)]).toEqual([true, null]);
  // There was no network when the account was chosen: they are asked for with the list.
  backEnd.answers.GetPatientsSuivisParProfessionnel = () => undefined;
  await after(() => store.dispatch(setInternetConnection(false)));
  await after(() => store.dispatch(setInternetConnection(true)));
  expect(screen.getByLabelText(/^Suivre ALGUE/)).toBeTruthy();
});
