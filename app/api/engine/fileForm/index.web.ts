import type { FileForm } from './types';

export const fileForm: FileForm = async (file) => {
  const form = new FormData();
  if (file instanceof Blob) {
    form.append('file', file);
  } else {
    // A page's references are "blob:" and "data:" addresses, which the form can't read by itself.
    const content = await (await fetch(file.uri)).blob();
    form.append('file', new File([content], file.name, { type: file.type }));
  }
  return form;
};
