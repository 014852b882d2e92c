import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import type { Id } from '@/core/ids';

/** The patient whom a conversation or a message is about. */
export interface PatientMS {
  ippr: Id;
  /** All that is known of his names before his record is loaded. */
  libelle?: string;
  prenom?: string;
  nom?: string;
  /** The same as `nom`: some functions that write a patient's name read this field. */
  nomUsuel?: string;
  prenomNaissance?: string;
  nomNaissance?: string;
  sexe?: string;
  dateNaissance?: string;
  lieuNaissance?: { ville?: string; pays?: string; codePostal?: string };
  identityStatus?: string;
  dateDerniereActivite?: string;
  dateDernierSuivi?: string;
  /** The professional's rights on the patient's record. */
  psHabiliteIntervenant?: unknown;
}

/** A patient's record, as the coordination platform sends it. */
export interface PatientDetail {
  ippr: Id;
  firstName?: string;
  lastName?: string;
  birthFirstName?: string;
  birthName?: string;
  sex?: string;
  dateOfBirth?: string;
  birthCity?: string;
  birthCountry?: string;
  birthZipCode?: string;
  identityStatus?: string;
}

type PatientFields = Partial<Omit<PatientFileActive, 'ippr'>>;

/** A patient of the messaging back end. In conversations his identifier is called `idPatient`. */
export type PatientMessagerie = PatientFields & ({ idPatient: Id; ippr?: Id } | { idPatient?: undefined; ippr: Id });

export const convertDetailToPatientMS = (detail: PatientDetail): PatientMS => ({
  ippr: detail.ippr,
  prenom: detail.firstName,
  nom: detail.lastName,
  nomUsuel: detail.lastName,
  prenomNaissance: detail.birthFirstName,
  nomNaissance: detail.birthName,
  sexe: detail.sex,
  dateNaissance: detail.dateOfBirth,
  lieuNaissance: { ville: detail.birthCity, pays: detail.birthCountry, codePostal: detail.birthZipCode },
  identityStatus: detail.identityStatus,
});

const ipprOf = (patient: PatientMessagerie): Id =>
  patient.idPatient === undefined ? patient.ippr : patient.idPatient || patient.ippr || '';

export const convertConvToPatientMS = (patient: PatientMessagerie): PatientMS => ({
  ippr: ipprOf(patient),
  prenom: patient.prenom,
  nom: patient.nomUsuel,
  nomUsuel: patient.nomUsuel,
  prenomNaissance: patient.prenomNaissance,
  nomNaissance: patient.nomNaissance,
  sexe: patient.sexe || patient.codeSexe,
  dateNaissance: patient.dateNaissance,
  dateDerniereActivite: patient.dateDerniereActivite,
  dateDernierSuivi: patient.dateDernierSuivi,
  lieuNaissance: {
    ville: patient.villeNaissance,
    pays: patient.libellePaysNaissance,
    codePostal: patient.codePostalNaissance,
  },
  psHabiliteIntervenant: patient.habilitationDossier,
});

/** Converts any record of a patient. One without birth names keeps its own fields. */
export function toPatientMS(patient: PatientDetail | PatientMessagerie): PatientMS {
  if ('birthName' in patient && patient.birthName) return convertDetailToPatientMS(patient);
  if ('nomNaissance' in patient && patient.nomNaissance) return convertConvToPatientMS(patient);
  const own: PatientMS = { ...patient, ippr: ipprOf(patient) };
  return !own.sexe && 'codeSexe' in patient ? { ...own, sexe: patient.codeSexe } : own;
}
