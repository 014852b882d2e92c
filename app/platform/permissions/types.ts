export interface Permissions {
  /** Whether the app may take photos; asks the person if nobody has decided yet. */
  askCamera(): Promise<boolean>;
  /** Rejects with "permission denied" when the app may not read files of other apps. */
  getReadPermission(): Promise<void>;
  /** Whether the app may save files in the shared storage; asks the person, on systems with such a permission. */
  askStorage(question: PermissionQuestion): Promise<boolean>;
}

/** The texts of the dialog that explains a permission. */
interface PermissionQuestion {
  title: string;
  message: string;
  buttonNeutral: string;
  buttonNegative: string;
  buttonPositive: string;
}
