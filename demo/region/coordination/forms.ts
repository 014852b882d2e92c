import type { ShareStatus } from '@/nimbra/services/AttachmentService.types';
import type { PatientStep, StepState, WorkflowInstance } from '@/nimbra/services/FormService.types';
import type { Conversation } from '../messagerie/records';
import { findDossier, knownDossier } from './dossiers';
import { createFormTemplates } from './formTemplates';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { stepTypesOf } from './themes';
import { findUser, knownUser, professionnelsOf } from './users';

/** A patient's form as it is stored; `describeForm` and `describeOpenedForm` write what phones read. */
export interface Form {
  id: number;
  patientId: number;
  /** A key of the templates. */
  stepTypeId: number;
  state: StepState;
  /** The present step, counted from 1. */
  currentStep: number;
  /** Changes at each update. */
  version: number;
  /** The answers, by "fGen_" and the identifier of the field. */
  values: Map<string, string>;
  creatorId: number;
  /** The connected person, if he acted for the creator. */
  connectedId?: number;
  creationDate: string;
  effectiveDate?: string;
  /** The structure in charge of the form. */
  affectedUserId?: number;
  shareStatus: ShareStatus;
  sharedWith: number[];
  lastUpdate?: { date: string; userId: number; connectedId?: number };
  /** The request to which the form belongs: its members may open the form without being in the care circle. */
  idConversation?: string;
}

const templatesOf = recordsOf(({ region }) => createFormTemplates(region.sizes.champs));

type NewForm = Pick<Form, 'patientId' | 'stepTypeId' | 'creatorId'> & Partial<Form>;

const makeForm = (place: Place, given: NewForm): Form => ({
  state: 'ENCOURS',
  currentStep: 1,
  values: new Map(),
  creationDate: daysFromNow(0),
  shareStatus: 'Public',
  sharedWith: [],
  id: given.id ?? nextId(place),
  version: nextId(place),
  ...given,
});

const ofRequest = ({ idConversation, patient, sollicitation }: Conversation) => ({
  idConversation,
  patientId: Number(patient?.ippr),
  creatorId: Number(sollicitation?.requerant),
});

/** Creates the forms of the first requests. Each form has the same number as its kind of form. */
function seedForms(place: Place): Form[] {
  const requests = place.region.messagerieOf(place.edition).heldBy(knownUser(place, 'medecin').idTechPs);
  return requests.flatMap((request) => {
    const id = request.sollicitation?.idFormulaire;
    return id && templatesOf(place)[id]
      ? makeForm(place, { ...ofRequest(request), id, stepTypeId: id, creationDate: daysFromNow(-2) })
      : [];
  });
}

/**
 * The forms of the complete record: one in each state, a private one, one written by a
 * delegate, and a grid of two rows.
 */
function seedFullFile(place: Place): Form[] {
  const patientId = knownDossier(place, 'complet')?.id;
  if (!patientId) return [];
  const [doctor, nurse] = (['medecin', 'infirmiere'] as const).map((role) => Number(knownUser(place, role).idTechPs));
  const delegate = professionnelsOf(place).find(({ delegants }) =>
    delegants.some(({ idTechPs, estDelegueDossier }) => Number(idTechPs) === doctor && estDelegueDossier),
  );
  const text = (value: string) => new Map([['fGen_texte_st1', value]]);
  const weight = (kilograms: string) => new Map(Object.entries({ fGen_poids_st1: kilograms, fGen_taille_st1: '168' }));
  const forms: Omit<NewForm, 'patientId'>[] = [
    { stepTypeId: 4, creatorId: doctor, state: 'ANNULE' },
    { stepTypeId: 5, creatorId: doctor, connectedId: Number(delegate?.idTechPs), values: text('Stent en 2019.') },
    { stepTypeId: 7, creatorId: nurse, state: 'CLOTURE', values: text('Lecteur de glycémie.') },
    { stepTypeId: 9, creatorId: doctor, shareStatus: 'Privé', values: text('À revoir avec la famille.') },
    { stepTypeId: 10, creatorId: nurse, values: weight('64') },
    { stepTypeId: 10, creatorId: nurse, values: weight('62') },
    { stepTypeId: 7, creatorId: nurse, state: 'PLANIFIE', effectiveDate: daysFromNow(7) },
  ];
  return forms.map((form, index) =>
    makeForm(place, { ...form, id: 9001 + index, patientId, creationDate: daysFromNow(5 * index - 40) }),
  );
}

