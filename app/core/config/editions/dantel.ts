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

export const dantel: EditionConfig = {
  authenticationMode: 'AUTHENTICATION_DANTEL',
  servicesEndpoint: COORDINATION_SERVICES,
  featuresVersion: 2,
  messages: {
    ...COORDINATION_TABS,
    organisation: 'Hestin',
    appName: 'HESTIN',
    publicSite: 'https://www.dantel.example',
    supportEmail: 'support@dantel.example',
    expiredCertificat: expiredCertificate('esanté Dantel'),
    PartagerDansDossierPatient: PARTAGER_DANS_DOSSIER_PATIENT,
  },
  clientConstant: { appIdPush: '', USER_ACTIF_DELAI_JOURS: 30 },
  featureToggle: featureToggleOf('DANTEL'),
  labels: {
    ...COORDINATION_LABELS,
    searchPlaceholderLocation: 'Ville, code postal',
    annuairePPDetailMessage: regionalDirectory('le portail Dantel'),
    annuairePPDetailMSSTitle: 'Annuaire MSSanté',
    annuairePPDetailMSSMessage: "La recherche est effectuée dans l'annuaire MSSanté national.",
    patientNewsTitle: 'Cahier de liaison',
    formLabel: 'Formulaire',
    formLabelPlural: 'Formulaires',
  },
  textConfigurations: invitation('HESTIN', 'https://www.dantel.example/inscription'),
};
