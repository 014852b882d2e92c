import type { FileForm } from './types';

export const fileForm: FileForm = async (file) => {
  const form = new FormData();
  if (file instanceof Blob) {
    form.append('file', file);
  } else {
    // In a browser a file is named by a "blob:" or "data:" address, which a form can't read by itself.
    const content = await (await fetch(file.uri)).blob();
    form.append('file', new File([content], file.name, { type: file.type }));
  }
  return form;
};
