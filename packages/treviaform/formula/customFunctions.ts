/** Gets the text of each parameter, or nothing for an empty field. */
export type CustomFunction = (...parameters: (string | undefined)[]) => string | number | undefined;

export type CustomFunctions = Readonly<Record<string, CustomFunction>>;

let registry = new Map<string, CustomFunction>();

/** One table for the whole app. A formula keeps the functions that it found when it was bound. */
export function setCustomFunctions(functions: CustomFunctions): void {
  registry = new Map(Object.entries(functions));
}

export const getCustomFunction = (name: string): CustomFunction => registry.get(name) ?? (() => 0);
