export interface LinkEvent {
  url: string;
}

/** Opens http, https, mailto and tel addresses. For any other the promise is rejected. */
export interface Links {
  /** Calls the listener for links that reach the running app. */
  addListener(listener: (event: LinkEvent) => void): () => void;
  /** The link that started the app. */
  getLaunchLink(): Promise<string | null>;
  /** Opens an address in the system's browser, or in the app registered for it. */
  open(address: string): Promise<void>;
  isInAppBrowserAvailable(): Promise<boolean>;
  openInAppBrowser(address: string, toolbarColor?: string): Promise<void>;
}
