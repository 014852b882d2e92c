/*
 * Serves tasks, from the dashboard to their creation and changes, and also the relations between
 * patients and the circle members they share. A task maps each recipient's id to that recipient's
 * own status. An account acts for itself and for its organisations, and the list from
 * readRecipients decides which tasks it sees on the dashboard and which statuses it may set. Each
 * write calls noteOpenTasks once the stored task is complete.
 */
import type { TaskDashboard, TaskTag } from '@/nimbra/services/TaskService.types';
import { accessOf, circleOf, describeEntry, isCurrent } from '../../coordination/circles';
import { describePatient, findDossier } from '../../coordination/dossiers';
import { nextId } from '../../coordination/records';
import {
  describeTask,
  LEVELS,
  noteOpenTasks,
  relationsOf,
  type Task,
  TASK_TAGS,
  TASK_TYPES,
  tasksOf,
} from '../../coordination/tasks';
import { findUser, structuresOfUser } from '../../coordination/users';
import { aboutTask, notifyAll } from '../../notify';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, refusal } from './guard';

const describe = (request: RegionRequest, task: Task) => describeTask(request, task, request.person.idTechPs);

/** The recipients whose tasks the account acted for has: itself, then the organisations for which it works. */
function readRecipients(request: RegionRequest): number[] {
  const account = guardAccount(request, 'CanAccessTask');
  // The account must stay first: guardTask and create take index 0 as the creator, and the
  // dashboard prefers the earliest match.
  return [account, ...structuresOfUser(request, account)].map(({ idTechPs }) => Number(idTechPs));
}

/**
 * Fields of a request can hold anything. A value of the wrong type counts as empty here, so that
 * the checks which follow can refuse it instead of failing on it.
 */
const toList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const toText = (value: unknown) => (typeof value === 'string' ? value : '');

/** Finds a task, for its recipients, its creator and the care circle of its patient. */
function guardTask(request: RegionRequest, id: unknown): Task {
  const recipients = readRecipients(request);
  const task = tasksOf(request).find((one) => one.id === Number(id));
  if (!task) throw refusal(404, 'Cette tâche n’existe pas.');
  // The creator and the recipients get through without a look at the patient's file.
  if (task.creatorId === recipients[0] || recipients.some((one) => task.statuses.has(one))) return task;
  // Without a patient there is no file whose rights could admit anybody else.
  if (!task.patientId) throw refusal(403, 'Cette tâche ne vous est pas adressée.');
  guardDossier(request, task.patientId, 'CanSeePatientTask');
  return task;
}

function readStatus(value: unknown): number {
  // The pattern allows a single digit from 0 to 3, and String() lets it come as a number or as
  // text, since validateTask reads it from the parameters.
  if (!/^[0-3]$/.test(String(value))) throw refusal(400, 'Statut inconnu.');
  return Number(value);
}

function setStatus(request: RegionRequest, task: Task, receiverId: unknown, status: unknown): void {
  const recipient = Number(receiverId);
  // guardTask isn't enough here, as it also admits the creator and the circle. The recipient must
  // be the account or one of its organisations, and the task must be addressed to it, so set can
  // only replace an entry and not add one.
  if (!readRecipients(request).includes(recipient) || !task.statuses.has(recipient)) {
    throw refusal(403, 'Vous ne pouvez changer que votre propre statut.');
  }
  task.statuses.set(recipient, readStatus(status));
}

