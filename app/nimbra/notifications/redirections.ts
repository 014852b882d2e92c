import { redirect } from '@/auth/notifications/redirect';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget } from '@/core/navigation/routes';
import { openPatientFile } from '@/messagerie/conversation/patientFileActions';
import { getPatientVisit } from '../patient/patientVisit';
import { EventService } from '../services/EventService';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { TaskService } from '../services/TaskService';

const inPatients = (name: string, subject: string) =>
  ({ name, tab: 'Patients', failure: `Une erreur s'est produite lors du chargement de ${subject}.` }) as const;

/** A screen that is open already would keep what was typed in it for somebody else. */
function openAnew(target: RouteTarget, over?: 'Agenda' | 'Task'): void {
  NavigationService.close(target.name);
  if (over) NavigationService.navigate(over);
  NavigationService.navigate(target);
}

export const goToDetailPatient = (patientId: Id) =>
  redirect({ name: 'goToDetailPatient', tab: 'Patients' }, (visit) => openPatientFile(patientId, visit));

export const goToAgendaEvent = (eventId: Id) =>
  redirect(inPatients('goToAgendaEvent', "l'événement"), (visit) => async () => {
    const answer = await visit.ask('event', new EventService().GetEventById(eventId));
    if (!answer) return;
    const id = answer.value.data?.Id;
    // The store holds one patient's entry at a time; its form has taken over every change already.
    NavigationService.close('PatientInEvent');
    if (id) openAnew({ name: 'AgendaEvent', params: { eventId: id } }, 'Agenda');
    else NavigationService.navigate('Agenda');
  });

export const goToTask = (patientStepAlertId: Id) =>
  redirect(inPatients('goToTask', 'la tâche'), (visit) => async () => {
    const answer = await visit.ask('task', new TaskService().GetPatientStepAlertById(patientStepAlertId));
    if (!answer) return;
    const task = answer.value;
    if (task) openAnew({ name: 'AddTask', params: { task, patient: task.Patient ?? undefined } }, 'Task');
    else NavigationService.navigate('Task');
  });

/** A stay is saved under the open patient: it opens only over the record of its own. */
export const goToHospitalization = (hospitalizationId: Id, patientId: Id) =>
  redirect(inPatients('goToHospitalization', "l'hospitalisation"), (visit) => async (dispatch) => {
    const record = (await dispatch(openPatientFile(patientId, visit))) && getPatientVisit();
    if (!record) return;
    const question = new HospitalizationsService().GetPatientHospitalizationById(hospitalizationId);
    const answer = await visit.ask('stay', question);
    if (!answer || !record.isCurrent()) return;
    const hospit = answer.value.data;
    if (!hospit) throw new Error('The server gives no stay.');
    openAnew({ name: 'AddHospit', params: { hospit, patientId } });
  });
