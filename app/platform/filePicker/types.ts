export interface PickedFile {
  /** Where this device finds it. */
  uri: string;
  name: string;
  /** "application/pdf"..., as far as the device knows. */
  type?: string;
  /** In bytes, as far as the device knows. */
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
  /** Gives the content too. */
  base64?: boolean;
  /** From 0 to 1. */
  quality?: number;
  allowsMultipleSelection?: boolean;
}

/** All give what was chosen, in its order: nothing when the person cancels. */
export interface FilePicker {
  /** Offers the documents that can be attached to a message, or with `isAnyType` every file. */
  pickDocuments(options?: { isMultiple?: boolean; isAnyType?: boolean }): Promise<PickedFile[]>;
  pickPhotos(options?: PhotoOptions): Promise<PickedPhoto[]>;
  /** Needs the camera permission. */
  takePhoto(options?: PhotoOptions): Promise<PickedPhoto[]>;
}
