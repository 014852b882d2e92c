/*
 * Seeds the tasks of an edition, stores them, and turns them into the alerts that readers receive.
 * The hasTasks flag of a record goes both ways: seedTasks reads it to choose the patients who get
 * tasks, and noteOpenTasks writes it back after a change. A task holds only identifiers of people
 * and patients, which describeTask resolves at each call, so a changed name shows up without
 * touching the task. A recipient's status below 2 counts as open.
 */
import type { AlertLevel, PatientStepAlert, PatientStepAlertType, TaskTag } from '@/nimbra/services/TaskService.types';
import { findDocumentFrom } from './attachments';
import { accessOf } from './circles';
import { describePatient, dossiersOf, findDossier, knownDossier } from './dossiers';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { findUser, knownUser, structuresOfUser } from './users';

export const LEVELS: AlertLevel[] = ['INFO', 'LOW', 'HIGH', 'VERYHIGH'];

/**
 * seedTasks picks from this list by position: the first two entries for tasks with a patient, the
 * fourth and fifth for those without, the third for the complete task. A new type belongs at the
 * end, or the seeded tasks change their type.
 */
export const TASK_TYPES: PatientStepAlertType[] = [
  { Id: 1, Type: 1, Label: 'Appel au patient' },
  {
    Id: 2,
    Type: 1,
    Label: 'Soin à domicile',
    ActionListKey: 'TASK_TAGS',
    DefaultLevel: 2,
    IsReminderEnabled: true,
    DefaultReminderDays: 3,
    IsTimelineDisplay: true,
  },
  { Id: 3, Type: 1, Label: 'Entretien familial', IsRelatedToLinkedFolders: true, ActionListKey: 'TASK_TAGS' },
  { Id: 4, Type: 2, Label: 'Démarche administrative' },
  { Id: 5, Type: 2, Label: 'Commande de matériel', DefaultLevel: 1, IsReminderEnabled: true, DefaultReminderDays: 1 },
];

export const TASK_TAGS: TaskTag[] = ['Pansement', 'Prise de sang', 'Pilulier', 'Pesée'].map((DataLabel, index) => ({
  DataId: index + 1,
  DataLabel,
}));

export const TACHES = {
  complete: 'Adapter l’insuline',
  partagee: 'Préparer la sortie',
  structure: 'Relire le protocole du service',
};

/** A task as it is stored. Its dates are kept as the texts that were sent. */
export interface Task {
  id: number;
  type: PatientStepAlertType;
  level: AlertLevel;
  /** The status of each recipient. */
  statuses: Map<number, number>;
  creatorId: number;
  /** The person who was connected when the task was created. */
  authorId: number;
  activationDate: string | null;
  dueDate: string | null;
  reminderDate: string | null;
  isTimelineDisplay: boolean;
  title: string;
  comment: string;
  tags: TaskTag[];
  fileKey?: string | null;
  patientId: number | null;
  relatedIds: number[];
}

/** The relatives of the patient with the complete record, by kind of relation. The last kind isn't a known one. */
export function relationsOf(place: Place) {
  // Relies on the order in which the records were created: the first key is the source, and the
  // next three get the kinds 3, 1 and 99. With fewer records the list is just shorter.
  const [SourcePatientId, ...others] = dossiersOf(place).keys();
  const kinds = [3, 1, 99];
  return others
    .slice(0, kinds.length)
    .map((TargetPatientId, index) => ({ SourcePatientId, TargetPatientId, RelationshipType: kinds[index] }));
}

