import type { ServicesEndpoint } from './types';

export const SERVICES: ServicesEndpoint = {
  acteurDossierPatientService: 'api/ActeurDossierPatient/',
  annuaireZervService: 'api/AnnuaireZerv/',
  deviceService: 'api/Device/',
  documentDownloadService: 'api/Document/',
  documentTravailService: 'api/DocumentTravail/',
  dossierPatientService: 'api/DossierPatient/',
  fichierTravailService: 'api/FichierTravail/',
  journalService: 'api/Journal/',
  messagerieService: 'api/Messagerie/',
  nomenclatureService: 'api/Nomenclature/',
  professionnelService: 'api/Professionnel/',
  ssoService: 'api/SSO/',
  dravoService: 'api/Dravo/',
  sollicitationService: 'api/sollicitation/',
  teleconsultationService: 'Teleconsultation/',
  traceParticipationService: 'TraceParticipation/',
  configurationService: 'api/Configuration/',
};

export const PARTAGER_DANS_DOSSIER_PATIENT = 'Partager ces informations dans le dossier du patient';

export function expiredCertificate(account: string): string {
  return `Nous travaillons en permanence l'amélioration de la sécurité. Vous devez vous reconnecter avec votre identifiant et mot de passe ${account}, utilisés lors de votre première connexion. Cette authentification sera active deux ans.`;
}
