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

export const kestral: EditionConfig = {
  authenticationMode: 'AUTHENTICATION_KESTRAL',
  servicesEndpoint: COORDINATION_SERVICES,
  featuresVersion: 2,
  messages: {
    ...COORDINATION_TABS,
    organisation: 'Ferrow',
    appName: 'FERROW',
    publicSite: 'https://www.kestral.example',
    supportEmail: 'support@kestral.example',
    expiredCertificat: expiredCertificate('esanté Kestral'),
    PartagerDansDossierPatient: PARTAGER_DANS_DOSSIER_PATIENT,
  },
  clientConstant: { appIdPush: '', USER_ACTIF_DELAI_JOURS: 60 },
  featureToggle: featureToggleOf('KESTRAL'),
  labels: {
    ...COORDINATION_LABELS,
    searchPlaceholderPS: 'Nom, prénom, email',
    searchPlaceholderLocation: 'Ville, code postal',
    annuairePPDetailMessage: regionalDirectory('le site e-santé Kestral'),
  },
  textConfigurations: invitation(
    'FERROW',
    ` https://www.kestral.example/inscription

Pour vous aider dans la création de votre compte, n’hésitez pas à consulter la fiche réflexe correspondante en cliquant ici : https://www.kestral.example/aide/creation-compte.pdf

Pour plus d’informations, vous pouvez consulter l’espace utilisateurs en cliquant : https://www.kestral.example/espace-utilisateurs`,
  ),
};
