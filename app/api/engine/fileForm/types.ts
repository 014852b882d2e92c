/** A file on the device, as its pickers name it. */
interface LocalFile {
  uri: string;
  name: string;
  type: string;
}

/** What an upload takes: a reference to a file, or the file itself where there is such a thing. */
export type UploadFile = LocalFile | Blob;

/** Makes the form that carries a file as its part "file". */
export type FileForm = (file: UploadFile) => Promise<FormData>;
