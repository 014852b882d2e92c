import { store } from '@/core/store/storeReference';
import { reloadOpenPatient } from '../patient/patientActions';
import { getPatientVisit } from '../patient/patientVisit';

/** What is loaded again after an event has changed: the agenda, and the open patient with his next appointment. */
export const CHANGED_AGENDA = [
  'agendaRefresh',
  () => {
    const visit = getPatientVisit();
    if (visit) void store.dispatch(reloadOpenPatient(visit.patient.Id, ''));
  },
] as const;
