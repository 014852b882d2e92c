export interface PickedFile {
  /** The file's address on this device. */
  uri: string;
  name: string;
  /** The MIME type, such as "application/pdf", if the device knows it. */
  type?: string;
  /** In bytes, if the device knows it. */
  size?: number;
}

export interface PickedPhoto {
  uri: string;
  /** In pixels. */
  width: number;
  height: number;
  fileName?: string;
  type?: string;
  fileSize?: number;
  base64?: string;
}

export interface PhotoOptions {
  /** Whether to give the photo's content too. */
  base64?: boolean;
  /** From 0 to 1. */
  quality?: number;
  allowsMultipleSelection?: boolean;
}

/** Every function gives the chosen files in the order of choice, and an empty list when the person cancels. */
export interface FilePicker {
  /** Offers the documents that can be attached to a message, or with `isAnyType` every file. */
  pickDocuments(options?: { isMultiple?: boolean; isAnyType?: boolean }): Promise<PickedFile[]>;
  pickPhotos(options?: PhotoOptions): Promise<PickedPhoto[]>;
  /** Needs the camera permission. */
  takePhoto(options?: PhotoOptions): Promise<PickedPhoto[]>;
}
