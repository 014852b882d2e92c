import { build } from '@/platform/build';
import { BaseConfig } from './baseConfig';
import { EDITIONS } from './editions/editions';
import { ENVIRONMENTS } from './environments/environments';
import type { AppConfig, FeatureToggle } from './types';

/** An unknown edition or environment stops the app: it must never open on the back ends of another edition. */
function knownCode<Code extends string>(code: string, records: Record<Code, unknown>, kind: string): Code {
  const codes = Object.keys(records) as Code[];
  const known = codes.find((each) => each === code);
  if (!known) throw new Error(`Unknown ${kind} "${code}" in the build settings; known are ${codes.join(', ')}.`);
  return known;
}

export const client = knownCode(build.edition, EDITIONS, 'edition');
export const environment = knownCode(build.environment, ENVIRONMENTS[client], `${client} environment`);

const editionConfig = EDITIONS[client]();
const environmentConfig = ENVIRONMENTS[client][environment]();

/** The feature switches as built, without those that the server sends. */
export const buildFeatureToggle: FeatureToggle = {
  ...editionConfig.featureToggle,
  ...environmentConfig.featureToggle,
};

let config: AppConfig = {
  ...BaseConfig,
  __ENV__: environment,
  __CLIENT__: client,
  ...editionConfig,
  ...environmentConfig,
  featureToggle: buildFeatureToggle,
};

let readServerSwitches: () => FeatureToggle | null = () => null;
let mergedSwitches: FeatureToggle | null = null;

/** The store registers the server's switches once it exists; before that the build's own switches apply. */
export function registerServerSwitches(source: () => FeatureToggle | null): void {
  readServerSwitches = source;
}

/** The current configuration. Only `featureToggle` changes while the app runs: read that one anew each time. */
export function getAppConfig(): AppConfig {
  const serverSwitches = readServerSwitches();
  if (serverSwitches !== mergedSwitches) {
    mergedSwitches = serverSwitches;
    config = { ...config, featureToggle: { ...buildFeatureToggle, ...serverSwitches } };
  }
  return config;
}
