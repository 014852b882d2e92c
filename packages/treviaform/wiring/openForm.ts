import type { Source } from '../base/records';
import { type CustomFunctions, setCustomFunctions } from '../formula/customFunctions';
import { BuildWorkflowInstance, GetElementsFromWorkflowInstance } from '../model/builders';
import type { ValuesMap, WorkflowInstanceRecord } from '../model/types';
import type { Var } from '../model/Var';
import { TreviaSubscriptionsManager } from './TreviaSubscriptionsManager';

export interface FormInputs {
  workflowInstance: WorkflowInstanceRecord;
  mode?: string;
  savedDatas?: ValuesMap;
  /** Whether the form has ever been saved. In a new one, formulas replace the template's default values. */
  isSaved?: boolean;
  /** Undefined while the patient's data aren't known: no figure is then computed from them. */
  initializedData?: Source | null;
  customFunctions?: CustomFunctions;
}

/** Builds a form and connects its formulas, until `close` is called. */
export function openForm(inputs: FormInputs) {
  const { workflowInstance, mode, savedDatas, isSaved, initializedData, customFunctions } = inputs;
  setCustomFunctions(customFunctions ?? {});
  const model = BuildWorkflowInstance(workflowInstance, mode, savedDatas, isSaved);
  const fields = GetElementsFromWorkflowInstance(model);
  const manager = new TreviaSubscriptionsManager();
  manager.startSubscriptions(fields, initializedData);
  return { model, fields, close: () => manager.stopSubscriptions() };
}

export const readValues = (fields: readonly Var[]): ValuesMap =>
  Object.fromEntries(fields.map((field) => [field.treviaFormVarPrefixedId, field.getValueToSubmit()]));

/** Enters answers into a form that isn't shown. Gives all its values, with the figures that depend on them. */
export function enterAnswers(form: FormInputs, answers: ValuesMap): ValuesMap {
  const { fields, close } = openForm(form);
  const read = (field: Var) => answers[field.treviaFormVarPrefixedId];
  const isMissing = (field: Var) =>
    read(field) !== undefined && !field.isComputed() && field.state.currentValue !== read(field);
  // A formula may replace an answer when a field that it reads is entered after it: further rounds restore it.
  for (let rounds = fields.length; rounds > 0 && fields.some(isMissing); rounds--) {
    for (const field of fields.filter(isMissing)) field.setValue(read(field));
  }
  close();
  return readValues(fields);
}
