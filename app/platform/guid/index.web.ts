/**
 * Makes a random GUID with the browser's generator, which needs a secure context.
 */
export const createGuid = (): string => crypto.randomUUID();
