import { redirect } from '@/auth/notifications/redirect';
import { type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ParamsOf } from '@/core/navigation/routes';
import { openPatientFile } from '@/messagerie/conversation/patientFileActions';
import { getPatientVisit } from '../patient/patientVisit';
import { EventService } from '../services/EventService';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { TaskService } from '../services/TaskService';

const inPatients = (name: string, subject: string) =>
  ({ name, tab: 'Patients', failure: `Une erreur s'est produite lors du chargement de ${subject}.` }) as const;

/** Going back to a list that is open already would close the forms above it, with what was typed there. */
function putUnderTarget(list: 'Agenda' | 'Task'): void {
  NavigationService.navigate(NavigationService.isOpen(list) ? 'Patients' : list);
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
    if (!id) return NavigationService.navigate('Agenda');
    putUnderTarget('Agenda');
    NavigationService.layOver('AgendaEvent', { eventId: id }, (shown) => isSameId(shown.eventId, id));
  });

export const goToTask = (patientStepAlertId: Id) =>
  redirect(inPatients('goToTask', 'la tâche'), (visit) => async () => {
    const answer = await visit.ask('task', new TaskService().GetPatientStepAlertById(patientStepAlertId));
    if (!answer) return;
    const task = answer.value;
    if (!task) return NavigationService.navigate('Task');
    const isThisTask = (shown: ParamsOf<'AddTask'>) => isSameId(shown?.task?.Id, task.Id);
    // A form opened from a record has no list beneath it, and needs none between itself and the next.
    if (NavigationService.getCurrentRoute() !== 'AddTask') putUnderTarget('Task');
    NavigationService.layOver('AddTask', { task, patient: task.Patient ?? undefined }, isThisTask);
  });

/** A stay is saved under the open patient: it opens only over the record of its own. */
export const goToHospitalization = (hospitalizationId: Id, patientId: Id) =>
  redirect(inPatients('goToHospitalization', "l'hospitalisation"), (visit) => async (dispatch) => {
    // Opening his record anew would close what is being filled in over it.
    const isOpen = NavigationService.isOpen('DetailPatient') && isSameId(getPatientVisit()?.patient.Id, patientId);
    const record = (isOpen || (await dispatch(openPatientFile(patientId, visit)))) && getPatientVisit();
    if (!record) return;
    const question = new HospitalizationsService().GetPatientHospitalizationById(hospitalizationId);
    const answer = await visit.ask('stay', question);
    if (!answer || !record.isCurrent()) return;
    const hospit = answer.value.data;
    if (!hospit) throw new Error('The server gives no stay.');
    NavigationService.navigate('Patients');
    NavigationService.layOver('AddHospit', { hospit, patientId }, (shown) => isSameId(shown?.hospit?.Id, hospit.Id));
  });
