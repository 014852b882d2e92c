import { build } from '../../platform/build';
import { BaseConfig } from './baseConfig';
import { vorne } from './editions/vorne';
import { vorneINT } from './environments/vorne/INT';
import type { AppConfig, EditionCode, FeatureToggle } from './types';

export const client = build.edition as EditionCode;
export const environment = build.environment;

let readServerSwitches: () => FeatureToggle | null = () => null;

/** The store hands in the server's switches once it exists; before that the build's own apply. */
export function registerServerSwitches(source: () => FeatureToggle | null): void {
  readServerSwitches = source;
}

const edition = vorne;
const settings = vorneINT;

let merged: { from: FeatureToggle | null; featureToggle: FeatureToggle } | undefined;

/** The merged switches, made once per answer of the server. */
export function featureToggles(): FeatureToggle {
  const from = readServerSwitches();
  if (!merged || merged.from !== from) {
    merged = { from, featureToggle: { ...edition.featureToggle, ...settings.featureToggle, ...from } };
  }
  return merged.featureToggle;
}

export function getAppConfig(): AppConfig {
  return {
    ...BaseConfig,
    __ENV__: environment,
    __CLIENT__: client,
    ...edition,
    ...settings,
    featureToggle: { ...featureToggles() },
  };
}
