import type { FileForm, NamedFile } from './types';

/**
 * A part of a form. React Native itself would percent-encode the name of the file, and the server would store the name
 * like that.
 */
function toPart({ uri, name, type }: NamedFile) {
  const disposition = `form-data; name="file"; filename="${name.replace(/["/\\\r\n]/g, '_')}"`;
  return { uri, fieldName: 'file', headers: { 'content-disposition': disposition, 'content-type': type } };
}

export const fileForm: FileForm = async (file) => {
  const form = new FormData();
  form.append('file', file as Blob);
  // On a phone the network layer asks the form for its parts, and reads the file while it sends them.
  return Object.assign(form, { getParts: () => [toPart(file as NamedFile)] });
};
