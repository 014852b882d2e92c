/** A file on the device, as the file pickers describe it. */
export interface LocalFile {
  uri: string;
  name: string;
  type: string;
}

/** A file to upload: its address on the device, or its content in a browser. */
export type UploadFile = LocalFile | Blob;

/** Makes a form with the file as its only part, "file". */
export type FileForm = (file: UploadFile) => Promise<FormData>;
