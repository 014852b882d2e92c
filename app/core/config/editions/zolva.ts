import { featureToggleOf } from '../featureTable';
import { expiredCertificate, PARTAGER_DANS_DOSSIER_PATIENT } from './common';
import {
  COORDINATION_LABELS,
  COORDINATION_SERVICES,
  COORDINATION_TABS,
  invitation,
  regionalDirectory,
} from './coordination';
import type { EditionConfig } from './types';

export const zolva: EditionConfig = {
  authenticationMode: 'AUTHENTICATION_ZOLVA',
  servicesEndpoint: COORDINATION_SERVICES,
  featuresVersion: 2,
  messages: {
    ...COORDINATION_TABS,
    organisation: 'Quorel',
    appName: 'Quorel',
    publicSite: 'https://www.zolva.example',
    supportEmail: 'support@zolva.example',
    expiredCertificat: expiredCertificate('esanté Kestral'),
    PartagerDansDossierPatient: PARTAGER_DANS_DOSSIER_PATIENT,
  },
  clientConstant: { appIdPush: '', USER_ACTIF_DELAI_JOURS: 30 },
  featureToggle: featureToggleOf('ZOLVA'),
  labels: {
    ...COORDINATION_LABELS,
    annuairePPDetailMessage: regionalDirectory('le portail ENRS ZOLVA'),
  },
  textConfigurations: invitation('ZOLVA', ' https://www.zolva.example/inscription.'),
};
