/*
 * Answers requests about one patient file: its description, its care circle, the favourite star
 * and the rights held on it. Each handler goes through guardDossier, which yields the dossier and
 * the rights and sometimes asks for one named right, and then only shapes the result. The rights
 * answers share readRights, so their flags come from the same check.
 */
import type { Habilitation } from '@/nimbra/services/HabilitationService.types';
import type { Patient } from '@/nimbra/services/PatientService.types';
import { attachmentCategoriesOf } from '../../coordination/attachmentCategories';
import { circleOf, describeEntry } from '../../coordination/circles';
import { describePatient } from '../../coordination/dossiers';
import { stepTypesOf } from '../../coordination/themes';
import { readReached } from '../access';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, guardSelf } from './guard';

function readPatient(request: RegionRequest): Patient {
  const { patientId, connectedUserId } = request.parameters;
  // The result isn't used: the description below is made for request.person, not for the account
  // named in connectedUserId.
  readReached(request, connectedUserId);
  return describePatient(guardDossier(request, patientId).dossier, request.person.idTechPs);
}

function listCircle(request: RegionRequest): Habilitation[] {
  const { dossier } = guardDossier(request, request.parameters.patientId, 'CanSeePatientHabilitation');
  return circleOf(request, dossier).map((entry) => describeEntry(request, entry));
}

/**
 * The change names the method to call on favoriteOf, so one function serves both routes. The
 * argument is evaluated before the call, so guardSelf has its say before the stars change.
 */
const setStar = (change: 'add' | 'delete') => (request: RegionRequest) => {
  const { PatientId, UserId } = readFields(request);
  guardAccount(request, 'CanManagePatientFavorite');
  guardDossier(request, PatientId).dossier.favoriteOf[change](guardSelf(request, UserId).idTechPs);
  return true;
};

const readRights = (request: RegionRequest) => guardDossier(request, request.parameters.idPatient).rights;

export const recordAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_searchPatientsById', readPatient),
  coordinationAnswer('GET', 'patient_habilitationsForPatient', listCircle),
  coordinationAnswer('POST', 'patient_addFavorite', setStar('add')),
  coordinationAnswer('POST', 'patient_removeFavorite', setStar('delete')),
  coordinationAnswer('GET', 'user_getRightsOnPatient', readRights),
  coordinationAnswer('GET', 'user_getRightsStepType', (request) => {
    const CanWrite = readRights(request).CanSeePatientThematics;
    return stepTypesOf().map(({ Id }) => ({ StepTypeId: Id, CanWrite }));
  }),
  coordinationAnswer('GET', 'user_getRightsAttachmentCategories', (request) => {
    const mayModify = readRights(request).CanModifyPatientDocument;
    // Category and file must both allow writing: a category with CanWrite true still comes out
    // false if CanModifyPatientDocument is false.
    return attachmentCategoriesOf(request).map(({ Id, CanWrite }) => ({
      CategoryId: Id,
      CanWrite: CanWrite && mayModify,
    }));
  }),
];
