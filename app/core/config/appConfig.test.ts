import type * as AppConfigFile from './appConfig';
import type * as Switchboard from './featureSwitchboard';
import type { FeatureToggle } from './types';

/** The configuration as another build would load it. */
function load(edition: string, environment: string) {
  jest.resetModules();
  jest.doMock('@/platform/build', () => ({
    build: { edition, environment, hosts: {}, certificatePrefix: 'abcde' },
  }));
  return jest.requireActual<typeof AppConfigFile>('./appConfig');
}

const loadSwitchboard = () => jest.requireActual<typeof Switchboard>('./featureSwitchboard');

test.each([
  ['VORNE', 'PROD', { _isCourrier: true, _isMSS: true, _isSollicitationEquipe: false, _timerSupprimerEchange: 0 }],
  ['KESTRAL', 'PROD', { _isCourrier: true, _isMSS: false, _isSollicitationEquipe: true, _timerSupprimerEchange: 60 }],
  ['MIRVO', 'INT', { _isCourrier: true, _isSollicitationEquipe: true, isPatientHabilitationsModule: true }],
  ['MIRVO', 'PROD', { _isCourrier: false, _isSollicitationEquipe: false, isPatientHabilitationsModule: true }],
  ['DANTEL', 'PROD', { _isCourrier: false, _isTeleExpertise: true, patientDocumentsDeleteDuration: 5 }],
  ['ZOLVA', 'PROD', { _isCourrier: true, _isSollicitationEquipe: false, _isExtendedPatientSearch: true }],
] as const)('%s in %s has the switches of its edition under those of its environment', (edition, env, expected) => {
  load(edition, env);
  const switchboard = loadSwitchboard();
  const read = Object.keys(expected).map((name) => [name, switchboard[name as keyof typeof expected]()]);
  expect(Object.fromEntries(read)).toEqual(expected);
});

test('VORNE has no coordination module, a higher version and only its own edition test', () => {
  load('VORNE', 'PROD');
  const switchboard = loadSwitchboard();
  const { isVorne, isKestral, isMIRVO, isDANTEL, isZOLVA } = switchboard;
  expect([isVorne, isKestral, isMIRVO, isDANTEL, isZOLVA]).toEqual([true, false, false, false, false]);
  expect(switchboard.featuresVersion()).toBe(12);
  expect(switchboard.isNimbra).toBe(false);
  expect(switchboard.isPatientNews()).toBe(false);
});

test('DANTEL names things in its own words', () => {
  load('DANTEL', 'PROD');
  const switchboard = loadSwitchboard();
  expect(switchboard.isDANTEL).toBe(true);
  expect(switchboard.featuresVersion()).toBe(2);
  expect([switchboard.getFormLabel(), switchboard.getFilActuLabel()]).toEqual(['Formulaire', 'Cahier de liaison']);
});

test("the server's switches replace the build's one by one, from the moment they are stored", () => {
  const { getAppConfig, registerServerSwitches } = load('VORNE', 'PROD');
  const switchboard = loadSwitchboard();
  const built = getAppConfig().featureToggle;
  let stored: FeatureToggle | null = null;
  registerServerSwitches(() => stored);
  expect(getAppConfig().featureToggle).toEqual(built);

  stored = { isCourrier: false, isMSS: null, patientFolder_news: true, pageSizeEchange: 20, isNimbra: true };
  expect(getAppConfig().featureToggle).toEqual({ ...built, ...stored });
  expect([switchboard._isCourrier(), switchboard._isMSS(), switchboard.isPatientNews()]).toEqual([false, false, true]);
  expect(switchboard._pageSizeEchange()).toBe(20);
  expect(switchboard.isNimbra).toBe(false);

  stored = { isMSS: false };
  expect([switchboard._isCourrier(), switchboard._isMSS(), switchboard.isPatientNews()]).toEqual([true, false, false]);
});

test('a switchboard that is first loaded after the answer still has the constants of the build', () => {
  const { registerServerSwitches } = load('VORNE', 'PROD');
  registerServerSwitches(() => ({ isNimbra: true, isAccueilTab: false }));
  const { isNimbra, isAccueilTab } = loadSwitchboard();
  expect([isNimbra, isAccueilTab]).toEqual([false, true]);
});

test('switches are merged once for each answer, not at each read', () => {
  const { getAppConfig, registerServerSwitches } = load('KESTRAL', 'PROD');
  const answer = { isCourrier: false };
  registerServerSwitches(() => answer);
  expect(getAppConfig().featureToggle).toBe(getAppConfig().featureToggle);
});

test.each([
  ['KESTREL', 'PROD', /edition "KESTREL".*KESTRAL/],
  ['constructor', 'PROD', /edition "constructor"/],
  ['MIRVO', 'PRODUCTION', /MIRVO environment "PRODUCTION".*PROD/],
])('a build for %s in %s refuses to start', (edition, environment, message) => {
  expect(() => load(edition, environment)).toThrow(message);
});
