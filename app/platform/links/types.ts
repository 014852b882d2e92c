export interface LinkEvent {
  url: string;
}

/** Addresses other than http, https, mailto and tel are never opened: the promise is rejected. */
export interface Links {
  /** Links that reach the app while it runs. */
  addListener(listener: (event: LinkEvent) => void): () => void;
  /** The link that started the app. */
  getLaunchLink(): Promise<string | null>;
  /** Opens an address in the system's browser, or in the app registered for it. */
  open(address: string): Promise<void>;
  isInAppBrowserAvailable(): Promise<boolean>;
  openInAppBrowser(address: string, toolbarColor?: string): Promise<void>;
}
