/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { getAppConfig } from '@/core/config/appConfig';
import {
  setConfigurationFrontFromServeur,
  setInternetConnection,
  setRegisterIdFirebase,
} from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { links } from '@/platform/links';
import { push } from '@/platform/push';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { issueCertificate } from '@/testing/issueCertificate';
import { networkLayer } from '@/testing/platform/certificate';
import { keychain, secrets } from '@/testing/platform/keychain';
import { press, seen, startWatched } from '@/testing/seen';
import { settle } from '@/testing/startStore';
import { connectUser } from '../connection/connectUser';
import { renewIdentity } from '../connection/getInformationsPsConnecte';
import { checkCertificate } from '../connection/offerRenewal';
import { setPsIdentifie } from '../connection/setPsIdentifie';
import { registerConnectionSteps } from '../connection/connectionSteps';
import { disconnectUser } from '../connection/disconnectUser';
import { globalConfigStep } from '../connection/globalConfigStep';
import { liveConnectionStep } from '../connection/liveConnectionStep';
import { registerMissingDevice } from '../connection/updatePushNotifId';
import { setPatientNotification } from '../notifications/notificationSlice';
import { onNotification } from '../notifications/onNotification';
import { associateDeviceOtp, autoPairAndConnectUser } from './associateDevice';
import { enterLogin } from './enterLogin';
import { readPairing } from './readPairing';
import { reinitCompte } from '../connection/reinitCompte';
import { createPSPasswordAndRequestOtp, requestChangePassword, requestOtp } from './requestOtp';

jest.mock('@/platform/links', () => ({ links: { open: jest.fn(async () => undefined) } }));

