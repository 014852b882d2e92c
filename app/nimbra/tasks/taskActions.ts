import { isUnanswered, serverMessageOr } from '@/core/answers';
import { orUnanswered } from '@/core/doubts';
import { showToast } from '@/core/GenericFunctions';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { raiseRefreshFlag } from '@/core/store/eventSlice';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { setPatientAlerts } from '../patient/patientSlice';
import { TaskService } from '../services/TaskService';
import type { PatientStepAlert } from '../services/TaskService.types';
import { findReceiver, withStatus } from './taskStatus.rules';

type Status = PatientStepAlert['Status'];

interface StatusChange {
  task: PatientStepAlert;
  receiverId: Id | null | undefined;
  patientId: Id | null | undefined;
  status: number;
  /** Shows a status on the screen. */
  show: (status: Status) => void;
}

/**
 * The running changes, by task and recipient: the last request, and the last status that the platform has confirmed.
 */
const queues = new Map<string, { last?: Promise<unknown>; confirmed: Status }>();

const CHANGED_MEANWHILE =
  'Le statut de cette tâche vient d’être modifié par ailleurs. Votre modification n’a pas été enregistrée.';
const failure = orUnanswered(serverMessageOr('Le statut n’a pas pu être mis à jour. Veuillez réessayer.'));

/**
 * Changes the status of a task. It is shown at once and taken back if the platform refuses, or if the status was changed
 * elsewhere: all who work for a structure share its tasks. Several changes of one task are sent one after the other.
 */
export const changeTaskStatus =
  ({ task, receiverId, patientId, status, show }: StatusChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { idTechPsIdentifie: account } = getState().userConnectionInfos;
    const key = `${task.Id} ${receiverId}`;
    const queue = queues.get(key) ?? { confirmed: task.Status };
    const before = queue.last;
    queues.set(key, queue);
    show(status);

    const own = dispatch(
      plainAction({ name: 'changeTaskStatus', failure }, async () => {
        await before;
        const service = new TaskService();
        const receiver = findReceiver(await service.GetPatientStepAlertById(task.Id, account), receiverId);
        if (receiver && ![queue.confirmed, task.Status].includes(receiver.Status)) {
          dispatch(raiseRefreshFlag('taskRefresh'));
          throw new ShownError(CHANGED_MEANWHILE);
        }
        await service.ValidateTask(task.Id, Boolean(patientId), receiverId, patientId, status, account);
        queue.confirmed = status;
        showToast('Le statut a bien été mise à jour');
      }),
    );
    queue.last = own;
    const outcome = await own;
    if (queue.last !== own) return;
    queues.delete(key);
    show(queue.confirmed);
    // The platform may have stored the status that is taken back.
    if (!outcome.ok && isUnanswered(outcome.error)) dispatch(raiseRefreshFlag('taskRefresh'));
  };

/** Changes the status of a task in the open record. */
export const changePatientTaskStatus =
  (taskId: number, status: number): AppThunk =>
  (dispatch, getState) => {
    const getTasks = () => getState().patient.patientAlerts;
    const { visitId } = getState().patient;
    const receiverId = getState().userConnectionInfos.idTechPsIdentifie;
    const task = getTasks().find(({ Id }) => Id === taskId);
    if (!task) return;

    const show = (shown: Status) => {
      if (getState().patient.visitId !== visitId) return;
      dispatch(
        setPatientAlerts(getTasks().map((one) => (one.Id === taskId ? withStatus(one, receiverId, shown) : one))),
      );
    };
    void dispatch(changeTaskStatus({ task, receiverId, patientId: task.PatientId || '', status, show })).then(() => {
      // The list of all tasks may lie below the record.
      if (NavigationService.isOpen('Task')) dispatch(raiseRefreshFlag('taskRefresh'));
    });
  };
