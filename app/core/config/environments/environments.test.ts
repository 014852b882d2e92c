/*
 * Checks the finished configuration of each environment against a table of expected values, then
 * checks how a build's own settings change it. The table drives most tests: a row names an edition
 * and an environment, whose function is called to get the configuration. The last group loads the
 * modules afresh with a mocked build, since the configurations are constants computed at load
 * time.
 */
import type { EditionCode } from '../types';
import type * as Environments from './environments';
import { ENVIRONMENTS } from './environments';
import { editionOrigin } from './hosts';

const KESTRAL = ['/ferrow-secured/kalyra-api/', '/ferrow-public/kalyra-api/', '/ferrow-api/sso-api/api/'];
/**
 * Preproduction and production of KESTRAL replace the first two paths only; the third stays the
 * edition's default.
 */
const KESTRAL_SHORT = ['/secured/kalyra-api/', '/public/kalyra-api/', '/ferrow-api/sso-api/api/'];
const MIRVO = ['/mirvo-secured/kalyra-api/', '/mirvo-public/kalyra-api/', '/mirvo-api/sso-api/api/'];
const DANTEL = ['/hestin-secured/kalyra-api/', '/hestin-public/kalyra-api/', '/hestin-api/sso-api/api/'];
const ZOLVA = ['/messagerie-api/', '/messagerie-api-public/', '/sso-api/api/'];
/**
 * This path, like the next two constants, is expected for both the first and the third address of
 * its environment.
 */
const VORNE_DEV = '/api/rest/vmobile/kalyrafixe/';
const VORNE_RECETTE = '/rest/kalyra-secured/release-2.0/';
const VORNE_PROD = '/rest/kalyra-fixe/release-2.0/';

/** Edition, environment, beginning of the storage names, number of links, paths of the first three base addresses. */
const CASES: [EditionCode, string, string, number, string[]][] = [
  ['VORNE', 'DEV', 'devVorne', 10, [VORNE_DEV, '/rest/v1/kalyrapublic/', VORNE_DEV]],
  [
    'VORNE',
    'INT',
    'inteVorne',
    12,
    ['/passerelle/rest/secured/release-2.0/', '/messagerie-public/', '/passerelle/rest/v4/kalyrafixe/'],
  ],
  ['VORNE', 'RECETTE', 'recetteVorne', 12, [VORNE_RECETTE, '/rest/kalyra-public/release-2.0/', VORNE_RECETTE]],
  ['VORNE', 'PROD', 'vorne', 12, [VORNE_PROD, '/rest/kalyra-public/release-2.0/', VORNE_PROD]],
  [
    'KESTRAL',
    'DEV',
    'inteFerrow',
    19,
    ['/ferrow-secured/kalyra-api/', '/ferrow-public/kalyra-api', '/ferrow-api/sso-api/api/'],
  ],
  ['KESTRAL', 'INT', 'inteFerrow', 14, KESTRAL],
  ['KESTRAL', 'FORMATION', 'formationFerrow', 14, KESTRAL],
  ['KESTRAL', 'PREPROD', 'preprodFerrow', 14, KESTRAL_SHORT],
  ['KESTRAL', 'PROD', 'prodFerrow', 14, KESTRAL_SHORT],
  ['MIRVO', 'DEV', 'devMIRVO', 13, MIRVO],
  ['MIRVO', 'INT', 'inteMirvo', 13, MIRVO],
  ['MIRVO', 'FORMATION', 'formationMirvo', 13, MIRVO],
  ['MIRVO', 'PREPROD', 'preprodMirvo', 13, MIRVO],
  ['MIRVO', 'PROD', 'prodMirvo', 13, MIRVO],
  ['DANTEL', 'DEV', 'devHestin', 13, DANTEL],
  ['DANTEL', 'INT', 'intHestin', 13, DANTEL],
  ['DANTEL', 'FORMATION', 'prodHestin', 13, DANTEL],
  ['DANTEL', 'QUALIF', 'qualifHestin', 13, DANTEL],
  ['DANTEL', 'PREPROD', 'preprodHestin', 13, DANTEL],
  ['DANTEL', 'PROD', 'prodHestin', 13, DANTEL],
  ['ZOLVA', 'DEV', 'devZOLVA', 14, ['/messagerie-api/', '/quorel-public/kalyra-api/', '/sso-api/api/']],
  ['ZOLVA', 'INT', 'inteZOLVA', 14, ['/messagerie-api/', '/messagerie-api-public', '/sso-api/api/']],
  ['ZOLVA', 'FORMATION', 'formationZOLVA', 15, ZOLVA],
  ['ZOLVA', 'PREPROD', 'preprodZOLVA', 14, ZOLVA],
  ['ZOLVA', 'PROD', 'prodZOLVA', 14, ZOLVA],
];

