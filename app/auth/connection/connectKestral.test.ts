/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { ActeurDossierPatientService } from '@/annuaire/patients/ActeurDossierPatientService';
import { getAppConfig } from '@/core/config/appConfig';
import { NavigationService } from '@/core/navigation/NavigationService';
import {
  setConfigurationFrontFromServeur,
  setInternetConnection,
  setRegisterIdFirebase,
  setToggleFeatures,
} from '@/core/store/globalStatusSlice';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import type { AppStore } from '@/core/store/storeReference';
import { files } from '@/platform/files';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { issueCertificate } from '@/testing/issueCertificate';
import { networkLayer } from '@/testing/platform/certificate';
import { keychain, secrets } from '@/testing/platform/keychain';
import { press, seen, startWatched } from '@/testing/seen';
import { settle } from '@/testing/startStore';
import { registerNotificationOpeners } from '../notifications/openTarget';
import { setPatientNotification } from '../notifications/notificationSlice';
import { associateDeviceKestral } from '../pairing/associateDevice';
import { pairingRecord } from './pairingRecord';
import { reinitCompte } from './reinitCompte';
import { setUserTokenKestral } from './connectionRoutes';
import { type ConnectionStep, registerConnectionSteps, runPostponedSteps } from './connectionSteps';
import { connectUser } from './connectUser';
import { forgetLoading, getConfigurationFront, getFeatureConfiguration } from './getFeatureConfiguration';
import { globalConfigStep } from './globalConfigStep';
import { liveConnectionStep } from './liveConnectionStep';
import { notificationStep } from './notificationStep';
import { hearNetwork } from './reach';
import { setPsIdentifie } from './setPsIdentifie';
import { getCGU, respectCGU } from './termsOfUse';
import { updatePushNotifId } from './updatePushNotifId';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/files', () => ({ files: { download: jest.fn(), open: jest.fn() } }));

const HOUR = 3600 * 1000;
const CERTIFICATE_FAILURE = "Une erreur s'est produite avec le certificat.";
const { keyChainPin } = getAppConfig().envLocalStorageKey;

const infos = {
  idTechPSConnecte: '12',
  idCarte: 'C-12',
  libelle: 'Infirmière Brume',
  emailMSS: null,
  hasValidatedCGU: false,
  listeDelegants: [
    { idTechPs: 12, libelle: 'Infirmière Brume', emailMSS: null, estDelegueDiscussion: false },
    { idTechPs: 30, libelle: 'Dr Tisane', emailMSS: 'tisane@mss.example', estDelegueDiscussion: false },
  ],
};

let store: AppStore;
/** What the app did after the connection, in order. */
let followed: string[];
const follow = (name: string) => async () => void followed.push(name);
const rights: ConnectionStep = { name: 'rights', worksOffline: true, start: () => follow('rights') };

function start(isOnline = true): void {
  store = startWatched();
  store.dispatch(setRegisterIdFirebase('push-1'));
  store.dispatch(setConfigurationFrontFromServeur({ conversations: { form: { isFacturationEnabled: true } } }));
  store.dispatch(setToggleFeatures({ isTeleExpertise: true, isChangePatientHabilitationAvailable: true }));
  store.dispatch(setInternetConnection(isOnline));
  followed = [];
}

async function pairedWith(pin: string, end = Date.now() + 1000 * HOUR): Promise<void> {
  const certificateData = issueCertificate(`TqrW7${pin}`, new Date(end));
  await pairingRecord.write({ certificateData, idTechPs: '12' });
}

beforeEach(async () => {
  jest.clearAllMocks();
  await AsyncStorage.clear();
  networkLayer.certificate = null;
  backEnd.received = [];
  backEnd.answers = { connecte: () => infos };
  registerConnectionSteps(() => [
    rights,
    liveConnectionStep({ startConnection: follow('live'), closeConnection: () => undefined }),
    globalConfigStep({ getFacturationLevel: () => follow('billing') }),
    notificationStep,
  ]);
  start();
});

// After every case the busy flag must be down.
afterEach(() => expect(store.getState().globalStatus.isFetching).toBe(false));

