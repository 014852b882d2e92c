/** Opens the app's page of the phone's settings. */
export type OpenAppSettings = () => Promise<void>;

export interface SettingsOpener {
  open: () => Promise<void>;
}