function searchDashboard(request: RegionRequest): TaskDashboard {
  const recipients = readRecipients(request);
  const { alertBeginDate, alertEndDate, page, limit, ascending } = request.parameters;
  // A filter that wasn't sent lets everything pass. One that was repeated forms a list, of which
  // one match is enough.
  const isAmong = (name: string, value: unknown) =>
    !request.query.has(name) || request.query.getAll(name).includes(String(value));
  // The period applies only if both of its ends are given. Both days are included, and a task
  // without a due date then drops out.
  const isDue = (day?: string) =>
    !alertBeginDate ||
    !alertEndDate ||
    (day !== undefined && day >= alertBeginDate.slice(0, 10) && day <= alertEndDate.slice(0, 10));

  // A task shows up once, under the first recipient that matches: one sent to the account and to
  // its organisation appears with the account's status. The 0 stands for no match, and the has
  // test then drops the task.
  const matches = tasksOf(request)
    .map((task) => ({ task, recipient: recipients.find((one) => task.statuses.has(one)) ?? 0 }))
    .filter(
      ({ task: { statuses, patientId, dueDate }, recipient }) =>
        statuses.has(recipient) &&
        isAmong('alertStatusesFilter[]', statuses.get(recipient)) &&
        isAmong('alertPatientIds[]', patientId) &&
        isDue(dueDate?.slice(0, 10)),
    )
    .sort(
      ({ task: one }, { task: other }) =>
        (one.dueDate ?? '').localeCompare(other.dueDate ?? '') * (ascending === '1' ? 1 : -1),
    );
  // Pages count from 1: page 2 with a limit of 10 gives the end 20 and the slice from 10 to 20.
  // Count is taken before the cut, so it is the total of the matches.
  const end = Number(page) * Number(limit);
  return {
    Count: matches.length,
    Alerts: matches.slice(end - Number(limit), end).map(({ task, recipient }) => ({
      Alert: describe(request, task),
      Status: task.statuses.get(recipient),
      Receiver: findUser(request, recipient),
      PatientId: task.patientId,
    })),
  };
}

/** Reads the fields that creating and updating a task both send. Recipients who stay keep their status. */
function readWritten(request: RegionRequest, former?: Task) {
  const fields = readFields(request);
  const type = TASK_TYPES.find(({ Id }) => Id === Number(fields.StepAlertTypeId));
  const level = LEVELS[fields.AlertLevel as number];
  // People and organisations merge into one list of ids. The Map built below keeps one entry for
  // an id that was sent twice.
  const recipients = [...toList(fields.ReceiverDoctors), ...toList(fields.ReceiverStructures)].map(Number);
  // A missing due date can't be parsed and is refused, so every task written here has one.
  if (!type || !level || Number.isNaN(Date.parse(toText(fields.DueDate))))
    throw refusal(400, 'La tâche est incomplète.');
  if (recipients.length === 0 || recipients.some((id) => !findUser(request, id))) {
    throw refusal(400, 'Les destinataires sont inconnus.');
  }
  const relatedIds = toList(fields.relatedPatients).map(Number);
  // Only newly linked patients are checked. Somebody who can't open a file that was linked before
  // can still save the task.
  for (const id of relatedIds) if (!former?.relatedIds.includes(id)) guardDossier(request, id);
  // In an update, a recipient who had status 2 keeps it, a new one starts at 0, and one left out
  // disappears with his status. At creation all get AlertStatus. The timeline field is spelled
  // differently by the two requests, hence the choice of its name.
  return {
    type,
    level,
    relatedIds,
    title: toText(fields.CommentTitle),
    comment: toText(fields.Comment),
    statuses: new Map(
      recipients.map((id) => [id, former ? (former.statuses.get(id) ?? 0) : readStatus(fields.AlertStatus)]),
    ),
    activationDate: toText(fields.ActivationDate) || null,
    dueDate: toText(fields.DueDate),
    reminderDate: fields.ReminderDate === 'Invalid date' ? null : toText(fields.ReminderDate) || null,
    isTimelineDisplay: fields[former ? 'IsTimelineDisplay' : 'isTimelineDisplay'] === true,
    tags: TASK_TAGS.filter(({ DataId }) => toList(fields.Actions).some((tag) => (tag as TaskTag)?.DataId === DataId)),
  };
}

function create(request: RegionRequest) {
  const { PatientId } = readFields(request);
  // The checks run while the object is built, so a refused task doesn't reach the list. The
  // creator is the account acted for, the author the person signed in.
  const task: Task = {
    id: nextId(request),
    creatorId: readRecipients(request)[0],
    authorId: Number(request.person.idTechPs),
    patientId: PatientId ? guardDossier(request, PatientId, 'CanSeeAlerts').dossier.id : null,
    ...readWritten(request),
  };
  tasksOf(request).push(task);
  notifyAll(request.region, [...task.statuses.keys()], request.person.idTechPs, aboutTask(task.id));
  noteOpenTasks(request, task);
  return describe(request, task);
}

