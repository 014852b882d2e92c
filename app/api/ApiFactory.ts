/*
 * Builds the API clients in three sets, one for each group of operations and version. They share
 * one HTTP instance, whose interceptor writes the identifying headers into a request before it
 * leaves. Clients differ in their operations and in the base address they are given: secured,
 * public or that of single sign-on. `clientSet` puts off making a client until its property is
 * first read.
 */
import type { InternalAxiosRequestConfig } from 'axios';

import { getAppConfig } from '@/core/config/appConfig';
import { createHttp } from '@/platform/http';
import { AT_ONCE } from '@/platform/http/guardAnswers';
import { identifyingHeaders, ssoAddress } from './identity';
import { ActeurDossierPatientClient } from './v1/ActeurDossierPatientClient';
import { AnnuaireZervClient } from './v1/AnnuaireZervClient';
import { ConfigurationClient } from './v1/ConfigurationClient';
import { DeviceClient } from './v1/DeviceClient';
import { DocumentClient } from './v1/DocumentClient';
import { DocumentTravailClient } from './v1/DocumentTravailClient';
import { DossierPatientClient } from './v1/DossierPatientClient';
import { DravoClient } from './v1/DravoClient';
import { FichierTravailClient } from './v1/FichierTravailClient';
import { JournalClient } from './v1/JournalClient';
import { MessagerieClient } from './v1/MessagerieClient';
import { NomenclatureClient } from './v1/NomenclatureClient';
import { OtpAccessClient } from './v1/OtpAccessClient';
import { PopupClient } from './v1/PopupClient';
import { ProfessionnelClient } from './v1/ProfessionnelClient';
import { SollicitationClient } from './v1/SollicitationClient';
import { SSOClient } from './v1/SSOClient';
import { UserManagementClient } from './v1/UserManagementClient';
import { ConfigClient } from './v2/ConfigClient';
import { ConfigPublicClient } from './v2/ConfigPublicClient';
import { ConversationClient } from './v2/ConversationClient';
import { DocumentClient as DocumentClientV2 } from './v2/DocumentClient';
import { FichierTravailClient as FichierTravailClientV2 } from './v2/FichierTravailClient';
import { MailClient } from './v2/MailClient';
import { PatientsClient } from './v2/PatientsClient';
import { ProfessionnelClient as ProfessionnelClientV2 } from './v2/ProfessionnelClient';
import { SollicitationsClient } from './v2/SollicitationsClient';
import { VisioClient } from './v2/VisioClient';
import { WorkflowClient } from './v2/WorkflowClient';

export { guid } from './identity';

/**
 * Read once, when the module is loaded. A configuration that changes later has no effect here,
 * which is why the test for another edition loads the module afresh.
 */
const { securedServices, publicServices } = getAppConfig().baseAddress;

/**
 * With `indexes: null` axios repeats the bare key for a list: `ids: [1, 2]` becomes `ids=1&ids=2`,
 * without brackets.
 */
const instance = createHttp({ paramsSerializer: { indexes: null } });
const identify = (request: InternalAxiosRequestConfig) => {
  // The `true` makes these values win over headers the caller has set: a 'client-type' of 'Autre'
  // is sent as 'Mobile'. The headers are asked for anew on each request, as the flow identifier
  // must differ every time.
  request.headers.set(identifyingHeaders(), true);
  return request;
};
// Axios runs the request interceptor added last first, so this one comes before those that
// `createHttp` may have added.
instance.interceptors.request.use(identify, null, AT_ONCE);

/** Makes each client on first use, so that a start doesn't evaluate all tables of operations. */
function clientSet<T extends Record<string, () => object>>(makers: T): { readonly [K in keyof T]: ReturnType<T[K]> } {
  const clients: Record<string, object> = {};
  for (const [key, make] of Object.entries(makers)) {
    // Declared inside the loop, so each getter keeps a client of its own.
    let client: object | undefined;
    // The first read makes the client and later reads return the same object. The property is
    // enumerable so that `Object.entries` finds it, but such a walk reads the getters and
    // therefore makes every client of the set.
    Object.defineProperty(clients, key, { enumerable: true, get: () => (client ??= make()) });
  }
  // The record has lost the type of each key, and the cast gives it back from the makers.
  return clients as { readonly [K in keyof T]: ReturnType<T[K]> };
}

/**
 * `configuration`, `nomenclature` and `otpAccess` take the public address because they must work
 * without a certificate. Moving one to the secured address would break calls made before there is
 * one.
 */
export const kalyraApis = clientSet({
  acteurDossierPatient: () => new ActeurDossierPatientClient(securedServices, instance),
  annuaireZerv: () => new AnnuaireZervClient(securedServices, instance),
  configuration: () => new ConfigurationClient(publicServices, instance),
  device: () => new DeviceClient(securedServices, instance),
  document: () => new DocumentClient(securedServices, instance),
  documentTravail: () => new DocumentTravailClient(securedServices, instance),
  dossierPatient: () => new DossierPatientClient(securedServices, instance),
  dravo: () => new DravoClient(securedServices, instance),
  fichiertravail: () => new FichierTravailClient(securedServices, instance),
  journal: () => new JournalClient(securedServices, instance),
  messagerie: () => new MessagerieClient(securedServices, instance),
  nomenclature: () => new NomenclatureClient(publicServices, instance),
  otpAccess: () => new OtpAccessClient(publicServices, instance),
  popup: () => new PopupClient(securedServices, instance),
  professionnel: () => new ProfessionnelClient(securedServices, instance),
  sollicitation: () => new SollicitationClient(securedServices, instance),
  // Has an address of its own because it depends on the edition: in some it equals the public one.
  sso: () => new SSOClient(ssoAddress, instance),
  userManagement: () => new UserManagementClient(securedServices, instance),
});

/**
 * Some keys, such as `document` and `professionnel`, also exist in the first set but lead to other
 * classes, so the two sets can't be merged.
 */
export const kalyraApis_V2 = clientSet({
  config: () => new ConfigClient(securedServices, instance),
  conversation: () => new ConversationClient(securedServices, instance),
  document: () => new DocumentClientV2(securedServices, instance),
  fichierTravail: () => new FichierTravailClientV2(securedServices, instance),
  mail: () => new MailClient(securedServices, instance),
  patient: () => new PatientsClient(securedServices, instance),
  professionnel: () => new ProfessionnelClientV2(securedServices, instance),
  sollicitation: () => new SollicitationsClient(securedServices, instance),
  visio: () => new VisioClient(securedServices, instance),
  workflow: () => new WorkflowClient(securedServices, instance),
});

/**
 * Its `config` is a different client from the one in `kalyraApis_V2`, and goes to the public
 * address.
 */
export const kalyraApisPublic_V2 = clientSet({
  config: () => new ConfigPublicClient(publicServices, instance),
});