function seedTasks(place: Place): Task[] {
  const medecin = knownUser(place, 'medecin');
  const [doctor, nurse] = [medecin, knownUser(place, 'infirmiere')].map(({ idTechPs }) => Number(idTechPs));
  const inDays = (days: number) => `${daysFromNow(days).slice(0, 10)}T10:00:00`;
  // By default the creator is the only recipient, with status 0. fields come last and replace
  // whole values, so a given statuses map drops the creator unless it names him again.
  const task = (creatorId: number, fields: Partial<Task>): Task => ({
    id: nextId(place),
    type: TASK_TYPES[0],
    level: 'INFO',
    statuses: new Map([[creatorId, 0]]),
    creatorId,
    authorId: creatorId,
    activationDate: inDays(-30),
    dueDate: inDays(2),
    reminderDate: null,
    isTimelineDisplay: false,
    title: '',
    comment: '',
    tags: [],
    patientId: null,
    relatedIds: [],
    ...fields,
  });

  const withTasks = [...dossiersOf(place).values()].filter(({ hasTasks }) => hasTasks);
  // The patients with tasks whom the doctor may access; the others get a task from the nurse
  // below, so that their hasTasks flag holds true as well.
  const own = withTasks.filter((dossier) => accessOf(place, dossier, medecin));
  // The first tasks are made so that each of these patients has one that is open.
  const ordinary = Array.from({ length: 78 }, (_, index) => {
    // Goes round the doctor's patients, but after the first round every fifth task has none. With
    // 10 patients, index 13 takes own[3] and index 14 gets null. If own is empty, the remainder is
    // NaN, the lookup finds nothing, and patientId is null too.
    const patientId = index >= own.length && index % 5 === 4 ? null : (own[index % own.length]?.id ?? null);
    // The level changes every four tasks, so 0 to 3 are INFO and 4 to 7 LOW. In the first round
    // the status is 0 or 1, which is open; later it runs from 0 to 3. Due dates go from 40 days
    // ago to 36 days ahead, and the last task has none.
    return task(doctor, {
      patientId,
      type: TASK_TYPES[(patientId ? 0 : 3) + (index % 2)],
      level: LEVELS[Math.floor(index / 4) % 4],
      statuses: new Map([[doctor, index % (index < own.length ? 2 : 4)]]),
      title: `Suivi n° ${index + 1}`,
      dueDate: index === 77 ? null : inDays(index - 40),
    });
  });
  const ofNurse = withTasks.filter((one) => !own.includes(one)).map(({ id }) => task(nurse, { patientId: id }));

  const full = knownDossier(place, 'complet');
  if (!full) return ordinary;
  const [structure] = structuresOfUser(place, medecin);
  // The doctor's status comes first in the arguments, but the nurse comes first in the map, and
  // describeTask lists the receivers in the order of the map. both(0, 1) gives the doctor 0 and
  // the nurse 1.
  const both = (doctors: number, nurses: number) => new Map([[nurse, nurses] as const, [doctor, doctors] as const]);
  return [
    ...ordinary,
    ...ofNurse,
    task(doctor, {
      title: TACHES.structure,
      type: TASK_TYPES[3],
      dueDate: inDays(46),
      statuses: new Map([[Number(structure.idTechPs), 1]]),
    }),
    task(doctor, { patientId: full.id, title: TACHES.partagee, dueDate: inDays(44), statuses: both(0, 1) }),
    task(nurse, {
      patientId: full.id,
      title: TACHES.complete,
      type: TASK_TYPES[2],
      level: 'VERYHIGH',
      statuses: both(1, 2),
      dueDate: inDays(45),
      reminderDate: `${inDays(42).slice(0, 10)}T06:30:00`,
      isTimelineDisplay: true,
      comment: '<p>Appeler si <b>glycémie</b> &lt;0,7 ou &gt;2,5</p><p>Matin : 12<br>18 le soir</p>',
      tags: TASK_TAGS.slice(1, 3),
      fileKey: findDocumentFrom(place, 'PatientStepAlert')?.FileKey,
      relatedIds: relationsOf(place)
        .slice(0, 1)
        .map(({ TargetPatientId }) => TargetPatientId),
    }),
  ];
}

/** The tasks of an edition. */
export const tasksOf = recordsOf(seedTasks);

/** Updates after a change whether a patient has open tasks, by which the patient search filters. */
export function noteOpenTasks(place: Place, { patientId }: Task): void {
  // Looks through all stored tasks again, so the change must already be in them when this is
  // called. One open recipient is enough: statuses 0 and 2 keep the task open, 2 and 3 don't.
  const dossier = findDossier(place, patientId);
  const isOpen = (task: Task) => task.patientId === patientId && [...task.statuses.values()].some((one) => one < 2);
  if (dossier) dossier.hasTasks = tasksOf(place).some(isOpen);
}

export function describeTask(place: Place, task: Task, reader: string): PatientStepAlert {
  // Gives null for a patient who isn't found. RelatedPatients turns that null into an empty list,
  // so such relatives drop out, while Patient stays null.
  const describe = (id: number | null) => {
    const dossier = findDossier(place, id);
    return dossier ? describePatient(dossier, reader) : null;
  };
  // Label falls back to the name of the type when the title is empty; CommentTitle keeps the empty
  // title, so the two can differ.
  return {
    Id: task.id,
    Label: task.title || task.type.Label,
    AlertType: task.type,
    AlertLevel: task.level,
    Receivers: [...task.statuses].map(([UserId, Status]) => ({ UserId, Status, User: findUser(place, UserId) })),
    CreatorUser: findUser(place, task.creatorId),
    CreatorConnectedUser: findUser(place, task.authorId),
    ActivationDate: task.activationDate,
    DueDate: task.dueDate,
    ReminderDate: task.reminderDate,
    IsTimelineDisplay: task.isTimelineDisplay,
    CommentTitle: task.title,
    Comment: task.comment,
    Actions: task.tags,
    FileKey: task.fileKey ?? null,
    PatientId: task.patientId,
    Patient: describe(task.patientId),
    RelatedPatients: task.relatedIds.flatMap((id) => describe(id) ?? []),
  };
}
