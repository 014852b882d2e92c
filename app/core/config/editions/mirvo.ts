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

export const mirvo: EditionConfig = {
  authenticationMode: 'AUTHENTICATION_MIRVO',
  servicesEndpoint: COORDINATION_SERVICES,
  featuresVersion: 2,
  messages: {
    ...COORDINATION_TABS,
    organisation: 'Lumbrak',
    appName: 'Lumbrak',
    publicSite: 'https://www.mirvo.example',
    supportEmail: 'support@mirvo.example',
    expiredCertificat: expiredCertificate('esanté Kestral'),
    PartagerDansDossierPatient: PARTAGER_DANS_DOSSIER_PATIENT,
  },
  clientConstant: { appIdPush: '', USER_ACTIF_DELAI_JOURS: 30 },
  featureToggle: featureToggleOf('MIRVO'),
  labels: {
    ...COORDINATION_LABELS,
    annuairePPDetailMessage: regionalDirectory('le portail ENRS MIRVO'),
  },
  textConfigurations: invitation('LUMBRAK', ' https://www.mirvo.example/inscription.'),
};
