interface StoreQuestion {
  provider: string;
  packageName: string;
}

export interface StoreAnswer {
  /** A newer version than this one is published. */
  isNeeded: boolean;
  /** The app's page in the store. */
  storeUrl: string;
}

export interface StoreVersion {
  getPackageName(): string;
  /** Rejected when the store can't be asked. Where the build knows no store, nothing is needed. */
  needUpdate(question: StoreQuestion): Promise<StoreAnswer>;
  /** The page of the store on which the app is rated; empty where the build knows no store. */
  getRatingPage(): Promise<string>;
}