function update(request: RegionRequest) {
  const { AlertId, ReceiverId, AlertStatus, PatientId } = readFields(request);
  const task = guardTask(request, AlertId);
  // A patient that is missing, null or 0 becomes null, which is how a task without a patient is
  // stored.
  if ((Number(PatientId) || null) !== task.patientId) throw refusal(400, 'Une tâche ne change pas de patient.');
  // The changes go into a copy, because setStatus can still refuse them. readWritten has built a
  // new Map of statuses, so setting one in the copy doesn't touch the stored task either.
  const updated = { ...task, ...readWritten(request, task) };
  // This comes after the new recipients are in place: a status for somebody who was just removed
  // is refused.
  if (ReceiverId) setStatus(request, updated, ReceiverId, AlertStatus);
  // Object.assign writes into the stored object, so the list of tasks keeps the same entry.
  noteOpenTasks(request, Object.assign(task, updated));
  return describe(request, task);
}

function listRelations(request: RegionRequest) {
  const { dossier, account } = guardDossier(request, request.parameters.patientId, 'CanSeePatientRelationship');
  const PatientRelationships = relationsOf(request).filter(({ SourcePatientId, TargetPatientId }) =>
    [SourcePatientId, TargetPatientId].includes(dossier.id),
  );
  // The patient may stand at either end of a relation, so the other end is picked. One who isn't
  // found or whose file the account can't open is left out of RelatedPatients, which can thus be
  // shorter than the list of relations.
  const RelatedPatients = PatientRelationships.flatMap(({ SourcePatientId: source, TargetPatientId: target }) => {
    const other = findDossier(request, source === dossier.id ? target : source);
    return other && accessOf(request, other, account) ? describePatient(other, request.person.idTechPs) : [];
  });
  return { RelatedPatients, PatientRelationships };
}

function listSharedCircle(request: RegionRequest) {
  // Each file is guarded on its own, so one refusal ends the whole request.
  const readCircle = (id: string) => circleOf(request, guardDossier(request, id).dossier).filter(isCurrent);
  const others = request.query.getAll('patientIds[]').map(readCircle);
  // A member stays only if his UserId occurs in the circle of each other patient. With no other
  // patients, every() is true and the whole current circle of the main one is returned.
  return readCircle(request.parameters.mainPatientId)
    .filter(({ UserId }) => others.every((circle) => UserId && circle.some((entry) => entry.UserId === UserId)))
    .map((entry) => describeEntry(request, entry));
}

export const taskAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getAlertForDashboard', searchDashboard),
  coordinationAnswer('GET', 'patient_getPatientStepAlertTypeByPatientId', (request) => {
    const { id } = guardDossier(request, request.parameters.PatientId, 'CanSeePatientTask').dossier;
    // The right on the file is enough here: its tasks are listed whoever their recipients are.
    return tasksOf(request).flatMap((task) => (task.patientId === id ? describe(request, task) : []));
  }),
  coordinationAnswer('GET', 'patient_getPatientStepAlertById', (request) =>
    describe(request, guardTask(request, request.parameters.alertId)),
  ),
  coordinationAnswer('GET', 'patient_validateTask', (request) => {
    const { patientStepAlertId, receiverId, newStatus } = request.parameters;
    const task = guardTask(request, patientStepAlertId);
    // A refusal is thrown before the status changes, so noteOpenTasks runs only after a real
    // update.
    setStatus(request, task, receiverId, newStatus);
    noteOpenTasks(request, task);
  }),
  coordinationAnswer('POST', 'patient_createTask', create),
  coordinationAnswer('POST', 'patient_updateTask', update),
  coordinationAnswer('GET', 'patient_getPatientStepAlertTypeByType', ({ parameters }) =>
    TASK_TYPES.filter(({ Type }) => Type === Number(parameters.type)),
  ),
  coordinationAnswer('GET', 'patient_getActionListByKey', ({ parameters }) =>
    parameters.key === 'TASK_TAGS' ? TASK_TAGS : [],
  ),
  coordinationAnswer('GET', 'patientRelationShip_getPatientRelationships', listRelations),
  coordinationAnswer('GET', 'habilitations_getSharedBetweenPatients', listSharedCircle),
];
