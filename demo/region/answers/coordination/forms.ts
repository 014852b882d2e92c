/*
 * Handles requests about patient forms, from opening and listing to updating, creating, sharing
 * and deleting them, and also gives out medical themes and form templates. A request about an
 * existing form goes through guardForm, which finds it and checks access, and some actions then
 * ask guardDossier for a further right. The handlers change the shared Form objects held in the
 * map of formsOf directly, so refusals have to come before the first assignment. Creating,
 * updating, sharing and deleting also call tell, which records the event as patient news and
 * brings the form's news in line with its current sharing.
 */
import { findDossier } from '../../coordination/dossiers';
import {
  createForm,
  describeForm,
  describeOpenedForm,
  describeTemplate,
  type Form,
  formsOf,
  isOpen,
  stagesOf,
} from '../../coordination/forms';
import { addNews, newsOf } from '../../coordination/news';
import { daysFromNow, nextId } from '../../coordination/records';
import { canSee, isShareStatus } from '../../coordination/sharing';
import { CREATED_AS_SHARED, stepTypesOf, THEMES } from '../../coordination/themes';
import type { Professionnel } from '../../seed/people';
import { type Answer, coordinationAnswer, readActing, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, refusal } from './guard';

/**
 * Holding the request isn't enough: the account must also be among the membres of the conversation
 * that the form is tied to.
 */
function isInRequest({ region, edition }: RegionRequest, form: Form, account: Professionnel): boolean {
  const requests = region.messagerieOf(edition).heldBy(account.idTechPs);
  return requests.some(
    ({ idConversation, membres }) => idConversation === form.idConversation && membres.includes(account.idTechPs),
  );
}

/**
 * Renames the form's fields to those of a news item, so that canSee applies one rule to forms and
 * news. It gets both the account acted for and the connected person.
 */
export const isVisible = (request: RegionRequest, { creatorId, shareStatus, sharedWith }: Form) =>
  canSee(
    { CreatorId: creatorId, ShareStatus: shareStatus, SharingUsersIdList: sharedWith },
    readActing(request),
    request.person,
  );

/**
 * Finds a form, and checks the access: the account takes part in its request, or may see its patient's forms. Every
 * answer about a form begins here.
 */
export function guardForm(request: RegionRequest, patientStepId: unknown): { form: Form; account: Professionnel } {
  const account = readActing(request);
  // Number turns the id into the map's key type. A missing id becomes NaN, finds nothing and ends
  // in the 404.
  const form = formsOf(request).get(Number(patientStepId));
  if (!form) throw refusal(404, 'Ce formulaire n’existe pas.');
  // Taking part in the request stands in for the care circle. Otherwise guardDossier is called
  // just for its refusals, and its result isn't used.
  if (!isInRequest(request, form, account)) guardDossier(request, form.patientId, 'CanSeePatientThematics');
  if (!isVisible(request, form)) throw refusal(403, 'Ce formulaire n’est pas partagé avec vous.');
  return { form, account };
}

/** Adds a news item about a form. All its items can be seen by whoever may see the form now. */
function tell(request: RegionRequest, form: Form, ActionName: string): void {
  const dossier = findDossier(request, form.patientId);
  // A form whose patient has no record gets no news, but the caller's change still goes through.
  if (!dossier) return;
  const Label = stepTypesOf().find(({ Id }) => Id === form.stepTypeId)?.Label;
  addNews(request, dossier, { Domaine: 'STEP', ActionName, Data: { Label }, formId: form.id });
  // The creator is added so that the list doesn't shut them out of the news, and the Set removes
  // duplicates: creator 7 sharing with [7, 9] gives [7, 9]. Other statuses carry no list.
  const SharingUsersIdList = form.shareStatus === 'Partagé' ? [...new Set([form.creatorId, ...form.sharedWith])] : null;
  // Earlier items are restamped as well. When a form goes from Public to Partagé, the news written
  // while it was public is narrowed too.
  for (const item of newsOf(request, dossier).filter(({ formId }) => formId === form.id)) {
    Object.assign(item, { ShareStatus: form.shareStatus, SharingUsersIdList });
  }
}

