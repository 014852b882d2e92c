export interface Permissions {
  /** Whether photos may be taken; asks when nobody has decided yet. */
  askCamera(): Promise<boolean>;
  /** Rejected with "permission denied" when the files of others can't be read. */
  getReadPermission(): Promise<void>;
}
