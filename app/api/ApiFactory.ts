import { getAppConfig } from '../core/config/appConfig';
import { createGuid } from '../platform/guid';
import { createHttp } from '../platform/http';
import { ConfigurationClient } from './configurationClients';

const { baseAddress, version } = getAppConfig();

export const guid = createGuid();

const instance = createHttp({ transformResponse: (text: unknown) => text, paramsSerializer: { indexes: null } });
instance.interceptors.request.use((request) => {
  request.headers.set('client-type', 'Mobile');
  request.headers.set('client-version', version);
  request.headers.set('client-id', `kalyra:${guid}`);
  request.headers.set('x-logs-idFlux', createGuid());
  return request;
});

export const kalyraApis = {
  configuration: new ConfigurationClient(baseAddress.publicServices, instance),
};
