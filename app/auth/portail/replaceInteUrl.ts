/** Only iOS needs another address for the logos. */
export const replaceInteUrl = (logoUrl: string): string => logoUrl;
