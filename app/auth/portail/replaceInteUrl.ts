/** Only iOS replaces the address of a logo. */
export const replaceInteUrl = (logoUrl: string): string => logoUrl;