/**
 * Path of the fourth base address by edition. VORNE is left out, and its cases then expect an
 * empty text.
 */
const COORDINATION: Record<string, string> = {
  KESTRAL: '/ferrow-secured/vantor-api/api/',
  MIRVO: '/mirvo-secured/vantor-api/api/',
  DANTEL: '/hestin-secured/vantor-api/api/',
  ZOLVA: '/coordination-api/api/',
};

// Without this check, an environment added to `ENVIRONMENTS` but not to the table would go
// untested by the tests that run over the table.
test('the table of cases holds every environment', () => {
  const all = Object.entries(ENVIRONMENTS).flatMap(([edition, codes]) => Object.keys(codes).map((c) => edition + c));
  // Both lists are sorted because their order is of no interest; a row entered twice still fails,
  // as the lengths then differ.
  expect(CASES.map(([edition, code]) => edition + code).sort()).toEqual(all.sort());
});

test.each(CASES)('%s %s finds its pairing and its back ends', (edition, code, prefix, links, paths) => {
  const { envLocalStorageKey, baseAddress, liens } = ENVIRONMENTS[edition][code]();
  // The development of VORNE has one more `Dev` in the name of its PIN: `devVorneDevKeyChainPin`,
  // where integration has `inteVorneKeyChainPin`.
  const pin = prefix === 'devVorne' ? 'DevKeyChainPin' : 'KeyChainPin';
  expect(envLocalStorageKey).toMatchObject({
    certificateDataKey: `${prefix}CertificateData`,
    idTechPsKey: `${prefix}IdTechPs`,
    keyChainPin: prefix + pin,
  });
  // A missing address becomes an empty text and is returned before `new URL`, which would throw on
  // it.
  const pathOf = (address = '') => address && new URL(address).pathname;
  // The third place holds the token service where an environment has one, and the sign-on service
  // otherwise.
  expect([
    pathOf(baseAddress.securedServices),
    pathOf(baseAddress.publicServices),
    pathOf(baseAddress.tokenAccessService ?? baseAddress.ssoServices),
    pathOf(baseAddress.endpointVantor),
  ]).toEqual([...paths, COORDINATION[edition] ?? '']);
  // The count shows a link lost or added by a spread. For DANTEL it is 9 common links and 4 of its
  // own, 13 in all, as its video link replaces a common one.
  expect(Object.keys(liens)).toHaveLength(links);
});

test('a device paired by an earlier version is looked for in VORNE production, and nowhere else', () => {
  // An environment stays in the list when the chain finds one of the three old names; with none of
  // them it gives undefined and is dropped.
  const moved = CASES.map(([edition, code]) => ENVIRONMENTS[edition][code]().envLocalStorageKey).filter(
    (names) => names.oldCertificateDataKey ?? names.oldIdTechPsKey ?? names.oldIdTechPsIdentifieKey,
  );
  // The array must match as a whole, so a second environment with old names fails the test as
  // surely as none.
  expect(moved).toEqual([
    expect.objectContaining({
      certificateDataKey: 'vorneCertificateData',
      oldCertificateDataKey: 'certificateData',
      oldIdTechPsKey: 'idTechPs',
      oldIdTechPsIdentifieKey: 'idTechPsIdentifie',
    }),
  ]);
});

