export interface AdresseActivite {
  NomSite?: string;
  Voie?: string;
  CodePostal?: string;
  Ville?: string;
}

/** What persons and services of the directory have in common. */
interface EntreeAnnuaire {
  idTechPS: string;
  /** "EXERCICE" stands for a person's practice. */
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
  /** Wants no letters on paper any more. */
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

  // Other spellings of the same fields, as some answers have them.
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
  /** Stands in when `idNatList` is no list. */
  idNatPs?: string;
  idNat?: string;
}

/** A service or a legal entity. */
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

/** What the server knows of a professional's presence. */
export interface InfosStatutPs {
  idTechPS: string;
  isAbsent?: boolean;
  libelleAbsence?: string | null;
  derniereConsultationMessagerie?: string | null;
  dernierMailMss?: string | null;
  DernierMailMss?: string | null;
  /** His presence is not to be shown. */
  IsIgnore?: boolean;
}
