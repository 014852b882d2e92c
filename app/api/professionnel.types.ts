export interface AdresseActivite {
  NomSite?: string;
  Voie?: string;
  CodePostal?: string;
  Ville?: string;
}

/** The fields that persons and services of the directory share. */
interface EntreeAnnuaire {
  idTechPS: string;
  /** "EXERCICE" for a person's practice. */
  type?: string;
  titre?: string;
  nom: string;
  prenom?: string;
  libelle?: string;
  specialite?: string;
  Profession?: unknown;
  villeCP?: string;
  adressePostale?: string;
  activityAdresses?: AdresseActivite[] | null;
  adresseMSS?: string | null;
  email?: string | null;
  estMorale?: boolean;
  /** True for somebody who wants no more letters on paper. */
  dematerialisation?: boolean;
  teleExpert?: boolean;
  detailTeleExpertise?: string;
  equipeResource?: boolean;
  detailEquipeResource?: string;
  msContactTeleExpertiseOnly?: boolean;
  telephoneMobile?: string;
  telephoneFixe?: string;
  telephoneSecretariat?: string;
  libelleAbsence?: string | null;
  echangeBullePrerequisTeleExpertise?: string | null;
  echangeBullePrerequisEquipeResource?: string | null;

  identifiant?: string;

  // Some answers write the same fields like this.
  id?: string | number;
  IdTechPS?: string;
  idTechPs?: string;
  Nom?: string;
  Prenom?: string;
  Titre?: string;
  Email?: string;
  EchangeBullePrerequisTeleExpertise?: string | null;
  EchangeBullePrerequisEquipeResource?: string | null;
}

export interface PersonnePhysiqueSuggestion extends EntreeAnnuaire {
  idExercice?: string;
  IdExercice?: string;
  idNatList?: string[] | string | null;
  /** Used when `idNatList` isn't a list. */
  idNatPs?: string;
  idNat?: string;
}

/** A service or an organisation. */
export interface ServiceSuggestion extends EntreeAnnuaire {
  idNat?: string;
}

export interface PsGroupeSuggestion {
  nom: string;
  description?: string;
  membresPP?: PersonnePhysiqueSuggestion[] | null;
  membresPM?: ServiceSuggestion[] | null;
}

export interface PsSuggestionLists {
  personnePhysiqueSuggestions: PersonnePhysiqueSuggestion[];
  serviceSuggestions: ServiceSuggestion[];
  groupeSuggestions?: PsGroupeSuggestion[] | null;
}

/** A professional's presence, as far as the server knows it. */
export interface InfosStatutPs {
  idTechPS: string;
  isAbsent?: boolean;
  libelleAbsence?: string | null;
  derniereConsultationMessagerie?: string | null;
  dernierMailMss?: string | null;
  DernierMailMss?: string | null;
  /** True when his presence must not be shown. */
  IsIgnore?: boolean;
}
