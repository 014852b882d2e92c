export interface Validator<Value = unknown> {
  /** True when the value may be sent. */
  validate(value: Value): boolean;
}

/** One line for each type of workflow, and for each value that screens check while it is typed. */
export const validators: Partial<Record<string, Validator>> = {};

/** Nothing for a name without a line: what can't be checked can't be sent. */
export function getValidator(name: string): Validator | undefined {
  return Object.hasOwn(validators, name) ? validators[name] : undefined;
}
