export interface LocalFile {
  /** Where this device finds it. */
  uri: string;
  /** "application/pdf"... */
  type: string;
}

export interface Files {
  /** Keeps what an address gives among the app's documents, in place of an earlier file of that name. */
  download(address: string, name: string, type: string): Promise<LocalFile>;
  /** Shows a file in the device's viewer; rejected when it has none for this type. */
  open(file: LocalFile): Promise<void>;
  /** In bytes. */
  readSize(uri: string): Promise<number>;
  readBase64(uri: string): Promise<string>;
}
