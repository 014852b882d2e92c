import type { FeatureToggle } from '../types';

/** Path prefixes of the older secured services, appended to the secured base address. */
export interface ServicesEndpoint {
  acteurDossierPatientService: string;
  annuaireZervService: string;
  deviceService: string;
  documentDownloadService: string;
  documentTravailService: string;
  dossierPatientService: string;
  fichierTravailService: string;
  journalService: string;
  messagerieService: string;
  nomenclatureService: string;
  professionnelService: string;
  ssoService: string;
  dravoService: string;
  sollicitationService: string;
  teleconsultationService: string;
  traceParticipationService: string;
  configurationService: string;
}

interface EditionMessages {
  organisation: string;
  appName: string;
  firstTabTitle: string;
  secondTabTitle: string;
  thirdTabTitle?: string;
  expiredCertificat: string;
  /** Where a patient reads about the coordination platform, and whom he writes to about his rights. */
  publicSite?: string;
  supportEmail?: string;
  PartagerDansDossierPatient: string;
}

/** Words of the coordination area; VORNE, which hasn't got that area, has none of them. */
export interface CoordinationLabels {
  habilitationsTitle: string;
  patientNewsTitle: string;
  Address1: string;
  Address2: string;
  Address3: string;
  organisationLabel: string;
  formLabel: string;
  formLabelPlural: string;
}

export interface EditionLabels extends Partial<CoordinationLabels> {
  searchPlaceholderPS: string;
  labelSearchPlaceholderProfession: string;
  searchPlaceholderLocation: string;
  filtreEquipeRessource: string;
  sollicitationEquipeRessource: string;
  titleSollicitation: string;
  envoyerCourrier: string;
  envoyerMSS: string;
  mssPopupTitle: string;
  mssPopupMessage: string;
  changerMessageAbsence: string;
  annuairePPDetailTitle: string;
  annuairePPDetailMessage: string;
  annuairePPDetailMSSTitle: string;
  annuairePPDetailMSSMessage: string;
  libelleBoiteMSS: string;
  libelleBoiteEchangePatient: string;
}

/** Subject and body of the message that invites a colleague. */
export interface TextConfigurations {
  invitationLinkSubject: string;
  invitationLinkMessage: string;
}

/** What differs between the editions whatever the environment. */
export interface EditionConfig {
  authenticationMode: string;
  servicesEndpoint: ServicesEndpoint;
  featuresVersion?: number;
  messages: EditionMessages;
  clientConstant: {
    /** The app's number in the store; the side menu offers to rate the app when there is one. */
    appIdPush: string;
    /** Days without a visit after which a professional counts as inactive. */
    USER_ACTIF_DELAI_JOURS: number;
  };
  featureToggle: FeatureToggle;
  labels: EditionLabels;
  textConfigurations?: TextConfigurations;
}
