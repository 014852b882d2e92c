export interface Splash {
  /** Keeps the splash screen until it is hidden by the app. Gives the system's answer. */
  keep(): Promise<boolean>;
  hide(): Promise<void>;
}