test('only a developer speaks to servers in the clear', () => {
  // The list of applications is optional, hence the empty default. The colon in `http:` matters:
  // `https:` does not begin with it, and links written without a scheme do not count either.
  const clear = CASES.filter(([edition, code]) => {
    const { baseAddress, liens, envAPPS_TO_ARTEFACT = [] } = ENVIRONMENTS[edition][code]();
    const addresses = [...Object.values(baseAddress), ...Object.values(liens), ...envAPPS_TO_ARTEFACT];
    return addresses.some((address) => address.startsWith('http:'));
  });
  expect(clear.map(([edition, code]) => edition + code)).toEqual(['VORNEDEV']);
});

test.each([
  ['DEV', 1],
  ['INT', 21],
  ['RECETTE', 32],
  ['PROD', 32],
])('VORNE %s gives web tokens to %d applications, and to no host whose name merely begins alike', (code, count) => {
  // An environment without a list counts as having no prefixes, and would fail on the count below.
  const prefixes = ENVIRONMENTS.VORNE[code]().envAPPS_TO_ARTEFACT ?? [];
  // The set drops duplicates, so the figure is the number of different prefixes.
  expect(new Set(prefixes).size).toBe(count);
  // Keeps the prefixes that lack a slash after the host. Such a prefix would also match a longer
  // host name that begins with the same letters.
  expect(prefixes.filter((prefix) => !/^https?:\/\/[^/]+\//.test(prefix))).toEqual([]);
});

describe('a build with settings of its own', () => {
  function load(build: object) {
    // The environments read the build when their modules load, so the module registry is emptied
    // first; otherwise the earlier constants would come back and the mock would have no effect.
    jest.resetModules();
    // `doMock` is not hoisted, unlike `mock`, so it can use the argument. `hosts` defaults to an
    // object because `regionHosts` reads a key of it.
    jest.doMock('@/platform/build', () => ({ build: { hosts: {}, autoLogin: '', ...build } }));
    return jest.requireActual<typeof Environments>('./environments').ENVIRONMENTS;
  }

  test('reaches the region on its ports, each edition under its own host names', () => {
    const environments = load({
      hosts: { secured: 'https://securise.region.localhost:1001', public: 'https://public.region.localhost:1002' },
    });
    const { baseAddress, liens } = environments.KESTRAL.INT();
    expect(baseAddress.endpointVantor).toMatch('https://securise.kestral.region.localhost:1001/');
    expect(baseAddress.ssoServices).toMatch('https://public.kestral.region.localhost:1002/');
    // `regionHosts` uses the secured origin for live events too, so port 1001 follows here without
    // being named twice.
    expect(liens.WEBSOCKET_SERVER).toBe('https://securise.kestral.region.localhost:1001/websocket/ws/socket.io');
    // The region names no sign-in server: `identity` falls back to the site, and the site to the
    // public origin on port 1002.
    expect(liens.BASE_AUTHENT_URL).toBe('https://public.kestral.region.localhost:1002');
    expect(environments.VORNE.INT().liens.IDENTIFIANTS).toBe('public.vorne.region.localhost:1002/identifiants');
  });

  test('replaces any single server of a deployment', () => {
    // Only `identity` is replaced. The site still comes from the public origin in the settings of
    // production, as the second expectation shows.
    const { liens } = load({ hosts: { identity: 'https://connexion.example' } }).MIRVO.PROD();
    expect(liens.BASE_AUTHENT_URL).toBe('https://connexion.example');
    expect(liens.BASE_ADDRESS).toBe('https://portail.mirvo.example/');
  });

  test('types a password by itself in the development of VORNE only', () => {
    const environments = load({ autoLogin: 'abcdefgh' });
    // The same password is given to the build of all the environments, and those that pass it on
    // are kept.
    const typed = CASES.filter(([edition, code]) => environments[edition][code]().autoLogin);
    expect(typed.map(([edition, code]) => edition + code)).toEqual(['VORNEDEV']);
  });
});

test('an origin outside the region is the same for every edition', () => {
  // The edition's name is put in only where the origin contains `.region.localhost`; without that
  // text the origin comes back unchanged.
  expect(editionOrigin('https://mobile.kestral.example', 'KESTRAL')).toBe('https://mobile.kestral.example');
});
