/*
 * Integration settings of KESTRAL, on the demonstration region.
 */
import { regionHosts } from '../hosts';
import { VORNE_CHARTER } from '../vorne/vorne';
import { kestralEnvironment } from './kestral';

export const kestralINT = kestralEnvironment({
  hosts: regionHosts(),
  envLocalStorageKey: {
    certificateDataKey: 'inteFerrowCertificateData',
    idTechPsKey: 'inteFerrowIdTechPs',
    keyChainPin: 'inteFerrowKeyChainPin',
  },
  // The region names no `legal` origin, so the charter is looked for on the edition's own site
  // unless the build names one.
  liens: ({ legal }) => ({ VORNE_CGU: legal + VORNE_CHARTER }),
});