/**
 * Parses the answers from JSON text and takes all of them or none. {"fGen_a":"3"} passes,
 * {"fGen_a":3} is refused because the value is a number, and an empty object passes with nothing
 * to store. The text null makes Object.entries throw, which leads to the same 400.
 */
function readValues(data: unknown): [string, string][] {
  try {
    const values = Object.entries(JSON.parse(data as string) as object);
    if (values.every(([key, value]) => key.startsWith('fGen_') && typeof value === 'string')) return values;
  } catch {
    // A text that isn't JSON is refused below, like other wrong values.
  }
  throw refusal(400, 'Les réponses sont illisibles.');
}

/**
 * Saves answers and, on demand, moves the form to its next stage or closes it. The checks come
 * before the first write, so a refused save leaves the form as it was.
 */
function update(request: RegionRequest) {
  const { PatientStepId, WorkflowInstanceVersionId, IncrementStep, CloseWorkflow, Data } = readFields(request);
  const { form, account } = guardForm(request, PatientStepId);
  if (!isOpen(form)) throw refusal(409, 'Ce formulaire n’est plus modifiable.');
  // Stops one save from silently overwriting another. If two people open version 12, the first
  // save gives the form a new version, and the second still sends 12 and gets the 409.
  if (Number(WorkflowInstanceVersionId) !== form.version) {
    throw refusal(409, 'Ce formulaire a été modifié depuis son ouverture : vos réponses n’ont pas été enregistrées.');
  }
  // The last stage has the number stagesOf(...).length: with three stages, a form at 2 can move to
  // 3, and a form at 3 is refused.
  if (IncrementStep && form.currentStep >= stagesOf(request, form).length)
    throw refusal(409, 'Ce formulaire n’a pas d’étape suivante.');
  // Closing needs a right in the patient's record, even for an account that reached the form
  // through its request.
  if (CloseWorkflow) guardDossier(request, form.patientId, 'CanClosePatientStep');

  // readValues checks the whole text before the loop starts, so one bad entry stores none. Keys
  // that the request leaves out keep their earlier values.
  for (const [key, value] of readValues(Data)) form.values.set(key, value);
  if (IncrementStep) form.currentStep += 1;
  form.state = CloseWorkflow ? 'CLOTURE' : 'ENCOURS';
  // The new version goes back in the answer, because the client must send it with its next save.
  form.version = nextId(request);
  // Under delegation the two ids differ: userId is the account acted for, connectedId the person
  // who is signed in.
  form.lastUpdate = {
    date: daysFromNow(0),
    userId: Number(account.idTechPs),
    connectedId: Number(request.person.idTechPs),
  };
  tell(request, form, CloseWorkflow ? 'CLOSE' : 'UPDATE');
  return { WorkflowInstanceVersionId: form.version };
}

/**
 * A Map gives its values in insertion order and filter keeps it, which is what listVisible relies
 * on for its order.
 */
const formsOfPatient = (request: RegionRequest, patientId: number) =>
  [...formsOf(request).values()].filter((form) => form.patientId === patientId);

/** The forms that the account may see, the oldest first. */
function listVisible(request: RegionRequest): Form[] {
  const { dossier } = guardDossier(request, request.parameters.patientId, 'CanSeePatientThematics');
  return formsOfPatient(request, dossier.id).filter((form) => isVisible(request, form));
}

function create(request: RegionRequest) {
  const { patientId, stepTypeId, effectiveDate, affectedUserId } = readFields(request);
  const { dossier, account } = guardDossier(request, patientId, 'CanSeePatientThematics');
  const type = stepTypesOf().find(({ Id }) => Id === Number(stepTypeId));
  if (!type) throw refusal(404, 'Ce type de formulaire n’existe pas.');
  const date = new Date(String(effectiveDate));
  // An absent date becomes the text "undefined" and is refused here. Without this check,
  // toISOString below would throw a RangeError.
  if (Number.isNaN(date.getTime())) throw refusal(400, 'La date effective est illisible.');
  // Visibility isn't considered here, so a form that the account can't see may still block a new
  // one.
  const others = formsOfPatient(request, dossier.id).filter((form) => form.stepTypeId === type.Id);
  // IsUnique allows one form of the type per patient, whatever its state.
  // HasUniqueWorkflowInstance just forbids two open ones: with a single earlier form that is no
  // longer open, the first rule refuses and the second accepts.
  if (type.IsUnique ? others.length > 0 : type.HasUniqueWorkflowInstance && others.some(isOpen)) {
    throw refusal(409, 'ERROR_MORE_THAN_ONE_ACTIVE_PATIENT_STEP');
  }
  const form = createForm(request, {
    patientId: dossier.id,
    stepTypeId: type.Id,
    creatorId: Number(account.idTechPs),
    connectedId: Number(request.person.idTechPs),
    effectiveDate: date.toISOString(),
    affectedUserId: Number(affectedUserId) || undefined,
    shareStatus: CREATED_AS_SHARED.includes(type.Id) ? 'Partagé' : 'Public',
  });
  tell(request, form, 'CREATE');
  return describeForm(request, form);
}

