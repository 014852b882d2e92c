export interface Splash {
  /** Asks the splash screen to stay until it is hidden; gives the system's answer. */
  keep(): Promise<boolean>;
  hide(): Promise<void>;
}
