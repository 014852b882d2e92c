/** A function that formulas can call. It gets the text of each parameter, and undefined for an empty field. */
export type CustomFunction = (...parameters: (string | undefined)[]) => string | number | undefined;

export type CustomFunctions = Readonly<Record<string, CustomFunction>>;

let registry = new Map<string, CustomFunction>();

/** Sets the functions for the whole app. A formula keeps those that existed when it was connected. */
export function setCustomFunctions(functions: CustomFunctions): void {
  registry = new Map(Object.entries(functions));
}

export const isCustomFunction = (name: string): boolean => registry.has(name);

export const getCustomFunction = (name: string): CustomFunction => registry.get(name) ?? (() => 0);
