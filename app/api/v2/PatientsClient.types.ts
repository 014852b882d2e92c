/** A patient whom a professional follows or has consulted. */
export interface PatientFileActive {
  /** The regional identifier. */
  ippr: string;
  prenom?: string;
  prenomNaissance?: string;
  nomUsuel?: string;
  nomNaissance?: string;
  /** "F", "M" or "H"; anything else is neutral. */
  codeSexe?: string;
  /** Some answers use one of these names, some the other. */
  sex?: string;
  sexe?: string;
  dateNaissance?: string;
  villeNaissance?: string;
  libellePaysNaissance?: string;
  codePostalNaissance?: string;
  dateDerniereActivite?: string;
  dateDernierSuivi?: string;
  identityStatus?: string;
  /** True for a deactivated patient, who can't be chosen any more. */
  supprime?: boolean;
  habilitationDossier?: { StatutHabilitationDossier?: string } | null;
}

export interface PatientsParPS {
  suivis: PatientFileActive[];
  derniersConsultes: PatientFileActive[];
}
