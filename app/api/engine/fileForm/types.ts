import type { LocalFile } from '@/platform/files/types';

export type NamedFile = LocalFile & { name: string; type: string };

/** A file to upload: its address on the device, or its content in a browser. */
export type UploadFile = NamedFile | Blob;

/** Makes a form with the file as its only part, "file". */
export type FileForm = (file: UploadFile) => Promise<FormData>;
