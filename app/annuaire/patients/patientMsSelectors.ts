import type { RootState } from '@/shell/store/RootState';

export const patientMsSelectors = {
  recherche: ({ patientMs }: RootState) => patientMs.searchText,
  listes: ({ patientMs }: RootState) => patientMs.patients,
  listeDistance: ({ patientMs }: RootState) => patientMs.distancesPatients,
  selected: ({ patientMs }: RootState) => patientMs.selectedPatient,
};
