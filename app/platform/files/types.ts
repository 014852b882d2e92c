export interface LocalFile {
  /** Where this device finds it. */
  uri: string;
  /** "application/pdf"...; without it the name tells. */
  type?: string;
  name?: string;
}

export interface FileContent {
  /** Only its last segment counts. */
  name: string;
  base64: string;
  type?: string;
}

/** What the system's list of downloads says of a saved file. */
export interface SavedNotice {
  title: string;
  description: string;
}

/** A file that a viewer has taken. */
export interface Viewing {
  /** Settles, without ever failing, once the viewer is known to need the file no more. */
  closed: Promise<void>;
}

export interface Files {
  /** Keeps what an address gives among the app's documents, in place of an earlier file of that name. */
  download(address: string, name: string, type: string): Promise<LocalFile>;
  /** Settles once the device's viewer has the file; rejected with a `NoViewerError` when it has none for this type. */
  open(file: LocalFile): Promise<Viewing>;
  /** Writes a temporary copy. Each has a place of its own, whatever its name. */
  writeCopy(content: FileContent): Promise<LocalFile>;
  /** Leaves alone what isn't a temporary copy. */
  removeCopy(uri: string): Promise<void>;
  /** Removes all temporary copies, those of an earlier run too. */
  removeCopies(): Promise<void>;
  /** Saves a file where the person finds it, beside any other of that name. Needs the storage permission. */
  save(content: FileContent, notice: SavedNotice): Promise<void>;
  /** In bytes. */
  readSize(uri: string): Promise<number>;
  readBase64(uri: string): Promise<string>;
}
