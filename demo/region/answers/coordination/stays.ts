/*
 * Lists, reads and saves the hospital stays of patients. All stays share one map by id, so a
 * handler first settles which patient is meant and passes him to guard. Creating and updating run
 * through the same save, which checks the fields, stores the stay and adds a news entry; only a
 * new stay also notifies the followers.
 */
import type { PatientHospitalization } from '@/nimbra/services/HospitalizationsService.types';
import { notifyFollowers } from '../../coordination/followers';
import { freeOrganizationsOf } from '../../coordination/freeOrganizations';
import { addNews } from '../../coordination/news';
import { nextId } from '../../coordination/records';
import { FEED_USER, staysOf, type StoredStay } from '../../coordination/stays';
import { findUser, structuresOf } from '../../coordination/users';
import { aboutStay } from '../../notify';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { describeOrganization } from './annuaire';
import { guardDossier, refusal } from './guard';

/**
 * The fixed width and the final Z matter: they let save and list compare instants as plain text.
 */
const INSTANT = /^\d{4}-\d{2}-\d{2}T[\d:]{8}\.\d{3}Z$/;

const guard = (request: RegionRequest, patientId: unknown) =>
  guardDossier(request, patientId, 'CanSeePatientHospitalization');

/**
 * Free organisations are looked up before structures. describeOrganization brings the structures
 * into a comparable form, so that save can read a Label from either.
 */
const findOrganization = (request: RegionRequest, id: unknown) =>
  freeOrganizationsOf(request).get(Number(id)) ??
  structuresOf(request)
    .map(describeOrganization)
    .find(({ Id }) => Id === id);

function describe(request: RegionRequest, stay: StoredStay): PatientHospitalization {
  const { Id, StartDate, EndDate, Commentaire, createdBy, updatedBy } = stay;
  // FEED_USER is recognised by its id before the accounts are searched, so that stays it signed
  // still show an author.
  const user = (id?: number) => (id === FEED_USER.Id ? FEED_USER : (findUser(request, id) ?? null));
  return {
    Id,
    StartDate,
    EndDate,
    Commentaire,
    FreeOrganization: findOrganization(request, stay.organizationId),
    CreateUser: user(createdBy[0]),
    CreatorConnectedUser: user(createdBy[1]),
    LastUpdateUser: user(updatedBy?.[0]),
    LastUpdateConnectedUser: user(updatedBy?.[1]),
  };
}

function list(request: RegionRequest): PatientHospitalization[] {
  const { dossier } = guard(request, request.parameters.patientId);
  // The operands of the comparison are swapped, which puts the latest start first.
  return [...staysOf(request).values()]
    .filter(({ patientId }) => patientId === dossier.id)
    .sort((one, other) => other.StartDate.localeCompare(one.StartDate))
    .map((stay) => describe(request, stay));
}

function readOne(request: RegionRequest): PatientHospitalization {
  const stay = staysOf(request).get(Number(request.parameters.hospitalizationId));
  if (!stay) throw refusal(404, 'Hospitalisation inconnue.');
  // The request names only the stay, so the patient to guard comes from the stored stay. This must
  // precede describe, which makes no check of its own.
  guard(request, stay.patientId);
  return describe(request, stay);
}

const save = (ActionName: 'CREATE' | 'UPDATE') => (request: RegionRequest) => {
  const { patientId, hospitalizationId, startDate, endDate, freeOrgId, commentaire } = readFields(request);
  const { account, dossier } = guard(request, patientId);
  const stays = staysOf(request);
  const former = ActionName === 'UPDATE' ? stays.get(Number(hospitalizationId)) : undefined;
  // For an unknown id, former is undefined and its patientId can't equal the dossier's. One
  // comparison thus refuses both a missing stay and a stay of another patient.
  if (ActionName === 'UPDATE' && former?.patientId !== dossier.id) throw refusal(404, 'Hospitalisation inconnue.');
  const organization = findOrganization(request, freeOrgId);
  if (!organization) throw refusal(400, 'Cet établissement est inconnu.');
  // Only null stands for a stay without an end. A field left out becomes the text "undefined" and
  // fails the pattern. The end may equal the start.
  const [StartDate, EndDate] = [String(startDate), endDate === null ? null : String(endDate)];
  if (!INSTANT.test(StartDate) || (EndDate !== null && !(INSTANT.test(EndDate) && EndDate >= StartDate)))
    throw refusal(400, 'Les dates sont incorrectes.');

  const authors = [Number(account.idTechPs), Number(request.person.idTechPs)] as const;
  // An update spreads the former stay first, so its Id and createdBy survive while the fields
  // below replace the old values. A new stay draws its id here, after the checks have passed.
  const stay: StoredStay = {
    ...(former ? { ...former, updatedBy: authors } : { Id: nextId(request), createdBy: authors }),
    patientId: dossier.id,
    StartDate,
    EndDate,
    organizationId: Number(freeOrgId),
    Commentaire: String(commentaire ?? ''),
  };
  stays.set(stay.Id, stay);
  addNews(request, dossier, { Domaine: 'HOSPITALIZATION', ActionName, Data: { Label: organization.Label } });
  // The callback limits the notice to followers whose rights let them see hospital stays.
  if (!former) {
    notifyFollowers(request, dossier, aboutStay(stay.Id, dossier.id), (_, rights) =>
      Boolean(rights.CanSeePatientHospitalization),
    );
  }
  return describe(request, stay);
};

export const stayAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getHospitalizations', list),
  coordinationAnswer('GET', 'patient_getHospitalizationById', readOne),
  coordinationAnswer('POST', 'patient_createHospitalization', save('CREATE')),
  coordinationAnswer('POST', 'patient_updateHospitalizations', save('UPDATE')),
];
