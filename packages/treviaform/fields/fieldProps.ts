import { TreviaCommunicator } from '../base/TreviaCommunicator';
import type { Styles } from '../look/styles';
import type { Var, VarState } from '../model/Var';

export interface FieldProps {
  field: Var;
  /** Draw from this, not from `field`, which stays the same object when its state changes. */
  state: VarState;
  /** Translated. */
  label: string;
}

/** The one way by which a touch changes a value. */
export function enter(field: Var, value: string, component: string): void {
  if (field.state.isReadOnly) return;
  TreviaCommunicator.logDebug(`${component} - setValue : ${field.varOptions.id}`);
  field.setValue(value);
}

/** How an empty field calls for attention. */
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
