import type { BuildSettings } from './types';

export const DEFAULT_BUILD: BuildSettings = {
  edition: 'VORNE',
  environment: 'PROD',
  hosts: {},
  stores: { playStoreId: '', appStoreId: '', productPage: '' },
  certificatePrefix: 'TqrW7',
  autoLogin: '',
  patientMailDomain: 'patient.mssante.example',
};
