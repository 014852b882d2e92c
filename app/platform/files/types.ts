/** A file on this device. */
export interface LocalFile {
  /** The file's address on this device. */
  uri: string;
  /** The MIME type, such as "application/pdf"; without it the name's extension tells the type. */
  type?: string;
  name?: string;
  /** In bytes, if known. */
  size?: number;
}

export interface FileContent {
  /** Only the last segment of the name is used. */
  name: string;
  base64: string;
  type?: string;
}

/** The texts for a saved file in the system's list of downloads. */
export interface SavedNotice {
  title: string;
  description: string;
}

/** A file that is open in a viewer. */
export interface Viewing {
  /** Resolves, and never rejects, once the viewer no longer needs the file. */
  closed: Promise<void>;
}

export interface Files {
  /** Downloads a file into the app's documents, replacing an earlier file of that name. */
  download(address: string, name: string, type: string): Promise<LocalFile>;
  /** Resolves once the device's viewer has the file; rejects with a `NoViewerError` when no viewer takes this type. */
  open(file: LocalFile): Promise<Viewing>;
  /** Writes a temporary copy, each in a place of its own, so that equal names don't collide. */
  writeCopy(content: FileContent): Promise<LocalFile>;
  /** Removes a temporary copy. Any other file is left alone. */
  removeCopy(uri: string): Promise<void>;
  /** Removes all temporary copies and the picked or taken files, including those that an earlier run has left. */
  removeCopies(): Promise<void>;
  /**
   * Saves a file in the person's downloads, beside others of the same name, or shows it with a button that saves it.
   * Needs the storage permission.
   */
  save(content: FileContent, notice: SavedNotice): Promise<void>;
  /** In bytes. */
  readSize(uri: string): Promise<number>;
  readBase64(uri: string): Promise<string>;
}
