import { isDateControl, readMoment } from '../base/date.rules';
import { Observable } from '../base/observable';
import { readText, type Source } from '../base/records';
import type { FormulaField } from '../formula/elements';
import { quote } from '../formula/evaluate';
import type { FieldFormula } from '../formula/FieldFormula';
import { asNumber } from '../formula/values';

export interface VarOptions {
  id: string;
  type?: string;
  control?: string;
  label?: string;
  value?: string;
  /** The value, unless it is only the template's default. */
  saved?: string;
  /** Whether the value was stored in a form that is now closed: no formula computes it again. */
  isFinal: boolean;
  communicatorKey?: string;
  idForm: string;
  conditionVisibleFormula?: FieldFormula;
  conditionRequiredFormula?: FieldFormula;
  conditionReadonlyFormula?: FieldFormula;
  conditionImportantFormula?: FieldFormula;
  conditionWarningFormula?: FieldFormula;
  /** The field's record in the template. */
  specificOptions: Source;
}

export interface VarState {
  isVisible: boolean;
  isRequired: boolean;
  isImportant: boolean;
  isWarning: boolean;
  isReadOnly: boolean;
  currentValue: string | undefined;
  error: string | null;
}

const EMPTY_VALUES = ['', '[]', '$$'];
const COMPUTED_WORDS = ['true', 'false', 'NaN'];

/** A field of a form. It alone holds the answer: components only show it. */
export class Var implements FormulaField {
  readonly currentState: Observable<VarState>;
  /** The name by which formulas in the same step refer to the field. */
  readonly treviaVarId: string;
  readonly treviaFormVarPrefixedId: string;
  readonly isList: boolean;
  /** Whether the user has entered something: formulas change fields too. */
  isTouched = false;

  constructor(
    readonly varOptions: VarOptions,
    /** Whether the field is inside a read-only line, part or form: no condition can then make it writable. */
    private readonly isLocked: boolean,
  ) {
    this.treviaVarId = varOptions.id.split('_st')[0];
    this.treviaFormVarPrefixedId = `fGen_${varOptions.id}`;
    this.isList = varOptions.type === 'listcheckbox' || varOptions.type === 'multiselect';
    this.currentState = new Observable<VarState>({
      isVisible: true,
      isRequired: false,
      isImportant: false,
      isWarning: false,
      isReadOnly: isLocked,
      currentValue: varOptions.value,
      error: null,
    });
  }

  get state(): VarState {
    return this.currentState.getValue();
  }

  /** Reads an attribute of the template. */
  read(key: string): string | undefined {
    return readText(this.varOptions.specificOptions, key);
  }

  setValue = (value: string | undefined) => this.set('currentValue', value);
  setError = (error: string | null) => this.set('error', error);
  setIsVisible = (isVisible: boolean) => this.set('isVisible', isVisible);
  setIsRequired = (isRequired: boolean) => this.set('isRequired', isRequired);
  setIsImportant = (isImportant: boolean) => this.set('isImportant', isImportant);
  setIsWarning = (isWarning: boolean) => this.set('isWarning', isWarning);
  setIsReadOnly = (isReadOnly: boolean) => this.set('isReadOnly', isReadOnly || this.isLocked);

  isFilled(): boolean {
    return this.holdsAnswer(this.state.currentValue);
  }

  hasChanged(): boolean {
    const { value } = this.varOptions;
    return this.state.currentValue !== value && (this.isFilled() || this.holdsAnswer(value));
  }

  getValueToSubmit(): string {
    return this.state.currentValue || (this.varOptions.type === 'checkbox' ? 'off' : '');
  }

  /** Whether only a formula writes the value. In a field that the user can edit, a formula proposes one. */
  isComputed(): boolean {
    const hasFormula = Boolean(this.read('formula') || this.read('calculFieldValue'));
    return this.varOptions.type === 'formula' || (hasFormula && this.state.isReadOnly);
  }

  /** Whether the form was opened with an answer in this field. */
  wasFilled(): boolean {
    return this.holdsAnswer(this.varOptions.saved);
  }

  /** The value as custom functions get it. */
  getPlainValue(): string | undefined {
    const value = this.state.currentValue;
    if (this.isList) return value || undefined;
    return value && this.isFilled() ? (asNumber(value) ?? value) : undefined;
  }

  getEnteredNumber(): string | undefined {
    const { control } = this.varOptions;
    const value = this.state.currentValue;
    const isText = !this.isList && control !== 'integer' && control !== 'decimal';
    return isText && value && asNumber(value) ? value : undefined;
  }

  getMoment(isWithTime: boolean): number | undefined {
    const { control } = this.varOptions;
    const hasTime = control === 'datetimebox';
    const isRead = isDateControl(control) && control !== 'timebox' && (isWithTime || !hasTime);
    return isRead ? readMoment(this.state.currentValue, hasTime) : undefined;
  }

  /** The value as it is written into an expression. */
  getFormulaValue(): string | undefined {
    // A list whose ticks were all removed must read like an untouched one.
    const value = this.isFilled() ? this.getPlainValue() : undefined;
    if (value === undefined || this.isList || asNumber(value)) return value;
    const hasFormula = this.varOptions.type === 'formula' || this.read('formula') || this.read('calculFieldValue');
    return hasFormula && COMPUTED_WORDS.includes(value) ? value : quote(value);
  }

  private holdsAnswer(value = ''): boolean {
    return this.varOptions.type === 'checkbox' ? value === 'on' : !EMPTY_VALUES.includes(value.trim());
  }

  private set<Key extends keyof VarState>(key: Key, value: VarState[Key]): void {
    if (this.state[key] !== value) this.currentState.next({ ...this.state, [key]: value });
  }
}
