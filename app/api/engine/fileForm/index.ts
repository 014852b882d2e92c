import type { FileForm } from './types';

export const fileForm: FileForm = async (file) => {
  const form = new FormData();
  // On a phone the network layer itself reads the file while it sends the form.
  form.append('file', file as Blob);
  return form;
};