const { PREFIX } = getAppConfig().constant;
const A = expect.stringMatching(/^Il y a eu une erreur lors de l'association/);

const infos = {
  idTechPSConnecte: 'PS-1',
  idCarte: 'C-1',
  libelle: 'Dr Tisane',
  emailMSS: null,
  hasValidatedCGU: true,
  listeDelegants: [{ idTechPs: 'PS-1', libelle: 'Dr Tisane', emailMSS: null, estDelegueDiscussion: false }],
};
const live = { startConnection: jest.fn(async () => undefined), closeConnection: jest.fn() };

let store: AppStore;

beforeEach(async () => {
  jest.clearAllMocks();
  await AsyncStorage.clear();
  secrets.clear();
  networkLayer.certificate = null;
  backEnd.received = [];
  backEnd.answers = {
    GetPsConnexionInfosKalyra: () => ({ d: { HasMdpPortail: true, HasEmail: true, HasSms: false } }),
    RequestOtpMail: () => ({ Status: 6, OTPRequestId: 'otp-1', SentTo: [{ Type: 1, Value: 't@e.example' }] }),
    Authenticate: () => ({ Status: 1, ArtefactId: 'artefact-1' }),
    CreateProtectedCertificateFromArtefact: () => ({
      CertificateData: issueCertificate(`${PREFIX}secret`, new Date(Date.now() + 1e9)),
      TechnicalId: 1,
    }),
    connecte: () => infos,
  };
  registerConnectionSteps(() => [liveConnectionStep(live), globalConfigStep({})]);
  store = startWatched();
  store.dispatch(setRegisterIdFirebase('push-1'));
  store.dispatch(setConfigurationFrontFromServeur({}));
});

// After every case the busy flag must be down.
afterEach(() => expect(store.getState().globalStatus.isFetching).toBe(false));

async function pair(): Promise<void> {
  await store.dispatch(enterLogin('tisane'));
  await store.dispatch(requestOtp('secret', 'tisane', 'mail'));
  const { otpRequestId, password } = store.getState().userConnectionInfos;
  await store.dispatch(associateDeviceOtp('123456', otpRequestId, password ?? ''));
  await settle();
}

test.each([
  ['numbers', 6, 1],
  ['texts', '6', '1'],
])(
  'login, password and code pair the device and leave no secret behind, with %s as statuses',
  async (_, sent, paired) => {
    Object.assign(backEnd.answers, {
      RequestOtpMail: () => ({ Status: sent, OTPRequestId: 'otp-1' }),
      Authenticate: () => ({ Status: paired, ArtefactId: 'artefact-1' }),
    });
    await pair();

    expect(seen).toEqual(['PasswordStep', 'EnterCodeOtpStep']);
    const { userConnectionInfos, globalStatus } = store.getState();
    expect(userConnectionInfos).toMatchObject({
      idTechPs: 'PS-1',
      idTechPsIdentifie: 'PS-1',
      libelle: 'Dr Tisane',
      canAccessRSP: true,
      hasValidatedCGU: true,
      password: null,
      codeActivation: null,
      otpRequestId: null,
      kestralAuthToken: null,
    });
    expect(globalStatus).toMatchObject({ appairageRequired: false, uniqueId: 'uuid-1', isFetching: false });
    expect(live.startConnection).toHaveBeenCalledWith('PS-1', infos.listeDelegants);
    expect(await AsyncStorage.getItem('vorneIdTechPs')).toBe('1');
    const artefact = { artefactId: 'artefact-1', password: 'secret', prefix: PREFIX, senderId: 'KalyraMobile' };
    expect(backEnd.received).toEqual(
      expect.arrayContaining([
        expect.objectContaining({
          name: 'GetPsConnexionInfosKalyra',
          body: { login: 'tisane', idTechPsIdentifie: null },
        }),
        expect.objectContaining({ name: 'CreateProtectedCertificateFromArtefact', body: artefact }),
        expect.objectContaining({
          name: 'CreateDevice',
          body: expect.objectContaining({ idTechPsIdentifie: 'PS-1', deviceUuid: 'uuid-1', registrationId: 'push-1' }),
        }),
        expect.objectContaining({ name: 'AddTraceConnexion' }),
        expect.objectContaining({ name: 'MAJPreferencesPSKalyra', body: { kalyra: true } }),
      ]),
    );
  },
);

test.each([
  [{ HasMdpPortail: true, HasCodeActivation: true }, ['PasswordStep']],
  [{ HasMdpPortail: false, HasCodeActivation: true }, ['ActivationCodeStep']],
  [null, ['Identifiant inconnu : Cet identifiant utilisateur est inconnu.']],
  [{}, [expect.stringMatching(/^Identifiant inconnu/)]],
  [
    { HasMdpPortail: false, HasEmail: false, HasSms: false, HasCodeActivation: false },
    [expect.stringMatching(/^Accès inactif/)],
  ],
  [{ HasEmail: true }, [expect.stringMatching(/^Accès inactif : Rendez-vous sur .* pour activer votre accès\.$/)]],
  [new Refusal(500, 'panne'), ['Une erreur est survenue lors de la récupération des informations de connexion.']],
])('an account described as %j', async (described, expected) => {
  backEnd.answers.GetPsConnexionInfosKalyra = () => described;
  await store.dispatch(enterLogin('tisane'));
  expect(seen).toEqual(expected);
  press('Activer mon accès');
  for (const [address] of jest.mocked(links.open).mock.calls) expect(address).toMatch(/^https?:\/\//);
  expect(store.getState().globalStatus.isFetching).toBe(false);
});

test.each([
  [2, "La connexion par OTP n'est pas active."],
  [5, 'Demande de code OTP refusé : Le mot de passe renseigné est incorrect.'],
  [7, 'Demande de code OTP refusé : Trop de demande. Veuillez attendre 5 minutes puis réessayer.'],
  [3, 'Une erreur technique est survenue. Si le problème persiste, contacter la hotline.'],
])('a code refused with status %i', async (Status, message) => {
  backEnd.answers.RequestOtpMail = () => ({ Status });
  await store.dispatch(requestOtp('secret', 'tisane', 'mail'));
  expect(seen).toEqual([message]);
  expect(store.getState().userConnectionInfos.password).toBeNull();
});

test('terms of use that wait for their acceptance open outside the app', async () => {
  backEnd.answers.RequestOtpSms = () => ({ Status: 9 });
  backEnd.answers.CGUValidationRequest = () => ({ target: 'https://site.example/charte' });
  await store.dispatch(requestOtp('secret', 'tisane', 'sms'));
  expect(links.open).toHaveBeenCalledWith('https://site.example/charte');
  expect(backEnd.names()).not.toContain('GenerateWebToken');
});

test.each([
  ['{"Message":"FunctionalError : InvalidChangePasswordGuid"}', "Le code d'activation utilisé n'est pas valide."],
  ['panne', "Une erreur est survenue durant l'activation du compte, veuillez réessayer."],
])('an activation refused with %s', async (text, message) => {
  backEnd.answers.ChangePassword = () => new Refusal(400, text);
  await store.dispatch(createPSPasswordAndRequestOtp('TISANE-1', 'tisane', 'secret', 'mail'));
  expect(seen).toEqual([message]);
  expect(backEnd.names()).toEqual(['ChangePassword']);
});

test('an activation whose answer was lost has used its code, and goes on at the next try', async () => {
  const activate = () => store.dispatch(createPSPasswordAndRequestOtp('TISANE-2', 'tisane', 'secret', 'mail'));
  backEnd.answers.ChangePassword = () => NO_NETWORK;
  await activate();
  backEnd.answers.ChangePassword = () => new Refusal(400, '{"Message":"FunctionalError : InvalidChangePasswordGuid"}');
  await activate();
  expect(seen.at(-1)).toBe('EnterCodeOtpStep');
});

test('an activated account is sent its code, at the second try too, and a forgotten password its instructions', async () => {
  store.dispatch(setUserConnectionInfos({ codeActivation: 'TISANE-1' }));
  const activate = () => {
    const { codeActivation } = store.getState().userConnectionInfos;
    return store.dispatch(createPSPasswordAndRequestOtp(codeActivation, 'tisane', 'secret', 'mail'));
  };
  const { RequestOtpMail } = backEnd.answers;
  backEnd.answers.RequestOtpMail = () => new Refusal(500);
  await activate();
  backEnd.answers.RequestOtpMail = RequestOtpMail;
  await activate();
  expect(backEnd.received[0].body).toMatchObject({ codeActivation: 'TISANE-1', loginParametrable: 'tisane' });
  expect(backEnd.names()).toEqual(['ChangePassword', 'RequestOtpMail', 'RequestOtpMail']);
  expect(seen).toEqual([expect.stringMatching(/^Une erreur technique est survenue/), 'EnterCodeOtpStep']);
  expect(await store.dispatch(requestChangePassword('tisane'))).toBe(true);
  backEnd.answers.RequestPasswordChange = () => new Refusal(500);
  expect(await store.dispatch(requestChangePassword('tisane'))).toBe(false);
});

test.each([
  [
    'Authenticate',
    { Status: 'AuthenticationFailed', Message: 'Ce code a déjà été utilisé.' },
    'Ce code a déjà été utilisé.',
  ],
  ['Authenticate', new Refusal(500), A],
  ['CreateProtectedCertificateFromArtefact', { CertificateData: 'abc' }, A],
  ['CreateProtectedCertificateFromArtefact', 'nonsense', A],
])('when %s answers %j, nothing is stored and the code can be tried again', async (name, answer, message) => {
  backEnd.answers[name] = () => answer;
  await pair();
  expect(seen).toEqual(['PasswordStep', 'EnterCodeOtpStep', message]);
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  expect(store.getState().userConnectionInfos).toMatchObject({ password: 'secret', otpRequestId: 'otp-1' });
});

test('a known device is paired by its password alone', async () => {
  backEnd.answers.GetArtefactIdByUUIDAndPassword = () => ({ Status: 'AuthenticationFailed' });
  await store.dispatch(autoPairAndConnectUser('autre'));
  expect(seen).toEqual(['Connection impossible, le mot de passe renseigné est incorrect.']);

  backEnd.answers.GetArtefactIdByUUIDAndPassword = () => ({ Status: 'Success', ArtefactId: 'artefact-2' });
  await store.dispatch(autoPairAndConnectUser('secret'));
  await settle();
  expect(store.getState().userConnectionInfos.idTechPs).toBe('PS-1');
});

test('a logout stops push while the certificate is still there, closes the live connection, and waits 3 s at most', async () => {
  await pair();
  backEnd.answers.DesactivateByUuid = () => HELD;
  seen.length = 0;
  const logout = store.dispatch(disconnectUser());
  await jest.advanceTimersByTimeAsync(2500);
  expect(backEnd.received.at(-1)).toMatchObject({ name: 'DesactivateByUuid', body: { uuid: 'uuid-1' } });
  expect(networkLayer.certificate).not.toBeNull();
  await jest.advanceTimersByTimeAsync(500);
  await logout;
  expect(networkLayer.certificate).toBeNull();
  expect(live.closeConnection).toHaveBeenCalledTimes(1);
  expect(seen).toEqual(['USER_LOGOUT']);
});

test.each([
  ['refuses', new Refusal(500)],
  ["doesn't answer", HELD],
])('after a logout that the server %s, the phone is reached under a new push token only', async (_, answer) => {
  await pair();
  const deleteToken = jest.spyOn(push, 'deleteToken');
  backEnd.answers.DesactivateByUuid = () => answer;
  void store.dispatch(disconnectUser());
  await settle(3500);
  expect(deleteToken).toHaveBeenCalledTimes(1);
  expect(store.getState().globalStatus.registerIdFirebase).toBe('token');
});

test.each([
  ['registers', null],
  ['perhaps registers', NO_NETWORK],
])('a phone that the server %s only after the logout gives up its push token', async (_, answer) => {
  const deleteToken = jest.spyOn(push, 'deleteToken').mockClear();
  backEnd.answers.CreateDevice = () => HELD;
  await pair();
  await store.dispatch(disconnectUser());
  expect(deleteToken).not.toHaveBeenCalled();
  backEnd.take('CreateDevice').answer(answer);
  await settle();
  expect(deleteToken).toHaveBeenCalledTimes(1);
});

test.each([
  ['whose registration failed', () => void (backEnd.answers.CreateDevice = () => NO_NETWORK)],
  ['that got no push token', () => void jest.spyOn(push, 'getToken').mockRejectedValueOnce(new Error('unavailable'))],
])('a phone %s is registered once the app returns', async (_, fail) => {
  store.dispatch(setRegisterIdFirebase(null));
  fail();
  await pair();
  delete backEnd.answers.CreateDevice;
  backEnd.received = [];
  for (let returns = 0; returns < 2; returns++) {
    void store.dispatch(registerMissingDevice());
    await settle();
  }
  expect(backEnd.names()).toEqual(['CreateDevice']);
});

test("a former user's notification leads the next one nowhere", async () => {
  await pair();
  await store.dispatch(reinitCompte());
  onNotification({ data: { type: 'dossier', patientId: '12' } }, true);
  await pair();
  expect(store.getState().userConnectionInfos.idTechPs).toBe('PS-1');
  expect(store.getState().notification.notificationType).toBe('');
});

test('a reset leaves nothing of the former user, even while he is connecting', async () => {
  await pair();
  await keychain.setGenericPassword('kalyrauser', 'secret');
  await AsyncStorage.multiSet([
    ['userRights', 'sealed'],
    ['shouldEnableTouchID', 'no'],
    ['certificateData', 'old'],
    ['idTechPs', 'old'],
    ['idTechPsIdentifie', 'old'],
    ['versionNumber', '2024.6.24'],
  ]);
  store = startWatched();
  backEnd.answers.connecte = () => HELD;
  await store.dispatch(connectUser('secret'));
  await settle();
  store.dispatch(setPatientNotification({ notificationType: 'dossier', patientId: 12 }));
  await store.dispatch(reinitCompte());
  backEnd.take('connecte').answer(infos);
  await settle();

  expect(await AsyncStorage.getAllKeys()).toEqual(['versionNumber']);
  expect(secrets.size).toBe(0);
  expect(networkLayer.certificate).toBeNull();
  expect(store.getState().userConnectionInfos.idTechPs).toBeNull();
  expect(store.getState().notification).toMatchObject({ notificationType: '', patientId: 0 });
  expect(seen).toEqual(['UserPairing']);
});

test('a new address or delegation counts once the app returns, and nobody stops acting for a withdrawn account', async () => {
  const [own] = infos.listeDelegants;
  const colleague = {
    idTechPs: 'PS-2',
    libelle: 'Dr Brume',
    emailMSS: 'brume@mss.example',
    estDelegueDiscussion: true,
  };
  await pair();
  expect(await store.dispatch(renewIdentity())).toBe(false);

  backEnd.answers.connecte = () => ({ ...infos, emailMSS: 'tisane@mss.example', listeDelegants: [own, colleague] });
  expect(await store.dispatch(renewIdentity())).toBe(true);
  const readInfos = () => store.getState().userConnectionInfos;
  expect(readInfos()).toMatchObject({ emailMssPsConnecte: 'tisane@mss.example', listeDelegants: [own, colleague] });

  await store.dispatch(setPsIdentifie('PS-2'));
  backEnd.answers.connecte = () => infos;
  await store.dispatch(renewIdentity());
  expect(readInfos()).toMatchObject({
    emailMssPsConnecte: null,
    idTechPsIdentifie: 'PS-2',
    libellePsIdentifie: 'Dr Brume',
  });
  await store.dispatch(setPsIdentifie('PS-1'));
  await store.dispatch(renewIdentity());
  expect(readInfos().listeDelegants).toEqual([own]);
});

test('a certificate that ended is told after the login that fails, and at a return to the app, which may wait', async () => {
  const { expiredCertificat } = getAppConfig().messages;
  await pair();
  seen.length = 0;
  await store.dispatch(checkCertificate());
  expect(seen).toEqual([]);
  jest.setSystemTime(Date.now() + 2e9);
  store.dispatch(setInternetConnection(false));
  await store.dispatch(checkCertificate());
  expect(seen).toEqual([]);
  store.dispatch(setInternetConnection(true));
  void store.dispatch(checkCertificate());
  void store.dispatch(checkCertificate());
  await settle();
  expect(seen).toEqual([expiredCertificat]);
  press('Plus tard');
  await settle();
  expect(store.getState().userConnectionInfos.idTechPs).toBe('PS-1');

  store = startWatched();
  backEnd.answers = { '': () => null, connecte: () => NO_NETWORK };
  await store.dispatch(connectUser('secret'));
  await settle(5000);
  expect(seen).toEqual([expiredCertificat]);
  press('Se reconnecter');
  await settle();
  expect(seen).toContain('UserPairing');
});

test.each([
  [
    { certificateData: 'c', idTechPs: '7', idTechPsIdentifie: '8' },
    { vorneCertificateData: 'c', vorneIdTechPs: '7' },
    false,
  ],
  [{ idTechPs: '7' }, { idTechPs: '7' }, true],
  [
    { certificateData: 'c', idTechPs: '7', vorneCertificateData: 'new', vorneIdTechPs: '9' },
    { vorneCertificateData: 'new', vorneIdTechPs: '9' },
    false,
  ],
  [{}, {}, true],
])('a device that holds %j', async (before, after, isPairingRequired) => {
  await AsyncStorage.multiSet(Object.entries(before));
  await store.dispatch(readPairing());
  expect(Object.fromEntries(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()))).toEqual(after);
  expect(store.getState().globalStatus.appairageRequired).toBe(isPairingRequired);
});
