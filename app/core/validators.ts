export interface Validator<Value = unknown> {
  /** True when the value may be sent. */
  validate(value: Value): boolean;
}

const validators = new Map<string, Validator>();

/** The area that writes messages hands in its validators by name. */
export function registerValidators(table: Record<string, Validator>): void {
  for (const [name, validator] of Object.entries(table)) validators.set(name, validator);
}

/** Nothing for a name that nobody registered: what can't be checked can't be sent. */
export function getValidator(name: string): Validator | undefined {
  return validators.get(name);
}
