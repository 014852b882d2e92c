/*
 * Lists, saves and deletes the statuses that structures have in a patient's file, and serves the
 * choices for entering them. Days are kept as year-month-day strings, so comparing them as text
 * also orders them in time. The statuses share one map, which listOf narrows to a dossier. Each
 * write ends in noteChange, which recomputes the dossier's statusTypeIds from that map and adds a
 * news entry; without it the patient search would filter by old types.
 */
import type { PatientStatus } from '@/nimbra/services/PatientStatusService.types';
import type { Dossier } from '../../coordination/dossiers';
import { addNews } from '../../coordination/news';
import { daysFromNow, nextId } from '../../coordination/records';
import { EXPERTISES, MOTIFS, statusesOf, type StoredStatus } from '../../coordination/statuses';
import { STATUS_TYPES } from '../../coordination/statusTypes';
import { describeStructure, findUser, structuresOfUser } from '../../coordination/users';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardDossier, refusal } from './guard';

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/**
 * The result follows the insertion order of the map. listStatuses reverses it, so that the status
 * added last comes first.
 */
const listOf = (request: RegionRequest, { id }: Dossier) =>
  [...statusesOf(request).values()].filter(({ patientId }) => patientId === id);

/**
 * The end day itself is already over: a status that ends today no longer applies, one that ends
 * tomorrow does. Without an end it applies on. The start plays no part.
 */
const applies = ({ end }: StoredStatus) => !end || end > daysFromNow(0).slice(0, 10);

const listExpertises = (isWanted: (expertise: (typeof EXPERTISES)[number]) => boolean) =>
  EXPERTISES.filter(isWanted).map(({ Id, Label }) => ({ Id, Label }));

function describe(request: RegionRequest, status: StoredStatus): PatientStatus {
  const { Id, structureId, start, end, created, updated } = status;
  const Type = STATUS_TYPES.find((type) => type.Id === status.typeId);
  const user = (id?: number) => findUser(request, id) ?? null;
  // Midnight is added to the days only for sending; the stored values stay plain days, which
  // applies and save compare. An open status keeps its null end, as && passes it on.
  return {
    Id,
    AffectedUserId: structureId,
    AffectedUser: user(structureId),
    Type,
    PatientStatusTypeLabel: Type?.Label,
    StartDate: `${start}T00:00:00`,
    EndDate: end && `${end}T00:00:00`,
    ExpertiseTypes: listExpertises((expertise) => status.expertiseIds.includes(expertise.Id)),
    Motif: MOTIFS.find((motif) => motif.Id === status.motifId) ?? null,
    AutreMotif: status.otherMotif ?? null,
    Commentaire: status.comment ?? null,
    CreationDate: created.date,
    CreateUser: user(created.accountId),
    LastUpdateDate: updated?.date ?? null,
    LastUpdateUser: user(updated?.accountId),
    UpdaterConnectedUser: user(updated?.connectedId),
  };
}

function read(request: RegionRequest) {
  const { account, dossier } = guardDossier(request, request.parameters.patientId, 'CanSeePatientStatus');
  return { statuses: listOf(request, dossier), structures: structuresOfUser(request, account) };
}

const listStatuses = (request: RegionRequest) =>
  read(request)
    .statuses.map((status) => describe(request, status))
    .reverse();

function listStructuresWithout(request: RegionRequest) {
  const { statuses, structures } = read(request);
  // Offers the account's structures that have no status in force in this file. One whose status
  // has ended is offered again.
  return structures
    .map((structure) => describeStructure(request, structure))
    .filter(({ Id }) => !statuses.some((status) => status.structureId === Id && applies(status)));
}

/** Updates the types of status by which the patient search filters. */
function noteChange(request: RegionRequest, dossier: Dossier): boolean {
  // The empty array makes flatMap drop a status that no longer applies. If two structures have the
  // same type, its id stands here twice, which the includes test of the search doesn't mind.
  dossier.statusTypeIds = listOf(request, dossier).flatMap((status) => (applies(status) ? status.typeId : []));
  addNews(request, dossier, { Domaine: 'PATIENT', ActionName: 'UPDATE' });
  return true;
}

