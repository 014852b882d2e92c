/** What a build fixes for good: its edition, its environment, and the settings of that deployment. */
export interface BuildSettings {
  /** "VORNE", "KESTRAL", "MIRVO", "DANTEL" or "ZOLVA". */
  edition: string;
  /** "PROD" for production; the other codes are those of `app/core/config/environments`. */
  environment: string;
  /** Origins that replace those of the environment, by server (`secured`, `public`...). */
  hosts: Record<string, string>;
  /** The app's pages in the stores; empty where the operator has none. */
  stores: { playStoreId: string; appStoreId: string; productPage: string };
  /** First half of every client-certificate password; certificates already issued rely on it. */
  certificatePrefix: string;
  /** Password that a development build of VORNE types by itself; empty everywhere else. */
  autoLogin: string;
  /** The part after the national health identifier (INS) in a patient's secure-mail address. */
  patientMailDomain: string;
}
