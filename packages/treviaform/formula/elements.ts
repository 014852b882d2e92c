import { readMoment } from '../base/date.rules';
import { asText, readOwn, readText, type Source } from '../base/records';
import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { type CustomFunction, getCustomFunction, isCustomFunction } from './customFunctions';
import { quote } from './evaluate';

/** The part of a field that a formula needs. */
export interface FormulaField {
  readonly treviaVarId: string;
  readonly varOptions: { id: string; label?: string; idForm: string; communicatorKey?: string };
  readonly isList: boolean;
  isFilled(): boolean;
  getFormulaValue(): string | undefined;
  getPlainValue(): string | undefined;
  /** The answer as it was entered, if it is a number in a field for texts. */
  getEnteredNumber(): string | undefined;
  /**
   * The moment in a date field, as the milliseconds in UTC of what its clock shows: there all days are equally long. A
   * field without a time gives its midnight; one with a time is left out unless `isWithTime` is true.
   */
  getMoment(isWithTime: boolean): number | undefined;
}

export interface TreviaFormulaSpecificElementValue {
  text?: string;
  value?: string;
}

abstract class BoundElement {
  constructor(readonly type: string) {}

  /** The element's text in an expression. */
  abstract getValue(): string | undefined;

  /** The element's text as a parameter of a custom function. */
  getArgument(): string | undefined {
    return this.getValue();
  }

  /** The field to which the element refers. */
  getElement(): FormulaField | undefined {
    return undefined;
  }

  /** The midnight of a date that the host has given, in the form of `getMoment`. */
  getGivenDay(): number | undefined {
    return undefined;
  }
}

export type FormulaElement = BoundElement;

export class FieldFormulaSimpleElement extends BoundElement {
  constructor(
    type: string,
    readonly value: string | undefined,
  ) {
    super(type);
  }

  getValue() {
    return this.value;
  }
}

export class FieldFormulaElement extends BoundElement {
  constructor(
    type: string,
    readonly value: TreviaFormulaSpecificElementValue,
    readonly field: FormulaField,
  ) {
    super(type);
  }

  getValue() {
    return this.field.getFormulaValue();
  }

  override getArgument() {
    return this.field.getPlainValue();
  }

  override getElement() {
    return this.field;
  }
}

/** The value is quoted even when it is a number: templates rely on that. */
export class FieldFormulaInitializedDataElement extends BoundElement {
  constructor(
    readonly value: TreviaFormulaSpecificElementValue,
    private readonly text: string,
  ) {
    super('initializedDataElement');
  }

  getValue() {
    return quote(this.text);
  }

  override getArgument() {
    return `'${this.text}'`;
  }

  override getGivenDay() {
    return readMoment(this.text, false);
  }
}

export class FieldFormulaFunctionElement extends BoundElement {
  private readonly params: FormulaElement[] = [];

  constructor(private readonly customFunction: CustomFunction) {
    super('FieldFormulaFunctionElement');
  }

  addParam(param: FormulaElement): void {
    this.params.push(param);
  }

  getParams(): readonly FormulaElement[] {
    return this.params;
  }

  call() {
    const { customFunction } = this;
    return customFunction(...this.params.map((param) => param.getArgument()));
  }

  getValue() {
    return asText(this.call());
  }
}

export const ERROR_ELEMENT = new FieldFormulaSimpleElement('error', 'error');

export interface Scope {
  fields: readonly FormulaField[];
  /** Undefined while the host doesn't know the patient's data. */
  initializedData?: Source | null;
  idForm: string;
  /** Whether the result is stored as an answer. Unknown data and functions count as 0 only in conditions. */
  isAnswer: boolean;
}

const UNBOUND =
  "La config de ce formulaire est mal fichue. \nPar exemple : on n'a pas trouvé l'élément auquel de bout de condition est censé faire référence.Mets un log dans TreviaSubscriptionsManager pour identifier lequel";

function bindElement(element: unknown, { fields, initializedData, idForm, isAnswer }: Scope): FormulaElement {
  const type = readText(element, 'type') ?? '';
  const written = readOwn(element, 'value');
  const value = { text: readText(written, 'text'), value: readText(written, 'value') };
  const name = value.value ?? '';

  const fail = () => {
    TreviaCommunicator.logError(UNBOUND);
    return ERROR_ELEMENT;
  };
  const refer = (getName: (field: FormulaField) => string | undefined) => {
    const field = name && fields.find((other) => getName(other) === name && other.varOptions.idForm === idForm);
    return field ? new FieldFormulaElement(type, value, field) : fail();
  };

  switch (type) {
    case 'propertyElement':
      return refer((field) => field.treviaVarId);
    case 'commonDataElement':
      return refer((field) => field.varOptions.communicatorKey);
    case 'initializedDataElement':
      if (isAnswer && !initializedData) return ERROR_ELEMENT;
      return new FieldFormulaInitializedDataElement(value, String(readOwn(initializedData, name) || 0));
    case 'functionElement':
      return isAnswer && !isCustomFunction(name) ? fail() : new FieldFormulaFunctionElement(getCustomFunction(name));
    default:
      return new FieldFormulaSimpleElement(type, asText(written) ?? value.value);
  }
}

/**
 * Connects the elements of a formula. A call takes the elements after it as parameters, up to ")" or the next
 * call: calls can't be nested.
 */
export function bindElements(written: readonly unknown[], scope: Scope): FormulaElement[] {
  const bound: FormulaElement[] = [];
  let call: FieldFormulaFunctionElement | undefined;
  for (const element of written.map((each) => bindElement(each, scope))) {
    if (element instanceof FieldFormulaFunctionElement) bound.push((call = element));
    else if (!call) bound.push(element);
    else if (element.type !== 'operationElement') call.addParam(element);
    else if (element.getValue() === ')') call = undefined;
  }
  return bound;
}

/** All elements in one list, with the parameters of a call in its place. */
export const flatten = (elements: readonly FormulaElement[]): FormulaElement[] =>
  elements.flatMap((element) => (element instanceof FieldFormulaFunctionElement ? element.getParams() : element));
