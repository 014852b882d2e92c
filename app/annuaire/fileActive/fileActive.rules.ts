import type { PatientTrouve } from '@/api/v1/DravoClient.types';
import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import { textMatch } from '@/core/helpers/textMatch';
import type { FileActiveState } from '../patients/fileActiveSlice';

export type Tri = 'dernierDossiersConsultes' | 'dateDerniereActivite' | 'nomUsuel' | 'distance';

type Lists = Pick<FileActiveState, 'patients' | 'derniersDossiersConsultes' | 'distancesPatients'>;

const NAMES = ['nomUsuel', 'nomNaissance', 'prenom', 'firstName', 'lastName', 'birthName'];

const SECTIONS = {
  Habilite: "Bénéficiaires m'ayant habilité à voir leur dossier",
  Intervenant: 'Dossiers sur lesquels je suis déjà intervenu (accès partiel)',
  Autre: 'Autres dossiers',
};

function sortBy(patients: PatientFileActive[], read: (patient: PatientFileActive) => string | number, order = 1) {
  return patients
    .map((patient) => ({ patient, value: read(patient) }))
    .sort((one, other) => order * (Number(one.value > other.value) - Number(one.value < other.value)))
    .map(({ patient }) => patient);
}

/** Sorts the patients for a tab. Those without a date or a distance come last. */
export function sortPatients(tab: Tri, { patients, derniersDossiersConsultes, distancesPatients }: Lists) {
  switch (tab) {
    case 'dernierDossiersConsultes':
      return derniersDossiersConsultes;
    case 'dateDerniereActivite':
      return sortBy(patients, ({ dateDerniereActivite }) => dateDerniereActivite ?? '', -1);
    case 'nomUsuel':
      return sortBy(patients, ({ nomUsuel, nomNaissance }) => (nomUsuel || nomNaissance || '').toUpperCase());
    case 'distance':
      return sortBy(patients, ({ ippr }) => distancesPatients[ippr] ?? Infinity);
  }
}

export const filterPatients = (patients: PatientFileActive[], searchText: string) =>
  searchText ? patients.filter((patient) => textMatch(patient, searchText.trim(), NAMES)) : patients;

/** Groups patients under a heading for each level of access. Empty groups are left out. */
export const groupByHabilitation = (patients: PatientTrouve[]): (PatientTrouve | string)[] =>
  Object.entries(SECTIONS).flatMap(([level, heading]) => {
    const own = patients.filter(({ psHabiliteIntervenant }) => psHabiliteIntervenant === level);
    return own.length > 0 ? [heading, ...own] : [];
  });

export function formatDistance(metres: number | null | undefined): string {
  if (!metres) return '';
  return metres > 1000 ? `${Math.round(metres / 100) / 10} km` : `${Math.round(metres)} m`;
}