function share(request: RegionRequest) {
  const { patientStepId, shareStatus, sharingUsersIdList } = readFields(request);
  const { form, account } = guardForm(request, patientStepId);
  // Two conditions add up: the right in the patient's record, and being the form's author. The
  // author is compared with the account acted for, not with the connected person.
  guardDossier(request, form.patientId, 'CanEditPatientStepSharingStatus');
  if (form.creatorId !== Number(account.idTechPs)) throw refusal(403, 'Seul son auteur partage un formulaire.');
  if (!isShareStatus(shareStatus)) throw refusal(400, 'Ce mode de partage n’existe pas.');
  form.shareStatus = shareStatus;
  // The new list replaces the old one, and anything but an array empties it.
  form.sharedWith = Array.isArray(sharingUsersIdList) ? sharingUsersIdList.map(Number) : [];
  tell(request, form, 'UPDATE');
  return true;
}

function remove(request: RegionRequest) {
  const { form } = guardForm(request, request.parameters.patientStepId);
  guardDossier(request, form.patientId, 'CanDeleteStep');
  // The news is written while the form is still in the map. The answer is then the boolean of
  // Map.delete.
  tell(request, form, 'DELETE');
  return formsOf(request).delete(form.id);
}

function readTheme(request: RegionRequest) {
  // Themes and templates belong to no patient, so the account check is enough here and in
  // listTemplates.
  guardAccount(request);
  const theme = THEMES.find(({ Id }) => Id === Number(request.parameters.themeId));
  if (!theme) throw refusal(404, 'Cette thématique n’existe pas.');
  return theme;
}

function listTemplates(request: RegionRequest) {
  guardAccount(request);
  return stepTypesOf()
    .filter(({ IsMobile }) => IsMobile)
    .map((AppStepType) => ({ AppStepType, WorkflowInstance: describeTemplate(request, AppStepType.Id) }));
}

export const formAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getPatientStepWorkflow', (request) =>
    describeOpenedForm(request, guardForm(request, request.parameters.patientStepId).form),
  ),
  coordinationAnswer('GET', 'patient_getPatientStep', (request) =>
    describeForm(request, guardForm(request, request.parameters.patientStepId).form),
  ),
  coordinationAnswer('POST', 'patient_updatePatientStep', update),
  coordinationAnswer('GET', 'patient_getPatientSteps', (request) =>
    listVisible(request).map((form) => describeForm(request, form)),
  ),
  coordinationAnswer('GET', 'patient_getPatientStepWorkflowList', (request) =>
    listVisible(request)
      .filter(({ stepTypeId }) => stepTypeId === Number(request.parameters.stepTypeId))
      .map((form) => describeOpenedForm(request, form)),
  ),
  coordinationAnswer('POST', 'patient_createStep', create),
  coordinationAnswer('POST', 'patient_updatePatientStepShareMode', share),
  coordinationAnswer('GET', 'step_deleteStep', remove),
  coordinationAnswer('GET', 'patient_getMedicalThemes', (request) => {
    // No named right is passed, so being in the care circle suffices. Filtering THEMES gives the
    // themes in catalogue order, not in the order they were linked.
    const { themeIds } = guardDossier(request, request.parameters.patientId).dossier;
    return THEMES.filter(({ Id }) => themeIds.includes(Id));
  }),
  coordinationAnswer('GET', 'admin_getMedicalThemeById', readTheme),
  coordinationAnswer('GET', 'offline_getAllPatientStepTemplate', listTemplates),
];
