/** Feature switches by name, as the server sets them. */
export type FeatureSwitches = Record<string, boolean | number | null>;
