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
  /** Stand in for each other, as some answers have them. */
  sex?: string;
  sexe?: string;
  dateNaissance?: string;
  villeNaissance?: string;
  libellePaysNaissance?: string;
  codePostalNaissance?: string;
  dateDerniereActivite?: string;
  dateDernierSuivi?: string;
  identityStatus?: string;
  /** Deactivated: can't be chosen any more. */
  supprime?: boolean;
  habilitationDossier?: { StatutHabilitationDossier?: string } | null;
}

export interface PatientsParPS {
  suivis: PatientFileActive[];
  derniersConsultes: PatientFileActive[];
}
