import { asText, parseJson, readOwn, readText, type Source } from '../base/records';
import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { TreviaTranslator } from '../base/TreviaTranslator';
import { buildExpression } from './buildExpression';
import {
  bindElements,
  ERROR_ELEMENT,
  FieldFormulaFunctionElement,
  flatten,
  type FormulaElement,
  type FormulaField,
} from './elements';
import { evaluate } from './evaluate';
import { applyTransform } from './transforms';
import { isIncomputable, isLooselyEqual, type Value } from './values';

export const CALCULATION_ERROR = 'Erreur sur le calcul';

export interface FieldFormulaResult {
  value: Value;
  hasError: boolean;
  errorMessage: string;
}

/** A formula of a template. It is connected once to the fields of its step, then evaluated on their present values. */
export class FieldFormula {
  readonly transform: string | undefined;
  value: FormulaElement[] = [];
  private readonly written: unknown;

  constructor(
    readonly formula: string,
    /** Whether the result is stored as an answer. That of a condition isn't. */
    private readonly isAnswer = false,
  ) {
    const parsed = parseJson(formula);
    this.transform = readText(parsed, 'transform');
    this.written = readOwn(parsed, 'value');
  }

  parseFormula(fields: readonly FormulaField[], initializedData: Source | null | undefined, idForm: string): void {
    const { written } = this;
    const scope = { fields, initializedData, idForm, isAnswer: this.isAnswer };
    this.value = Array.isArray(written) ? bindElements(written, scope) : [ERROR_ELEMENT];
  }

  /** Whether the formula can't be read, or names a field that its step doesn't have. */
  isBroken(): boolean {
    return flatten(this.value).includes(ERROR_ELEMENT);
  }

  getResult(): FieldFormulaResult {
    const result = { value: undefined, hasError: false, errorMessage: '' };
    try {
      if (this.isBroken()) throw new ReferenceError('An element is not bound');
      const [first] = this.value;
      if (this.value.length === 1 && first instanceof FieldFormulaFunctionElement) {
        const value = first.call();
        return { ...result, value: this.isAnswer && isIncomputable(value) ? value : asText(value) };
      }
      const value = evaluate(buildExpression(this.value, this.transform));
      return this.getTransformedValue({ ...result, value });
    } catch (error) {
      TreviaCommunicator.logError('error', error);
      return { ...result, hasError: true, errorMessage: CALCULATION_ERROR };
    }
  }

  getTransformedValue(result: FieldFormulaResult): FieldFormulaResult {
    return { ...result, value: applyTransform(this.transform, result.value) };
  }

  getFormulaAsString(): string {
    const words = this.value.map((element) => {
      const options = element.getElement()?.varOptions;
      if (options) return options.label?.trim() || options.id;
      return element.type === 'logicalElement' ? ` ${element.getValue()} ` : element.getValue();
    });
    return TreviaTranslator.t('TREVIAFORM_STATIC_TREVIAFORM_CONDITION_LIMITE') + words.join('');
  }

  listCheckBoxValueIsChecked(value: string | undefined, key: string | number): boolean {
    const items = parseJson(value);
    return Array.isArray(items) && items.some((item: Value) => isLooselyEqual(item, key));
  }

  shouldStopFormula(): boolean {
    return this.value.some((element) => element.getElement()?.isFilled() === false);
  }
}