test('token and PIN pair the device; terms accepted once are not asked for again without network', async () => {
  backEnd.answers.Certificate = () => new Refusal(500);
  await store.dispatch(setUserTokenKestral('token-1'));
  expect(await store.dispatch(associateDeviceKestral('1234'))).toBe(false);

  backEnd.answers.Certificate = ({ headers }) =>
    headers.authorization === 'Bearer token-1'
      ? { certificateData: issueCertificate('TqrW71234', new Date(Date.now() + 1000 * HOUR)), technicalId: 12 }
      : new Refusal(401);
  expect(await store.dispatch(associateDeviceKestral('1234'))).toBe(true);
  await settle();
  expect(seen).toEqual(['PINCodeStep', expect.stringMatching(/^Il y a eu une erreur/), 'CGUStep']);
  expect(store.getState().userConnectionInfos).toMatchObject({ kestralAuthToken: null, hasValidatedCGU: null });
  expect(followed).toEqual(['rights', 'live', 'billing']);

  backEnd.answers['validate-cgu'] = () => new Refusal(500);
  await store.dispatch(respectCGU());
  expect(store.getState().userConnectionInfos.hasValidatedCGU).toBeNull();
  backEnd.answers['validate-cgu'] = () => null;
  await store.dispatch(respectCGU());
  expect(store.getState().userConnectionInfos.hasValidatedCGU).toBe(true);

  start(false);
  backEnd.received = [];
  await store.dispatch(connectUser('1234'));
  await settle();
  expect(store.getState().userConnectionInfos).toMatchObject({ idTechPs: '12', hasValidatedCGU: true });
  expect(followed).toEqual(['rights']);
  expect(backEnd.received).toEqual([]);
  expect(seen).toEqual([]);

  store.dispatch(setInternetConnection(true));
  await store.dispatch(runPostponedSteps());
  await store.dispatch(runPostponedSteps());
  expect(followed).toEqual(['rights', 'live', 'billing']);
});

test('a start without network tells of no failure, and has its configuration once there is one', async () => {
  start(false);
  store.dispatch(setConfigurationFrontFromServeur(null));
  await store.dispatch(getFeatureConfiguration());
  expect([backEnd.received, seen]).toEqual([[], []]);
  store.dispatch(setInternetConnection(true));
  backEnd.answers = { front: () => ({ common: {} }) };
  expect(await store.dispatch(getConfigurationFront())).toEqual({ common: {} });
});

test.each([
  ['without network', false, null],
  ['on a network without internet', true, NO_NETWORK],
])('a first login %s says what it lacks', async (_, hasNetwork, reply) => {
  await pairedWith('1234');
  start(hasNetwork);
  backEnd.answers = { '': () => reply };
  await store.dispatch(connectUser('1234'));
  await settle(13000);
  expect(seen).toEqual([expect.stringMatching(/^La première connexion a besoin d’internet/)]);
});

