/*
 * Integration settings of DANTEL, on the demonstration region, where `openHosts` inserts `.dantel`
 * before `.region.localhost`.
 */
import { regionHosts } from '../hosts';
import { dantelEnvironment } from './dantel';

export const dantelINT = dantelEnvironment({
  hosts: regionHosts(),
  envLocalStorageKey: {
    certificateDataKey: 'intHestinCertificateData',
    idTechPsKey: 'intHestinIdTechPs',
    keyChainPin: 'intHestinKeyChainPin',
  },
});
