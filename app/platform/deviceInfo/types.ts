export interface DeviceInfo {
  /** Stays the same at every start, until the app is removed or the device reset. */
  getUniqueId(): Promise<string>;
  getBrand(): string;
  getModel(): string;
  getSystemName(): string;
  getSystemVersion(): string;
}
