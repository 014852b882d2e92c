import { completeNumbers, requireLists } from '@/core/answers';
import type { AccountId, Id } from '@/core/ids';
import { coordinationCall, listCall, logged } from './coordinationClient';
import type { PatientStepAlert, PatientStepAlertType, TaskDashboard, TaskForm, TaskTag } from './TaskService.types';

type Maybe<Value> = Value | null | undefined;

const LEVELS: readonly unknown[] = ['INFO', 'LOW', 'HIGH', 'VERYHIGH'];

export const convertAlertLevel = (level: TaskForm['level']) => (LEVELS.includes(level) ? LEVELS.indexOf(level) : level);

const idsOf = (recipients: TaskForm['destPro']) => recipients?.map((one) => one.UserId || one.Id) ?? [];

/** The fields that creating and updating a task both send. */
const toBody = (task: TaskForm) => ({
  Actions: task.actions,
  ActivationDate: task.activationDate,
  AlertLevel: convertAlertLevel(task.level),
  CommentTitle: task.commentTitle,
  DueDate: task.dueDate,
  FieldLabel: task.fieldLabel || '',
  FormLabel: task.formLabel || '',
  PatientStepId: task.patientStepId || null,
  ReceiverDoctors: idsOf(task.destPro),
  ReceiverStructures: idsOf(task.destStruc),
  // The platform reads this text as "no reminder".
  ReminderDate: task.reminderDate || 'Invalid date',
  StepAlertTypeId: task.type,
  relatedPatients: task.relatedPatients ?? [],
});

function readTask<Task extends Maybe<PatientStepAlert>>(task: Task): Task {
  completeNumbers(task?.Receivers, 'Status');
  return task;
}

/** Tasks. The platform calls them alerts. */
export class TaskService {
  GetTasksForDashboard = (
    alertCode: Maybe<Id>,
    alertStatusesFilter: Maybe<readonly number[]>,
    alertPatientIds: Maybe<readonly Id[]>,
    alertBeginDate: Maybe<Date | string>,
    alertEndDate: Maybe<Date | string>,
    page: number,
    limit = 25,
    ascending = 0,
    orderBy = 'Alert.DueDate',
  ) =>
    coordinationCall<Maybe<TaskDashboard>>(
      'GET',
      'patient_getAlertForDashboard',
      {
        alertCode,
        alertStatusesFilter,
        alertPatientIds,
        alertContextFilter: 0,
        alertBeginDate,
        alertEndDate,
        page,
        limit,
        ascending,
        orderBy,
      },
      'body',
    ).then((dashboard) => {
      completeNumbers(requireLists(dashboard, 'Alerts')?.Alerts, 'Status');
      return dashboard || undefined;
    });

  ValidateTask = (
    patientStepAlertId: Id,
    isPatientCentered: boolean,
    receiverId: Maybe<Id>,
    patientId: Maybe<Id>,
    newStatus: number,
    account?: Maybe<AccountId>,
  ) =>
    coordinationCall(
      'GET',
      'patient_validateTask',
      { patientStepAlertId, receiverId, patientId, newStatus, isPatientCentered },
      'response',
      account,
    );

  CreateTask = (task: TaskForm) =>
    logged(
      'CreateTask',
      coordinationCall('POST', 'patient_createTask', {
        ...toBody(task),
        AlertStatus: task.statusLevel,
        Comment: task.comment || '',
        CreatorId: task.currentUserId,
        FileKeys: task.fileKey ? [task.fileKey] : '',
        IncludeCreator: true,
        PatientId: task.patientId || '',
        ReceiverOrganizations: [],
        isTimelineDisplay: task.isTimelineDisplay,
      }),
    );

  UpdateTask = (task: TaskForm) =>
    logged(
      'UpdateTask',
      coordinationCall<PatientStepAlert>('POST', 'patient_updateTask', {
        AlertId: task.alertId || null,
        ReceiverId: task.receiverId,
        ...toBody(task),
        AlertStatus: task.statusLevel || 0,
        Comment: task.comment,
        PatientId: task.patientId || null,
        IsTimelineDisplay: task.isTimelineDisplay,
      }),
    );

  /** The kinds of task about a patient (1), or of the others (2). */
  GetPatientStepAlertTypesByType = (type: number) =>
    logged(
      'GetPatientStepAlertTypesByType',
      listCall<PatientStepAlertType>('GET', 'patient_getPatientStepAlertTypeByType', { type }),
    );

  GetPatientActionListByKey = () =>
    logged('GetPatientActionListByKey', listCall<TaskTag>('GET', 'patient_getActionListByKey', { key: 'TASK_TAGS' }));

  GetPatientAlertByPatientId = (PatientId: Id) =>
    logged(
      'GetPatientAlertByPatientId',
      listCall<PatientStepAlert>('GET', 'patient_getPatientStepAlertTypeByPatientId', { PatientId }).then(({ data }) =>
        data.map(readTask),
      ),
    );

  GetPatientStepAlertById = (alertId: Id, account?: Maybe<AccountId>) =>
    logged(
      'GetPatientStepAlertById',
      coordinationCall<PatientStepAlert>('GET', 'patient_getPatientStepAlertById', { alertId }, 'body', account).then(
        readTask,
      ),
    );
}
