import { featureToggleOf } from '../featureTable';
import { PARTAGER_DANS_DOSSIER_PATIENT, SERVICES } from './common';
import type { EditionConfig } from './types';

export const vorne: EditionConfig = {
  authenticationMode: 'AUTHENTICATION_VORNE',
  servicesEndpoint: SERVICES,
  messages: {
    organisation: 'Vorne',
    appName: 'Kalyra',
    firstTabTitle: 'Mon portail',
    secondTabTitle: 'Ma messagerie',
    expiredCertificat:
      'L’accès de cet appareil à votre compte Vorne a expiré. Veuillez vous reconnecter avec votre identifiant et votre mot de passe : un code vous sera envoyé.',
    PartagerDansDossierPatient: PARTAGER_DANS_DOSSIER_PATIENT,
  },
  clientConstant: { appIdPush: '900000001', USER_ACTIF_DELAI_JOURS: 30 },
  featureToggle: featureToggleOf('VORNE'),
  labels: {
    searchPlaceholderPS: 'Nom, spécialité, service',
    labelSearchPlaceholderProfession: '',
    searchPlaceholderLocation: 'Ville, départ, établ.',
    filtreEquipeRessource: "Demandes d'appuis",
    sollicitationEquipeRessource: 'Demander un appui',
    titleSollicitation: "Demande d'un appui",
    envoyerCourrier: 'Envoyer',
    envoyerMSS: 'Rédiger',
    mssPopupTitle: "Vous n'avez pas encore activé votre profil MSSanté dans l'outil.",
    mssPopupMessage: 'Vous pouvez renseigner votre adresse mail MSS dans votre page de préférence.',
    changerMessageAbsence: "Personnalisez votre statut d'absence",
    annuairePPDetailTitle: 'Professionnels',
    annuairePPDetailMessage: '',
    annuairePPDetailMSSTitle: 'Professionnels',
    annuairePPDetailMSSMessage: '',
    libelleBoiteMSS: 'MSSanté',
    libelleBoiteEchangePatient: 'Échanges patient',
  },
};
