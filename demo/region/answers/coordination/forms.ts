import { describeOpenedForm, type Form, formsOf, isOpen, stagesOf } from '../../coordination/forms';
import { daysFromNow, nextId } from '../../coordination/records';
import type { Professionnel } from '../../seed/people';
import { type Answer, coordinationAnswer, readActing, readFields, type RegionRequest } from '../types';
import { guardDossier, refusal } from './guard';

function isInRequest({ region, edition }: RegionRequest, form: Form, account: Professionnel): boolean {
  const requests = region.messagerieOf(edition).heldBy(account.idTechPs);
  return requests.some(
    ({ idConversation, membres }) => idConversation === form.idConversation && membres.includes(account.idTechPs),
  );
}

/** Every answer about a form begins here: the account takes part in its request, or may see its patient's forms. */
export function guardForm(request: RegionRequest, patientStepId: unknown): { form: Form; account: Professionnel } {
  const account = readActing(request);
  const form = formsOf(request).get(Number(patientStepId));
  if (!form) throw refusal(404, 'Ce formulaire n’existe pas.');
  if (!isInRequest(request, form, account)) guardDossier(request, form.patientId, 'CanSeePatientThematics');
  return { form, account };
}

function readValues(data: unknown): [string, string][] {
  try {
    const values = Object.entries(JSON.parse(data as string) as object);
    if (values.every(([key, value]) => key.startsWith('fGen_') && typeof value === 'string')) return values;
  } catch {
    // Refused below, like values of another shape.
  }
  throw refusal(400, 'Les réponses sont illisibles.');
}

function update(request: RegionRequest) {
  const { PatientStepId, WorkflowInstanceVersionId, IncrementStep, CloseWorkflow, Data } = readFields(request);
  const { form, account } = guardForm(request, PatientStepId);
  if (!isOpen(form)) throw refusal(409, 'Ce formulaire n’est plus modifiable.');
  if (Number(WorkflowInstanceVersionId) !== form.version) {
    throw refusal(409, 'Ce formulaire a été modifié depuis son ouverture : vos réponses n’ont pas été enregistrées.');
  }
  if (IncrementStep && form.currentStep >= stagesOf(form).length)
    throw refusal(409, 'Ce formulaire n’a pas d’étape suivante.');
  if (CloseWorkflow) guardDossier(request, form.patientId, 'CanClosePatientStep');

  for (const [key, value] of readValues(Data)) form.values.set(key, value);
  if (IncrementStep) form.currentStep += 1;
  form.state = CloseWorkflow ? 'CLOTURE' : 'ENCOURS';
  form.version = nextId(request);
  form.lastUpdate = { date: daysFromNow(0), userId: Number(account.idTechPs) };
  return { WorkflowInstanceVersionId: form.version };
}

export const formAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getPatientStepWorkflow', (request) =>
    describeOpenedForm(request, guardForm(request, request.parameters.patientStepId).form),
  ),
  coordinationAnswer('POST', 'patient_updatePatientStep', update),
];
