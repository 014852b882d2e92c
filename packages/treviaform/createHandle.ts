import type { Var } from './model/Var';
import { setCurrentStep } from './store/communicatorReducer';
import type { EngineStore } from './store/engineStore';
import { readValues } from './wiring/openForm';

export type TreviaHandle = ReturnType<typeof createHandle>;

/** The functions that the host can call on the form. */
export function createHandle(store: EngineStore, getFields: () => readonly Var[]) {
  const read = () => store.getState().communicator;
  const getVisible = () => getFields().filter((field) => field.state.isVisible);

  const listNotFilled = (flag: 'isRequired' | 'isImportant'): Record<string, string> =>
    Object.fromEntries(
      getFields()
        .filter((field) => field.state[flag] && !field.isFilled())
        .map((field) => [field.treviaFormVarPrefixedId, field.varOptions.label ?? '']),
    );

  function setStep(step: number): boolean {
    const isAllowed = step >= 0 && step <= read().maxStep;
    if (isAllowed) store.dispatch(setCurrentStep(step));
    return isAllowed;
  }

  return {
    getDataToSubmit: () => readValues(getFields()),
    canIncrementStep: () => getVisible().every((field) => !field.state.isRequired || field.isFilled()),
    hasChanged: () => getFields().some((field) => field.hasChanged()),
    /** Whether the user has changed an answer. What formulas have computed doesn't count. */
    isEdited: () => getFields().some((field) => field.isTouched && field.hasChanged()),
    getRequiredFieldsNotFilled: () => listNotFilled('isRequired'),
    getImportantFieldsNotFilled: () => listNotFilled('isImportant'),
    getPercentageComplete(): number {
      const visible = getVisible();
      return visible.length === 0 ? 100 : (visible.filter((field) => field.isFilled()).length * 100) / visible.length;
    },
    getStep: () => read().currentStep,
    setStep,
    nextStep: () => read().currentStep < read().maxStep - 1 && setStep(read().currentStep + 1),
    beforeStep: () => false,
    getObservableStep: () => null,
  };
}
