import { getAppConfig } from '@/core/config/appConfig';

const INTEGRATION = 'https://inte.brevane.example/messagerie';

const REPLACEMENTS: Partial<Record<string, string>> = {
  RECETTE: 'https://preprod-portail.kestral.example/messagerie',
  PROD: 'https://portail.kestral.example/messagerie',
};

/** Some tiles name their logo on the integration server: iOS loads it from the environment's own server. */
export function replaceInteUrl(logoUrl: string): string {
  const replacement = REPLACEMENTS[getAppConfig().__ENV__];
  return replacement ? logoUrl.replace(INTEGRATION, replacement) : logoUrl;
}