/** The forms, by identifier. */
export const formsOf = recordsOf(
  (place) => new Map([...seedFullFile(place), ...seedForms(place)].map((form) => [form.id, form])),
);

export function createForm(place: Place, given: NewForm): Form {
  const form = makeForm(place, given);
  formsOf(place).set(form.id, form);
  return form;
}

const SUPPORT_REQUEST = 1;

/** Gives a new request its blank form, in editions with patient records. */
export function attachForm(place: Place, request: Conversation, isWanted = request.type === 'DemandeAppui'): void {
  const { sollicitation, patient } = request;
  if (place.edition === 'VORNE' || !isWanted || !sollicitation || !patient) return;
  sollicitation.idFormulaire = createForm(place, { ...ofRequest(request), stepTypeId: SUPPORT_REQUEST }).id;
}

export const stagesOf = (place: Place, { stepTypeId }: Form) => templatesOf(place)[stepTypeId] ?? [];

export const isOpen = ({ state }: Form) => state === 'ENCOURS' || state === 'PLANIFIE';

/** Writes the answers into the template, as the `value` of their fields. */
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

const describeInstance = (place: Place, form: Form, isReadOnly = !isOpen(form)): WorkflowInstance => ({
  WofklowInstanceVersionId: form.version,
  CurrentStepIndex: form.currentStep,
  ForceReadOnly: isReadOnly,
  StepContents: stagesOf(place, form).map(({ label, content }, index) => ({
    StepIndex: index + 1,
    StepCode: `ETAPE${index + 1}`,
    StepLabel: label,
    CanRead: true,
    JSONContent: fillIn(content, form.values, isReadOnly),
  })),
});

/** A blank form of some kind. It is read-only, like every template that belongs to no patient. */
export const describeTemplate = (place: Place, stepTypeId: number): WorkflowInstance => ({
  ...describeInstance(place, makeForm(place, { stepTypeId, patientId: 0, creatorId: 0 }), true),
  ForceReadOnly: false,
});

/** Describes a form as a line of a list. */
export function describeForm(place: Place, form: Form): PatientStep {
  const stepType = stepTypesOf().find(({ Id }) => Id === form.stepTypeId);
  return {
    Id: form.id,
    PatientId: form.patientId,
    StepTypeId: form.stepTypeId,
    AppStepType: stepType,
    Label: stepType?.Label,
    State: form.state,
    ShareStatus: form.shareStatus,
    SharingUsersIdList: form.sharedWith,
    AffectedUser: findUser(place, form.affectedUserId) ?? null,
    CreatorId: form.creatorId,
    Creator: findUser(place, form.creatorId),
    CreatorConnectedUser: findUser(place, form.connectedId || form.creatorId),
    CreationDate: form.creationDate,
    EffectiveDateTime: form.effectiveDate ?? form.creationDate,
    LastUpdateDate: form.lastUpdate?.date ?? null,
    LastUpdateUserId: form.lastUpdate?.userId ?? null,
    LastUpdateUser: findUser(place, form.lastUpdate?.userId) ?? null,
    LastUpdateConnectedUser: findUser(place, form.lastUpdate?.connectedId) ?? null,
    WorkflowInstanceId: String(form.id),
    CurrentWorkflowInstanceVersionId: form.version,
    CurrentStepLabel: stagesOf(place, form)[form.currentStep - 1]?.label,
    ConversationId: Number(form.idConversation) || null,
  };
}

/** The patient's usual weight, from which formulas and the history of weights start. */
export const usualWeightOf = (patientId: number) => 60 + (patientId % 20);

export function describeOpenedForm(place: Place, form: Form): PatientStep {
  const identity = findDossier(place, form.patientId)?.identity;
  return {
    ...describeForm(place, form),
    WorkflowInstance: describeInstance(place, form),
    InitializedData: {
      nom: identity?.LastName ?? null,
      dateNaissance: Date.parse(identity?.BirthDate ?? '') || null,
      poidsReference: usualWeightOf(form.patientId),
    },
    Versions: [{ Id: form.version }],
  };
}
