import { Observable } from '../base/observable';
import { asList, isRecord, parseJson, readOwn, readText, type Source } from '../base/records';
import { FieldFormula } from '../formula/FieldFormula';
import {
  type Container,
  DEFAULT_MODE,
  type FormInstance,
  hasEveryStep,
  type Line,
  type Part,
  type Section,
  type StepContent,
  type StepEntry,
  type SubPart,
  type ValuesMap,
  type WorkflowInstance,
  type WorkflowInstanceRecord,
  WorkflowMode,
} from './types';
import { Var } from './Var';

interface Settings {
  savedDatas?: ValuesMap;
  /** Whether the form has ever been saved: the values in its template are then answers, not defaults. */
  isSaved?: boolean;
  mode?: string;
  idForm: string;
  /** Whether the form is read-only as a whole, not only some of its parts. */
  isClosed: boolean;
}

/** Replaces the template of a step that the platform sent without one. */
const NO_ACCESS_TEMPLATE = {
  '@isReadOnly': 'False',
  part: [
    {
      '@title': "Droits d'accès",
      subPart: {
        line: {
          var: { '@id': 'lcLabel1_st1', '@type': 'lcLabel', labelText: "<![CDATA[<p>Vous n'avez pas accès</p>]]>" },
        },
      },
    },
    { subPart: null },
  ],
};

/**
 * Checks a part of the template. If it is broken the whole build fails: saving half a form would
 * delete the missing answers.
 */
function expectRecord(value: unknown, what: string): Source {
  if (!isRecord(value)) throw new TypeError(`The template lacks its ${what}`);
  return value;
}

function buildContainer(element: unknown, isInReadOnly: boolean): Container {
  const isVisible = new Observable(true);
  return {
    IsReadOnly: isInReadOnly || readText(element, '@isReadOnly') === 'True',
    isVisible,
    setIsVisible: (value) => isVisible.next(value),
  };
}

const buildSection = (element: unknown, isInReadOnly: boolean): Section => ({
  ...buildContainer(element, isInReadOnly),
  Title: readText(element, '@title') ?? '',
  CollapsedByDefault: Boolean(readText(element, '@collapsedByDefault')),
});

function BuildVar(element: Source, isReadOnly: boolean, { savedDatas, isSaved, idForm, isClosed }: Settings): Var {
  const read = (key: string) => readText(element, key);
  const readFormula = (key: string) => {
    const text = read(key);
    return text ? new FieldFormula(text) : undefined;
  };
  const id = read('@id') ?? '';
  // An answer that was deleted on the device must not come back from the template.
  const saved = readText(savedDatas, `fGen_${id}`) ?? (isSaved ? read('value') : undefined);
  const value = saved ?? read('value');
  const options = {
    id,
    idForm,
    type: read('@type'),
    control: read('@control'),
    label: read('@label'),
    value,
    saved,
    isFinal: isClosed && value !== undefined,
    communicatorKey: read('@communicatorKey'),
    conditionVisibleFormula: readFormula('condition'),
    conditionRequiredFormula: readFormula('conditionRequired'),
    conditionReadonlyFormula: readFormula('conditionReadonly'),
    conditionImportantFormula: readFormula('conditionImportant'),
    conditionWarningFormula: readFormula('conditionWarning'),
    specificOptions: element,
  };
  return new Var(options, isReadOnly);
}

function BuildLine(element: unknown, isInReadOnly: boolean, settings: Settings): Line {
  const line = buildContainer(element, isInReadOnly);
  const fields = element ? asList(readOwn(element, 'var')) : [];
  return { ...line, Vars: fields.map((field) => BuildVar(expectRecord(field, 'var'), line.IsReadOnly, settings)) };
}

function BuildSubPart(element: unknown, isInReadOnly: boolean, settings: Settings): SubPart {
  const subPart = buildSection(element, isInReadOnly || !element);
  const lines = element ? asList(readOwn(element, 'line')) : [];
  return { ...subPart, Lines: lines.map((line) => BuildLine(line, subPart.IsReadOnly, settings)) };
}

function BuildPart(element: Source, isInReadOnly: boolean, settings: Settings): Part {
  const part = buildSection(element, isInReadOnly);
  return {
    ...part,
    CollapsedByDefault: part.CollapsedByDefault || settings.mode === WorkflowMode.Dossier,
    SubParts: asList(element.subPart).map((subPart) => BuildSubPart(subPart, part.IsReadOnly, settings)),
  };
}

function BuildFormInstance(content: string | null | undefined, settings: Settings): FormInstance {
  const form: Source = content
    ? expectRecord(readOwn(parseJson(content), 'formTemplate'), 'formTemplate')
    : NO_ACCESS_TEMPLATE;
  const IsReadOnly = form['@isReadOnly'] === 'True';
  const handed = { ...settings, isClosed: settings.isClosed || IsReadOnly };
  return {
    IsReadOnly,
    Parts: asList(form.part).map((part) => BuildPart(expectRecord(part, 'part'), IsReadOnly, handed)),
  };
}

export const BuildForm = (form: { JsonContent?: string | null }, savedDatas?: ValuesMap, mode?: string) =>
  BuildFormInstance(form.JsonContent, { savedDatas, mode, idForm: '', isClosed: false });

function BuildStepContent(
  entry: StepEntry,
  currentStep: number,
  { mode, ...settings }: Omit<Settings, 'idForm'>,
): StepContent {
  const { StepIndex, JSONContent } = entry;
  const idForm = entry.StepCode ?? '';
  const CanRead = entry.CanRead === true;
  const isBuilt = hasEveryStep(mode) || (CanRead && StepIndex <= currentStep && Boolean(JSONContent));
  return {
    StepIndex,
    StepCode: idForm,
    StepLabel: entry.StepLabel ?? '',
    CanRead,
    DisplayTitle: mode === DEFAULT_MODE,
    FormInstance: isBuilt ? BuildFormInstance(JSONContent, { ...settings, mode, idForm }) : undefined,
  };
}

export function BuildWorkflowInstance(
  { StepContents, CurrentStepIndex, ForceReadOnly }: WorkflowInstanceRecord,
  mode?: string,
  savedDatas?: ValuesMap,
  isSaved?: boolean,
): WorkflowInstance {
  const settings = { savedDatas, isSaved, mode, isClosed: ForceReadOnly === true };
  return { StepContents: StepContents.map((entry) => BuildStepContent(entry, CurrentStepIndex, settings)) };
}

/** All fields, in the order of the template. */
export const GetElementsFromWorkflowInstance = ({ StepContents }: WorkflowInstance): Var[] =>
  StepContents.flatMap((step) => step.FormInstance?.Parts ?? [])
    .flatMap((part) => part.SubParts)
    .flatMap((subPart) => subPart.Lines)
    .flatMap((line) => line.Vars);
