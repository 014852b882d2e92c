export interface AppInfo {
  getPackageName(): string;
  getVersion(): string;
}