describe('on a network without internet', () => {
  beforeEach(async () => {
    await pairedWith('1234');
    await pairingRecord.writeIdentity({ ...infos, hasValidatedCGU: true });
  });

  test.each([
    ['fail', NO_NETWORK],
    ['hang', HELD],
  ])(
    'where requests %s, the PIN opens what the device remembers, and the app is online once a server answers',
    async (_, reply) => {
      backEnd.answers = { '': () => reply };
      await store.dispatch(connectUser('1234'));
      await settle(13000);
      expect(seen).toEqual([]);
      expect(store.getState().userConnectionInfos).toMatchObject({ idTechPs: '12', hasValidatedCGU: true });
      expect(followed).toEqual(['rights']);
      // The system tells of the same network again, or of another one without internet.
      store.dispatch(hearNetwork(true));
      await settle(20000);
      expect(store.getState().globalStatus.hasInternetConnection).toBe(false);

      backEnd.answers[''] = () => new Refusal(500);
      await settle(20000);
      expect(store.getState().globalStatus.hasInternetConnection).toBe(true);
      await store.dispatch(runPostponedSteps());
      expect(followed).toContain('live');
    },
  );

  test('the configuration that was asked for there is asked for again on the next network', async () => {
    store.dispatch(setConfigurationFrontFromServeur(null));
    backEnd.answers = { '': () => HELD };
    void store.dispatch(getFeatureConfiguration());
    await settle();
    forgetLoading();
    backEnd.answers = { front: () => ({ common: {} }) };
    expect(await store.dispatch(getConfigurationFront())).toEqual({ common: {} });
  });

  test('a start to which the server gives no switches has those of the start before', async () => {
    const switches = { isDemandeAppui: true };
    backEnd.answers = { GetFeaturesConfigurationsMobile: () => switches, front: () => ({}) };
    await store.dispatch(getFeatureConfiguration());
    store.dispatch(setToggleFeatures(null));
    backEnd.answers = { '': () => new Refusal(500) };
    await store.dispatch(getFeatureConfiguration());
    expect(store.getState().globalStatus.toggleFeatureFromServeur).toEqual(switches);
  });

  test('switches that got no answer are asked for again, also if the configuration has come', async () => {
    backEnd.answers = { front: () => ({ common: {} }), GetFeaturesConfigurationsMobile: () => NO_NETWORK };
    await store.dispatch(getFeatureConfiguration());
    backEnd.answers.GetFeaturesConfigurationsMobile = () => ({ isStatut: false });
    await store.dispatch(getConfigurationFront());
    expect(store.getState().globalStatus.toggleFeatureFromServeur).toEqual({ isStatut: false });
    backEnd.received = [];
    await store.dispatch(getConfigurationFront());
    expect(backEnd.received).toEqual([]);
  });

  test.each([
    ['a wrong PIN', '9999', NO_NETWORK, NO_NETWORK],
    ['a certificate on which only the secured server hangs up', '1234', NO_NETWORK, null],
    ['a refusal', '1234', new Refusal(403), NO_NETWORK],
  ])('%s opens nothing', async (_, pin, secured, open) => {
    backEnd.answers = { '': () => open, connecte: () => secured };
    await store.dispatch(connectUser(pin)).catch(() => undefined);
    await settle(13000);
    expect(seen).toHaveLength(1);
    expect(store.getState().userConnectionInfos.idTechPs).toBeNull();
    expect(store.getState().globalStatus.hasInternetConnection).toBe(true);
  });
});

test.each([
  ['a wrong PIN', CERTIFICATE_FAILURE, () => pairedWith('9999')],
  [
    'a damaged certificate',
    CERTIFICATE_FAILURE,
    () => pairingRecord.write({ certificateData: 'AAAA', idTechPs: '12' }),
  ],
  ['no certificate at all', CERTIFICATE_FAILURE, async () => undefined],
  [
    'an unreadable certificate',
    'Connexion impossible, le mot de passe renseigné est incorrect.',
    async () => void jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(new Error('too big')),
  ],
])('%s is refused', async (_case, message, prepare) => {
  await prepare();
  await expect(store.dispatch(connectUser('1234'))).rejects.toBe('INVALID_CREDENTIALS');
  expect(seen).toEqual([message]);
  expect(store.getState().globalStatus.isFetching).toBe(false);
  expect(backEnd.received).toEqual([]);
});

test('a reset made while the certificate is being opened leaves none installed', async () => {
  await pairedWith('1234');
  const connection = store.dispatch(connectUser('1234'));
  await store.dispatch(reinitCompte());
  await connection;
  await settle();
  expect(networkLayer.certificate).toBeNull();
  expect(seen).toEqual(['UserPairing']);
});

test('a certificate that ends within a day has the device paired anew, but only with network', async () => {
  await keychain.set(keyChainPin, '1234');
  await pairedWith('1234', Date.now() + 20 * HOUR);
  await pairingRecord.writeIdentity({ ...infos, hasValidatedCGU: true });
  start(false);
  await store.dispatch(connectUser('1234'));
  await settle();
  expect(seen).toEqual([]);
  expect(store.getState().userConnectionInfos.idTechPs).toBe('12');

  start();
  networkLayer.certificate = null;
  await store.dispatch(connectUser('1234'));
  expect(seen).toEqual([getAppConfig().messages.expiredCertificat]);
  expect(store.getState().globalStatus.isFetching).toBe(false);
  expect(networkLayer.certificate).toBeNull();

  press('Se reconnecter');
  await settle();
  expect(seen).toContain('UserPairing');
  expect(await pairingRecord.read()).toEqual({});
  expect(secrets.size).toBe(0);
});

