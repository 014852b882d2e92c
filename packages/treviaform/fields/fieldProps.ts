import { TreviaCommunicator } from '../base/TreviaCommunicator';
import type { Styles } from '../look/styles';
import type { Var, VarState } from '../model/Var';

export interface FieldProps {
  field: Var;
  /** The state to draw. `field` isn't enough: it stays the same object when its state changes. */
  state: VarState;
  /** The label, already translated. */
  label: string;
}

/** Stores a value that the user has entered. Every field uses this function. */
export function enter(field: Var, value: string, component: string): void {
  if (field.state.isReadOnly) return;
  TreviaCommunicator.logDebug(`${component} - setValue : ${field.varOptions.id}`);
  field.isTouched = true;
  field.setValue(value);
}

/** The way in which an empty field is highlighted. */
export function getAttention({ currentValue, isRequired, isWarning, isImportant }: VarState) {
  if (currentValue) return undefined;
  if (isRequired) return 'Danger';
  if (isWarning) return 'Warning';
  return isImportant ? 'Info' : undefined;
}

export function getUnderline(state: VarState, styles: Styles) {
  const attention = getAttention(state);
  return attention && styles[`borderBottomColor${attention}`];
}
