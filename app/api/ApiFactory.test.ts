/** @jest-environment node */
import { getAppConfig } from '@/core/config/appConfig';
import { backEnd } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { guid, kalyraApis, kalyraApis_V2, kalyraApisPublic_V2 } from './ApiFactory';

// Each test starts from a connected store.
beforeEach(() => {
  startConnected();
});

test('every request says which app it comes from', async () => {
  // The caller's own 'client-type' is there to be overwritten: the request must still say
  // 'Mobile'.
  await kalyraApis.device.createDevice({} as never, { headers: { 'client-type': 'Autre' } });
  await kalyraApis_V2.config.getAllTypesPieces();

  const [one, other] = backEnd.received.map(({ headers }) => headers);
  expect(one).toMatchObject({
    'client-type': 'Mobile',
    'client-version': getAppConfig().version,
    'client-id': `kalyra:${guid}`,
  });
  // The client identifier stays the same for the whole run, while the flow identifier is new for
  // each request.
  expect(other['client-id']).toBe(one['client-id']);
  expect(other['x-logs-idflux']).not.toBe(one['x-logs-idflux']);
});

test('clients that work without a certificate use the public address', async () => {
  const { publicServices, securedServices } = getAppConfig().baseAddress;
  const addressOf = async (call: Promise<unknown>) => {
    await call;
    // Takes the latest request, because earlier ones stay in the list, and cuts it from '/api/'
    // on, which leaves the base address.
    return backEnd.received.at(-1)?.url.replace(/\/api\/.*/, '');
  };
  expect(await addressOf(kalyraApis.configuration.getFeaturesConfigurationsMobile())).toBe(publicServices);
  expect(await addressOf(kalyraApis.otpAccess.getPsConnexionInfosKalyra('x'))).toBe(publicServices);
  // Single sign-on shares the public address in this edition. The contract test covers an edition
  // where it has its own.
  expect(await addressOf(kalyraApis.sso.generateWebToken({}))).toBe(publicServices);
  expect(await addressOf(kalyraApisPublic_V2.config.getConfigurationFront())).toBe(publicServices);
  expect(await addressOf(kalyraApis.device.desactivateByUuid({}))).toBe(securedServices);
  expect(await addressOf(kalyraApis_V2.professionnel.getInformationsPSConnecte())).toBe(securedServices);
});