test.each([
  ['a failure', new Refusal(500)],
  ['nonsense', 'bonjour'],
  ['nothing', null],
])('%s in place of the professional leaves a way to try again', async (_case, answer) => {
  await pairedWith('1234');
  backEnd.answers.connecte = () => answer;
  await store.dispatch(connectUser('1234'));
  await settle();
  expect(seen).toEqual([expect.stringMatching(/^Une erreur s'est produite lors de la récupération des données liés/)]);
  expect(store.getState().userConnectionInfos.idTechPs).toBeNull();
  expect(await pairingRecord.readIdentity()).toBeNull();
  expect(store.getState().globalStatus.isFetching).toBe(false);

  backEnd.answers.connecte = () => infos;
  await store.dispatch(connectUser('1234'));
  await settle();
  expect(store.getState().userConnectionInfos.idTechPs).toBe('12');
});

test('a live connection that fails is reported, and the rest follows all the same', async () => {
  const open = jest.fn(() => async () => undefined);
  registerNotificationOpeners({ dossier: open });
  jest.spyOn(NavigationService, 'isOpen').mockReturnValue(true);
  const startConnection = () => Promise.reject(new Error('refused'));
  registerConnectionSteps(() => [
    liveConnectionStep({ startConnection, closeConnection: () => undefined }),
    globalConfigStep({ getGlobalAlertMessage: async () => ({ AlertTitle: 'Panne', RenderAlertTitleMobile: true }) }),
    notificationStep,
  ]);
  store.dispatch(setPatientNotification({ notificationType: 'dossier', patientId: '5' }));
  await pairedWith('1234');
  await store.dispatch(connectUser('1234'));
  await settle();
  expect(seen).toContainEqual(expect.stringMatching(/^Erreur de connexion au serveur WebSocket/));
  expect(backEnd.names()).toContain('CreateDevice');
  expect(backEnd.names()).not.toContain('AddTraceConnexion');
  expect(store.getState().event.globalAlert?.title).toBe('Panne');
  expect(open).toHaveBeenCalledTimes(1);
});

test('the phone is registered for its owner, also when he already acts for a colleague', async () => {
  store.dispatch(setUserConnectionInfos({ idTechPs: '12', idTechPsIdentifie: 30 }));
  await store.dispatch(updatePushNotifId());
  await settle();
  expect(backEnd.received.at(-1)).toMatchObject({ name: 'CreateDevice', body: { idTechPsIdentifie: '12' } });
});

test('acting for a colleague opens what he delegated, and the own account always everything', async () => {
  const load = jest.spyOn(ActeurDossierPatientService, 'getPatientsFollowByPS').mockResolvedValue([]);
  await pairedWith('1234');
  await store.dispatch(connectUser('1234'));
  await settle();
  expect(store.getState().userConnectionInfos).toMatchObject({ idTechPsIdentifie: '12', canAccessRSP: true });
  await store.dispatch(setPsIdentifie('30'));
  expect(store.getState().userConnectionInfos).toMatchObject({
    idTechPsIdentifie: '30',
    libellePsIdentifie: 'Dr Tisane',
    canAccessRSP: false,
  });
  expect(load).toHaveBeenCalledTimes(2);
});

test.each([
  ['download', "Impossible d'afficher les CGU : Erreur lors du téléchargement des CGU."],
  [
    'open',
    "Impossible d'afficher les CGU : On dirait que vous n'avez pas d'applications qui permettent de lire un pdf.",
  ],
] as const)('terms of use that the device fails to %s', async (operation, message) => {
  jest.mocked(files[operation]).mockRejectedValueOnce(new Error('refused'));
  await store.dispatch(getCGU());
  expect(seen).toEqual([message]);
});
