import type { FileForm } from './types';

export const fileForm: FileForm = async (file) => {
  const form = new FormData();
  // The phone's network layer reads the file itself while it sends the form.
  form.append('file', file as Blob);
  return form;
};
