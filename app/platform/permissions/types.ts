export interface Permissions {
  /** Whether photos may be taken; asks when nobody has decided yet. */
  askCamera(): Promise<boolean>;
  /** Rejected with "permission denied" when the files of others can't be read. */
  getReadPermission(): Promise<void>;
  /** Whether files may be written to the shared storage; asks where the system has such a permission. */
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
