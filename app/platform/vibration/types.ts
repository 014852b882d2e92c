export interface Vibration {
  /** Milliseconds of rest and of vibration in turn, beginning with a rest. */
  start(pattern: number[], isRepeated?: boolean): void;
  cancel(): void;
}