function findStatus(request: RegionRequest, dossier: Dossier): StoredStatus {
  const { patientStatusId, affectedUserId } = readFields(request);
  // The search stays within this dossier and also asks for the structure, so an id from another
  // patient's file gets 404. Both ids are compared strictly and must arrive as numbers.
  const found = listOf(request, dossier).find(
    (one) => one.Id === patientStatusId && one.structureId === affectedUserId,
  );
  if (!found) throw refusal(404, 'Ce statut n’existe pas dans ce dossier.');
  return found;
}

function save(request: RegionRequest): boolean {
  const fields = readFields(request);
  const { account, dossier } = guardDossier(request, fields.patientId, 'CanModifyPatientHabilitation');
  const type = STATUS_TYPES.find(({ Code }) => Code === fields.statusCode);
  if (!type) throw refusal(400, 'Le type de statut est obligatoire.');
  // A missing start becomes the text "undefined", which the pattern then refuses. A missing or
  // empty end means that the status stays open.
  const [start, end] = [String(fields.startDate), fields.endDate ? String(fields.endDate) : null];
  // The end must be later than the start, so a status that starts and ends on the same day is
  // refused.
  if (!DAY.test(start) || (end && !(DAY.test(end) && end > start))) throw refusal(400, 'Les dates sont incorrectes.');
  const motif = MOTIFS.find(({ Id, StatusId }) => Id === fields.motifId && StatusId === type.Id);
  // A motif is valid only with the type it belongs to. No motif must be sent as null: a field left
  // out is refused like an unknown id.
  if (fields.motifId !== null && !motif) throw refusal(400, 'Ce motif est inconnu.');
  const structureId = Number(fields.affectedUserId);
  if (!findUser(request, structureId)?.IsPersonneMorale) throw refusal(400, 'Cette structure est inconnue.');

  const values = {
    typeId: type.Id,
    start,
    end,
    motifId: motif?.Id,
    otherMotif: String(fields.autreMotif ?? ''),
    comment: String(fields.commentaire ?? ''),
    expertiseIds: Array.isArray(fields.expertiseTypeIds) ? fields.expertiseTypeIds.map(Number) : [],
  };
  // Both identities are kept: the account acted for and the person who is signed in. describe
  // sends the first as the creating or updating user and the second as UpdaterConnectedUser.
  const signed = { accountId: +account.idTechPs, connectedId: +request.person.idTechPs, date: daysFromNow(0) };
  if (fields.isOnlyUpdate) {
    // The stored status is changed in place, so its id, patient, structure and creation stay.
    // findStatus has matched the structure, so an update can't move the status to another one.
    Object.assign(findStatus(request, dossier), values, { updated: signed });
    return noteChange(request, dossier);
  }
  // A new status ends the structure's last one.
  for (const former of listOf(request, dossier)) {
    // Open statuses that began earlier end on the day the new one starts. As an end day no longer
    // counts, the two don't overlap. Those that already have an end, or began that day or later,
    // are left alone.
    if (former.structureId === structureId && !former.end && former.start < start) former.end = start;
  }
  const Id = nextId(request);
  statusesOf(request).set(Id, { Id, patientId: dossier.id, structureId, created: signed, ...values });
  return noteChange(request, dossier);
}

function remove(request: RegionRequest): boolean {
  const { dossier } = guardDossier(request, readFields(request).patientId, 'CanDeletePatientStatus');
  // findStatus throws before delete is called if nothing matches, so a refused request leaves the
  // map and the search types as they were.
  statusesOf(request).delete(findStatus(request, dossier).Id);
  return noteChange(request, dossier);
}

export const statusAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getPatientStatusesForUser', listStatuses),
  coordinationAnswer('GET', 'patient_getPatientStatusesForHistoric', listStatuses),
  coordinationAnswer('GET', 'patient_getStructuresWithoutPatientStatus', listStructuresWithout),
  coordinationAnswer('GET', 'patient_getAllEnabledPatientStatusTypes', () => STATUS_TYPES),
  coordinationAnswer('GET', 'patient_getActivePatientStatusMotifs', () => MOTIFS),
  coordinationAnswer('POST', 'patient_getAllPatientExpertiseTypesByStatusIds', (request) => {
    // Wrapping and flattening accepts one id as well as a list: 3 and [3] both give [3].
    const asked = [readFields(request).StatusTypesIds].flat();
    return listExpertises(({ typeIds }) => typeIds.some((id) => asked.includes(id)));
  }),
  coordinationAnswer('POST', 'patient_createAndUpdatePatientStatus', save),
  coordinationAnswer('POST', 'patient_deletePatientStatus', remove),
];
