import { redirect } from '@/auth/notifications/redirect';
import { isFluxHospitalizationReadOnly } from '@/core/config/featureSwitchboard';
import { showErrorToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { mayCloseForm } from '@/core/navigation/mayCloseForm';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ParamsOf } from '@/core/navigation/routes';
import type { AppThunk } from '@/core/store/storeReference';
import { openPatientFile } from '@/messagerie/conversation/patientFileActions';
import { isFromFeed } from '../hospitalizations/stay.rules';
import { getPatientVisit } from '../patient/patientVisit';
import { EventService } from '../services/EventService';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { TaskService } from '../services/TaskService';

const inPatients = (name: string, subject: string) =>
  ({ name, tab: 'Patients', failure: `Une erreur s'est produite lors du chargement de ${subject}.` }) as const;

/**
 * Opens the list below the screen that a notification opens. If the list is already open, going back to it would close
 * the forms above it and lose their text: only its tab is shown.
 */
function putUnderTarget(list: 'Agenda' | 'Task'): void {
  NavigationService.navigate(NavigationService.isOpen(list) ? 'Patients' : list);
}

/** Says that the target was deleted since its notification, and shows the list in which it was. */
const showMissing =
  (list: 'Agenda' | 'Task', text: string): AppThunk =>
  (dispatch) => {
    putUnderTarget(list);
    dispatch(showErrorToast(text));
  };

export const goToDetailPatient = (patientId: Id) =>
  redirect({ name: 'goToDetailPatient', tab: 'Patients' }, (visit) => openPatientFile(patientId, visit));

export const goToAgendaEvent = (eventId: Id) =>
  redirect(inPatients('goToAgendaEvent', "l'événement"), (visit) => async (dispatch) => {
    const answer = await visit.ask('event', new EventService().GetEventById(eventId));
    if (!answer) return;
    const id = answer.value.data?.Id;
    if (!id) return dispatch(showMissing('Agenda', 'Cet événement n’existe plus.'));
    putUnderTarget('Agenda');
    NavigationService.layOver('AgendaEvent', { eventId: id }, (shown) => isSameId(shown.eventId, id));
  });

export const goToTask = (patientStepAlertId: Id) =>
  redirect(inPatients('goToTask', 'la tâche'), (visit) => async (dispatch) => {
    const answer = await visit.ask('task', new TaskService().GetPatientStepAlertById(patientStepAlertId));
    if (!answer) return;
    const task = answer.value;
    if (!task) return dispatch(showMissing('Task', 'Cette tâche n’existe plus.'));
    const isThisTask = (shown: ParamsOf<'AddTask'>) => isSameId(shown?.task?.Id, task.Id);
    // If a task's form is already on top, the next one opens right above it, without a list between them.
    if (NavigationService.getCurrentRoute() !== 'AddTask') putUnderTarget('Task');
    NavigationService.layOver('AddTask', { task, patient: task.Patient ?? undefined }, isThisTask);
  });

/**
 * Opens a hospital stay, always above the record of its own patient: a stay is saved for the
 * patient whose record is open. For a stay that only its hospital may change, the record alone opens.
 */
export const goToHospitalization = (hospitalizationId: Id, patientId: Id) =>
  redirect(inPatients('goToHospitalization', "l'hospitalisation"), (visit) => async (dispatch) => {
    // If the record is already open, it isn't opened again: that would close the forms above it.
    const isOpen = NavigationService.isOpen('DetailPatient') && isSameId(getPatientVisit()?.patient.Id, patientId);
    const record = (isOpen || (await dispatch(openPatientFile(patientId, visit)))) && getPatientVisit();
    if (!record) return;
    const question = new HospitalizationsService().GetPatientHospitalizationById(hospitalizationId);
    const answer = await visit.ask('stay', question);
    if (!answer || !record.isCurrent()) return;
    const hospit = answer.value.data;
    if (!hospit) throw new Error('The server gives no stay.');
    NavigationService.navigate('Patients');
    if (isFluxHospitalizationReadOnly() && isFromFeed(hospit)) {
      // The form of another stay, if it stayed open, would be taken for this one.
      const mayReturn = await mayCloseForm('Dossier patient', 'Ouvrir ce dossier', 'Ouvrir', 'DetailPatient');
      if (mayReturn && record.isCurrent()) NavigationService.returnTo('DetailPatient');
      return;
    }
    NavigationService.layOver('AddHospit', { hospit, patientId }, (shown) => isSameId(shown?.hospit?.Id, hospit.Id));
  });
