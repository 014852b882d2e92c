/** @jest-environment node */
import {
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';

import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { alert } from '@/platform/alert';
import type { ShowAlert } from '@/platform/alert/types';
import { links } from '@/platform/links';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { getActeurPatient, updateActeurPatient } from '../lists/acteurPatientActions';
import { getFileActive, getListePatientsParMotsClefs } from './fileActiveActions';
import { setSearchText, setSelectedPatient } from './fileActiveSlice';
import { openQslPatientCreation, verifyQslAccess } from './qslActions';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/links', () => ({ links: { open: jest.fn() } }));
jest.mock('@/platform/alert', () => ({
  alert: jest.fn<void, Parameters<ShowAlert>>((_title, _text, buttons) => buttons?.[0].onPress?.()),
}));
jest.mock('expo-location', () => ({
  PermissionStatus: { DENIED: 'denied' },
  getForegroundPermissionsAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));

const LIENS = [
  { ippr: '770', idActeurPatient: 5 },
  { ippr: '88', idActeurPatient: 6 },
];

test.each([
  ['7', '77', 'AjouterActeurPatientPS', /^Ce patient a bien été ajouté à votre file active\.\nVous appairaissez/],
  ['8', '77', 'AjouterActeurPatientPS', /^Ce patient .* ajouté à la file active de Dr Tisane\.\nDr Tisane apparait/],
  ['7', 88, 'SupprimerActeurPatientPS', /^Ce patient a bien été retiré de votre file active\.\nVous n'apparaissez/],
])('account %s follows or leaves patient %s', async (compte, ippr, operation, toast) => {
  const store = startConnected();
  store.dispatch(setUserAgirAuNomDe(compte));
  backEnd.answers.GetPatientsSuivisParProfessionnel = () => LIENS;
  await store.dispatch(getActeurPatient());

  expect(await store.dispatch(updateActeurPatient(ippr))).toBe(true);
  const idTechPsIdentifie = compte;
  const body =
    operation === 'SupprimerActeurPatientPS'
      ? { idTechPsIdentifie, idActeur: 6 }
      : { idTechPsIdentifie, ippr, idStatutActeur: 1, delaiRecurrenceJour: 90, habiliter: false };
  expect(backEnd.received[1]).toMatchObject({ name: operation, body });
  expect(store.getState().event.toastMessage).toMatch(toast);
  await settle();
  expect(backEnd.names()).toHaveLength(3);
});

test('a change that failed says so, to the person and to the icon, and the links are read again', async () => {
  const store = startConnected();
  backEnd.answers.AjouterActeurPatientPS = () => new Refusal(500);
  expect(await store.dispatch(updateActeurPatient('77'))).toBe(false);
  expect(store.getState().event).toMatchObject({
    toastMessage: null,
    toastErrorMessage: "Une erreur s'est produite lors de la mise à jour des acteurs du patient",
  });
  expect(backEnd.names()).toEqual(['AjouterActeurPatientPS', 'GetPatientsSuivisParProfessionnel']);
});

test("the links of the previous account never serve the next one's", async () => {
  const store = startConnected();
  backEnd.answers.GetPatientsSuivisParProfessionnel = () => LIENS;
  await store.dispatch(getActeurPatient());
  backEnd.answers.GetPatientsSuivisParProfessionnel = () => HELD;
  const asked = store.dispatch(getActeurPatient());
  store.dispatch(setUserAgirAuNomDe('8'));
  await settle();
  backEnd.take('GetPatientsSuivisParProfessionnel').answer(LIENS);
  await asked;
  expect(store.getState().professionnels.listeActeurPatient).toBeUndefined();
});

test('a search of patients: the newest counts, and the server may refuse with its own words', async () => {
  const store = startConnected();
  backEnd.answers.GetListePatientsParMotsClefs = ({ url }) => (url.includes('=a&') ? HELD : [{ ippr: '2' }]);
  void store.dispatch(getListePatientsParMotsClefs('a'));
  void store.dispatch(getListePatientsParMotsClefs('algue'));
  await settle();
  backEnd.take('GetListePatientsParMotsClefs').answer([{ ippr: '1' }]);
  await settle();
  expect(store.getState().patientMs.patientsAnnuaire).toEqual([{ ippr: '2' }]);

  void store.dispatch(getListePatientsParMotsClefs('a'));
  await settle();
  store.dispatch(setSearchText('al'));
  backEnd.take('GetListePatientsParMotsClefs').answer([{ ippr: '1' }]);
  await settle();
  expect(store.getState().patientMs).toMatchObject({ searchText: 'al', recherche: null, patientsAnnuaire: [] });

  const tooManyResults = 'Trop de patients correspondent.';
  backEnd.answers.GetListePatientsParMotsClefs = () => new Refusal(400, JSON.stringify({ message: tooManyResults }));
  void store.dispatch(getListePatientsParMotsClefs('al'));
  await settle();
  expect(store.getState().patientMs).toMatchObject({
    tooManyResuts: tooManyResults,
    patientsAnnuaire: [{ tooManyResults }],
  });
  expect(store.getState().globalStatus.isFetching).toBe(false);

  backEnd.answers.GetListePatientsParMotsClefs = () => new Refusal(502, '<html>');
  void store.dispatch(getListePatientsParMotsClefs('alg'));
  await settle();
  expect(store.getState().event.toastErrorMessage).toBe('Une erreur est survenue durant le chargement des données');
  const failed = { searchText: 'alg', recherche: { status: 'failed' }, patientsAnnuaire: [], tooManyResuts: null };
  expect(store.getState().patientMs).toMatchObject(failed);

  delete backEnd.answers.GetListePatientsParMotsClefs;
  void store.dispatch(getListePatientsParMotsClefs('algues'));
  await settle();
  expect(store.getState().patientMs).toMatchObject({ tooManyResuts: null, patientsAnnuaire: [] });
});

const GRANTED = { granted: true };
const UNDECIDED = { status: 'undetermined', canAskAgain: true };
const REFUSED_ONCE = { status: 'denied', canAskAgain: true };
const REFUSED = { status: 'denied', canAskAgain: false };
const DISTANCES = { 1: 250, 2: null };
const FAILURE = "Une erreur est survenue durant la géolocalisation de l'appareil";

test.each([
  // permission, answer to the question, whether the device has a position, explained, distances, error
  ['allowed before', GRANTED, null, true, false, DISTANCES, null],
  ['allowed now', UNDECIDED, GRANTED, true, false, DISTANCES, null],
  ['refused now', UNDECIDED, REFUSED_ONCE, true, false, {}, null],
  ['allowed after a refusal', REFUSED_ONCE, GRANTED, true, true, DISTANCES, null],
  ['refused for good', REFUSED, REFUSED, true, false, {}, null],
  ['allowed but unknown', GRANTED, null, false, false, {}, FAILURE],
])('the followed patients, and how far they are when the position is %s', async (_, ...given) => {
  const [permission, answer, isLocated, isExplained, distances, error] = given;
  jest.mocked(alert).mockClear();
  jest.mocked(getForegroundPermissionsAsync).mockResolvedValue(permission as never);
  jest.mocked(requestForegroundPermissionsAsync).mockResolvedValue(answer as never);
  jest.mocked(getCurrentPositionAsync).mockImplementation(async () => {
    if (!isLocated) throw new Error('Location services are off.');
    return { coords: { latitude: 1.5, longitude: -2 } } as never;
  });
  const store = startConnected();
  store.dispatch(setToggleFeatures({ isFileActiveDistancePatientTab: true }));
  backEnd.answers = {
    patients: () => ({ suivis: [{ ippr: '1' }, { ippr: '2' }], derniersConsultes: [{ ippr: '3' }] }),
    GetListeDistancePatients: ({ url }) =>
      url.split('GetListeDistancePatients')[1] === '?listeIpprs=1%2C2&latitude=1.5&longitude=-2'
        ? [
            { ippr: '1', distance: 250 },
            { ippr: '2', distance: null },
          ]
        : null,
  };
  await store.dispatch(getFileActive());
  await settle();
  expect(store.getState().patientMs).toMatchObject({
    patients: [{ ippr: '1' }, { ippr: '2' }],
    derniersDossiersConsultes: [{ ippr: '3' }],
  });
  expect(store.getState().patientMs.distancesPatients).toEqual(distances);
  expect(store.getState().event.toastErrorMessage).toBe(error);
  expect(alert).toHaveBeenCalledTimes(isExplained ? 1 : 0);
});

test('a portal account is looked for until there is one, and made on the page of this patient', async () => {
  const store = startConnected({ workflow: { creating: { patient: { ippr: '7/8' } } } });
  const answers = [false, true];
  backEnd.answers['qsl-account'] = () => answers.shift();
  for (const has of [false, true, true]) {
    expect(await store.dispatch(verifyQslAccess()).unwrap()).toEqual({ has, ippr: '7/8' });
  }
  expect(backEnd.received).toHaveLength(2);

  const urlCreatePatientQslAccount = 'https://portail.example/creer/{idPatient}?de=kalyra';
  store.dispatch(setConfigurationFrontFromServeur({ patient: { urlCreatePatientQslAccount } }));
  await store.dispatch(openQslPatientCreation());
  expect(links.open).toHaveBeenCalledWith('https://portail.example/creer/7%2F8?de=kalyra');
});

test.each([
  [
    'of the coordination',
    { ippr: 1, firstName: 'Ana', lastName: 'Zinc', birthName: 'Algue', identityStatus: 'PROV' },
    'PROV',
  ],
  ['of a conversation', { idPatient: 1, prenom: 'Ana', nomUsuel: 'Zinc', nomNaissance: 'Algue' }, undefined],
])('the selected patient, from a record %s', (_, patient, identityStatus) => {
  const store = startConnected();
  store.dispatch(setSelectedPatient(patient));
  const { selectedPatient } = store.getState().patientMs;
  expect(selectedPatient).toMatchObject({ ippr: 1, prenom: 'Ana', nom: 'Zinc', nomNaissance: 'Algue' });
  expect(selectedPatient?.identityStatus).toBe(identityStatus);
});
