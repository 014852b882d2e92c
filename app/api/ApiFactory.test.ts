/** @jest-environment node */
import type { AxiosStatic, InternalAxiosRequestConfig } from 'axios';

import { getAppConfig } from '../core/config/appConfig';
import { guid, kalyraApis, kalyraApis_V2, kalyraApisPublic_V2 } from './ApiFactory';

const mockSent: InternalAxiosRequestConfig[] = [];

jest.mock('../platform/guid', () => jest.requireActual('../platform/guid/index.web'));
jest.mock('../platform/http', () => {
  const { default: axios } = jest.requireActual<{ default: AxiosStatic }>('axios');
  const adapter = async (config: InternalAxiosRequestConfig) => {
    mockSent.push(config);
    return { config, status: 200, statusText: '', headers: {}, data: '{}' };
  };
  return { createHttp: (defaults: object) => axios.create({ ...defaults, adapter }) };
});

beforeEach(() => {
  mockSent.length = 0;
});

test('every request says which app it comes from', async () => {
  await kalyraApis.device.createDevice({} as never, { headers: { 'client-type': 'Autre' } });
  await kalyraApis_V2.config.getAllTypesPieces();

  const [one, other] = mockSent.map(({ headers }) => headers.toJSON());
  expect(one).toMatchObject({
    'client-type': 'Mobile',
    'client-version': getAppConfig().version,
    'client-id': `kalyra:${guid}`,
  });
  expect(other['client-id']).toBe(one['client-id']);
  expect(other['x-logs-idFlux']).not.toBe(one['x-logs-idFlux']);
});

test('clients that work without a certificate use the public address', async () => {
  const { publicServices, securedServices } = getAppConfig().baseAddress;
  const addressOf = async (call: Promise<unknown>) => {
    await call;
    return mockSent[mockSent.length - 1].url?.replace(/\/api\/.*/, '');
  };
  expect(await addressOf(kalyraApis.configuration.getFeaturesConfigurationsMobile())).toBe(publicServices);
  expect(await addressOf(kalyraApis.otpAccess.getPsConnexionInfosKalyra('x'))).toBe(publicServices);
  expect(await addressOf(kalyraApis.sso.generateWebToken({}))).toBe(publicServices);
  expect(await addressOf(kalyraApisPublic_V2.config.getConfigurationFront())).toBe(publicServices);
  expect(await addressOf(kalyraApis.device.desactivateByUuid({}))).toBe(securedServices);
  expect(await addressOf(kalyraApis_V2.professionnel.getInformationsPSConnecte())).toBe(securedServices);
});
