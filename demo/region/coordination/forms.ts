import type { PatientStep, StepState, WorkflowInstance } from '@/nimbra/services/FormService.types';
import type { Conversation } from '../messagerie/records';
import { findDossier } from './dossiers';
import { FORM_TEMPLATES } from './formTemplates';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { stepTypesOf } from './themes';
import { findUser, knownUser } from './users';

/** A form of a patient as it is kept; `describeForm` and `describeOpenedForm` give what phones read. */
export interface Form {
  id: number;
  patientId: number;
  /** A key of `FORM_TEMPLATES`. */
  stepTypeId: number;
  state: StepState;
  /** Counted from 1. */
  currentStep: number;
  /** Another one after each update. */
  version: number;
  /** By "fGen_" and the identifier of a field. */
  values: Map<string, string>;
  creatorId: number;
  creationDate: string;
  lastUpdate?: { date: string; userId: number };
  /** The request that carries it: its members reach the form without being in the care circle. */
  idConversation?: string;
}

type NewForm = Pick<Form, 'patientId' | 'stepTypeId' | 'creatorId'> & Partial<Form>;

const makeForm = (place: Place, given: NewForm): Form => ({
  ...{ state: 'ENCOURS', currentStep: 1, values: new Map(), creationDate: daysFromNow(0) },
  ...{ id: given.id ?? nextId(place), version: nextId(place) },
  ...given,
});

const ofRequest = ({ idConversation, patient, sollicitation }: Conversation) => ({
  idConversation,
  patientId: Number(patient?.ippr),
  creatorId: Number(sollicitation?.requerant),
});

/** A seeded request names a form whose identifier is also that of its kind. */
function seedForms(place: Place): Form[] {
  const requests = place.region.messagerieOf(place.edition).heldBy(knownUser(place, 'medecin').idTechPs);
  return requests.flatMap((request) => {
    const id = request.sollicitation?.idFormulaire;
    return id && FORM_TEMPLATES[id]
      ? makeForm(place, { ...ofRequest(request), id, stepTypeId: id, creationDate: daysFromNow(-2) })
      : [];
  });
}

/** By identifier. */
export const formsOf = recordsOf((place) => new Map(seedForms(place).map((form) => [form.id, form])));

export function createForm(place: Place, given: NewForm): Form {
  const form = makeForm(place, given);
  formsOf(place).set(form.id, form);
  return form;
}

const SUPPORT_REQUEST = 1;

/** Gives a new request for support its blank form, where the edition keeps patient files. */
export function attachForm(place: Place, request: Conversation): void {
  const { type, sollicitation, patient } = request;
  if (place.edition === 'VORNE' || type !== 'DemandeAppui' || !sollicitation || !patient) return;
  sollicitation.idFormulaire = createForm(place, { ...ofRequest(request), stepTypeId: SUPPORT_REQUEST }).id;
}

export const stagesOf = ({ stepTypeId }: Pick<Form, 'stepTypeId'>) => FORM_TEMPLATES[stepTypeId] ?? [];

export const isOpen = ({ state }: Form) => state === 'ENCOURS' || state === 'PLANIFIE';

/** The answers travel back inside the template, as the `value` of their fields. */
function fillIn(content: string, values: Form['values'], isReadOnly: boolean): string {
  const fill = (key: string, element: unknown) => {
    if (key === 'formTemplate') return { ...(element as object), '@isReadOnly': isReadOnly ? 'True' : 'False' };
    const value = values.get(`fGen_${(element as { '@id'?: string } | null)?.['@id']}`);
    return value === undefined ? element : { ...(element as object), value };
  };
  try {
    return JSON.stringify(JSON.parse(content, fill));
  } catch {
    return content;
  }
}

export const describeInstance = (form: Form, isReadOnly = !isOpen(form)): WorkflowInstance => ({
  WofklowInstanceVersionId: form.version,
  CurrentStepIndex: form.currentStep,
  ForceReadOnly: isReadOnly,
  StepContents: stagesOf(form).map(({ label, content }, index) => ({
    StepIndex: index + 1,
    StepCode: `ETAPE${index + 1}`,
    StepLabel: label,
    CanRead: true,
    JSONContent: fillIn(content, form.values, isReadOnly),
  })),
});

/** As a line of a list. */
export function describeForm(place: Place, form: Form): PatientStep {
  const stepType = stepTypesOf().find(({ Id }) => Id === form.stepTypeId);
  return {
    Id: form.id,
    PatientId: form.patientId,
    StepTypeId: form.stepTypeId,
    AppStepType: stepType,
    Label: stepType?.Label,
    State: form.state,
    ShareStatus: 'Public',
    CreatorId: form.creatorId,
    Creator: findUser(place, form.creatorId),
    CreationDate: form.creationDate,
    EffectiveDateTime: form.creationDate,
    LastUpdateDate: form.lastUpdate?.date ?? null,
    LastUpdateUserId: form.lastUpdate?.userId ?? null,
    LastUpdateUser: findUser(place, form.lastUpdate?.userId) ?? null,
    WorkflowInstanceId: String(form.id),
    CurrentWorkflowInstanceVersionId: form.version,
    CurrentStepLabel: stagesOf(form)[form.currentStep - 1]?.label,
    ConversationId: Number(form.idConversation) || null,
  };
}

/** A patient's weight when he is well, which formulas and the history of weights start from. */
export const usualWeightOf = (patientId: number) => 60 + (patientId % 20);

export function describeOpenedForm(place: Place, form: Form): PatientStep {
  const identity = findDossier(place, form.patientId)?.identity;
  return {
    ...describeForm(place, form),
    WorkflowInstance: describeInstance(form),
    InitializedData: {
      nom: identity?.LastName ?? null,
      dateNaissance: Date.parse(identity?.BirthDate ?? '') || null,
      poidsReference: usualWeightOf(form.patientId),
    },
    Versions: [{ Id: form.version }],
  };
}
