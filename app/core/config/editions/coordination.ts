import { SERVICES } from './common';
import type { CoordinationLabels, EditionLabels, ServicesEndpoint, TextConfigurations } from './types';

// What the four editions with a coordination area have in common.

/** These editions serve three of the older services directly under the secured base address. */
export const COORDINATION_SERVICES: ServicesEndpoint = {
  ...SERVICES,
  ssoService: '',
  teleconsultationService: '',
  traceParticipationService: '',
};

export const COORDINATION_TABS = {
  firstTabTitle: ' Accueil',
  secondTabTitle: ' Discussions',
  thirdTabTitle: ' Dossiers',
};

export const COORDINATION_LABELS: EditionLabels & CoordinationLabels = {
  searchPlaceholderPS: 'Nom, prénom',
  labelSearchPlaceholderProfession: 'Profession, spécialité',
  searchPlaceholderLocation: 'Ville, département',
  filtreEquipeRessource: 'Equipes ressources',
  sollicitationEquipeRessource: "Solliciter l'équipe ressource",
  titleSollicitation: "Sollicitation d'une équipe ressource",
  envoyerCourrier: 'Transmettre',
  envoyerMSS: 'Transmettre',
  mssPopupTitle: "Vous n'avez pas encore activé votre profil MSSanté dans l'outil",
  mssPopupMessage: 'Vous pouvez renseigner votre adresse mail Sorvel dans votre page web Mon Profil MSSanté',
  changerMessageAbsence: 'Personnalisez votre statut "Absent" :',
  annuairePPDetailTitle: 'Annuaire Régional',
  annuairePPDetailMessage: '',
  annuairePPDetailMSSTitle: 'Annuaire Sorvel/MSSanté',
  annuairePPDetailMSSMessage:
    "La recherche est effectuée dans l'annuaire Sorvel en Kestral qui rassemble tous les professionnels régionaux ayant un compte Sorvel.\n\nPour les professionnels ayant accès à l'espace de confiance MSSanté, la recherche est également effectuée dans l'annuaire MSSanté national.",
  libelleBoiteMSS: 'MSSanté - Professionnels',
  libelleBoiteEchangePatient: 'MSSanté - Patients',
  habilitationsTitle: 'Cercle de soins',
  patientNewsTitle: "Fil d'actualités",
  Address1: 'Numéro et libellé de la voie',
  Address2: "Complément d'identification",
  Address3: 'Mentions spéciales de distribution',
  organisationLabel: 'Structure',
  formLabel: 'Questionnaire',
  formLabelPlural: 'Questionnaires',
};

export function regionalDirectory(site: string): string {
  return `La recherche est effectuée dans l'annuaire régional qui rassemble tous les professionnels ayant un compte sur ${site} et tous les professionnels nationaux des référentiels RPPS et ADELI.`;
}

/** The message that invites a colleague; `ending` follows the colon after "ce lien". */
export function invitation(tool: string, ending: string): TextConfigurations {
  return {
    invitationLinkSubject: `Vous avez été invité à rejoindre ${tool}`,
    invitationLinkMessage: `Bonjour,

J’utilise ${tool}, l’outil de coordination, pour fluidifier le partage d’informations et la coordination des parcours.
Je souhaite vous ajouter en tant qu’intervenant sur le dossier de coordination d'un patient / usager suivi dans l'outil ${tool}. Cet accès vous permettra de consulter et de renseigner ce dossier de coordination. Vous pouvez créer votre compte pour accéder à ${tool} en utilisant ce lien :${ending}`,
  };
}
