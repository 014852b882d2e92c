import { useEffect } from 'react';

import type { ScreenProps } from '@/core/navigation/routes';
import { getPatientName } from '../patient/getPatientName';
import type { PatientVisit } from '../patient/patientVisit';
import { useOpenPatient } from '../patient/useOpenPatient';

/** Updates the name in the header, if it has changed since the route was opened. */
export function useRecordHeader(
  { route, navigation }: ScreenProps<'DetailPatient'>,
  visit: PatientVisit,
  isOpen: boolean,
): void {
  const patientName = getPatientName(useOpenPatient() ?? visit.patient);
  const isOutdated = isOpen && patientName !== route.params.patientName;
  useEffect(() => {
    if (isOutdated) navigation.setParams({ patientName });
  }, [isOutdated, navigation, patientName]);
}
