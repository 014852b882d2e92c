import type { BaseConfig } from './baseConfig';
import type { EditionConfig } from './editions/types';
import type { EnvironmentConfig } from './environments/types';

/** All editions. Another one compiles only once it has its settings and a value for every feature switch. */
export const EDITION_CODES = ['VORNE', 'KESTRAL', 'MIRVO', 'DANTEL', 'ZOLVA'] as const;

export type EditionCode = (typeof EDITION_CODES)[number];

/** Switches by name. The server may send names and values that this build doesn't know. */
export type FeatureToggle = Readonly<Record<string, unknown>>;

type BuiltIn = Readonly<
  typeof BaseConfig & Omit<EditionConfig, 'featureToggle'> & Omit<EnvironmentConfig, 'featureToggle'>
>;

/** The settings of this build's edition and environment, with the switches as the server last set them. */
export interface AppConfig extends BuiltIn {
  readonly __CLIENT__: EditionCode;
  /** "PROD" in production. */
  readonly __ENV__: string;
  /** Read through the feature switchboard only. */
  readonly featureToggle: FeatureToggle;
}
