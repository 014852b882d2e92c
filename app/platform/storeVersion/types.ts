interface StoreQuestion {
  provider: string;
  packageName: string;
}

export interface StoreAnswer {
  /** Whether a newer version than the running one is published. */
  isNeeded: boolean;
  /** The app's page in the store. */
  storeUrl: string;
}

export interface StoreVersion {
  getPackageName(): string;
  /** Rejects when the store can't be asked. A build that names no store never needs an update. */
  needUpdate(question: StoreQuestion): Promise<StoreAnswer>;
  /** The store's page on which the app is rated; empty if the build names no store. */
  getRatingPage(): Promise<string>;
}
