/*
 * Picks files in a browser through a file input that exists only while its dialog is open. Both
 * documents and photos go through `choose`, and each chosen file then gets an object URL as its
 * address. Photos are measured as well and, on request, read as base64 from that same URL. These
 * addresses work only as long as the page lives, so they can't be stored for a later start.
 */
import { files } from '../files';
import { DOCUMENT_TYPES } from './documentTypes';
import type { FilePicker, PhotoOptions, PickedPhoto } from './types';

export type { PhotoOptions, PickedFile, PickedPhoto } from './types';

type Asked = Partial<Pick<HTMLInputElement, 'accept' | 'multiple' | 'capture'>>;

/** Opens the browser's own dialog; gives an empty list when it is closed without a choice. */
function choose(asked: Asked): Promise<File[]> {
  const input = document.createElement('input');
  // The fixed properties come last, so that the caller's can't replace them. An undefined
  // `multiple` counts as false.
  Object.assign(input, asked, { type: 'file', hidden: true });
  document.body.append(input);
  return new Promise<File[]>((resolve) => {
    input.onchange = () => resolve(Array.from(input.files ?? []));
    input.oncancel = () => resolve([]);
    input.click();
  }).finally(() => input.remove());
}

/** Reads a picture's size in pixels. A picture that the browser can't read gets none. */
async function measure(file: File): Promise<{ width: number; height: number }> {
  try {
    const picture = await createImageBitmap(file);
    const { width, height } = picture;
    // Frees the decoded pixels at once. The size has to be read before this, because a closed
    // bitmap measures 0 by 0.
    picture.close();
    return { width, height };
  } catch {
    return { width: 0, height: 0 };
  }
}

async function toPhoto(file: File, { base64 }: PhotoOptions): Promise<PickedPhoto> {
  const { name: fileName, type, size: fileSize } = file;
  const uri = URL.createObjectURL(file);
  const content = base64 ? { base64: await files.readBase64(uri) } : {};
  return { uri, fileName, type, fileSize, ...(await measure(file)), ...content };
}

async function choosePhotos(asked: Asked, options: PhotoOptions): Promise<PickedPhoto[]> {
  const chosen = await choose({ accept: 'image/*', ...asked });
  // The photos are read side by side, yet `Promise.all` keeps the order of choice. A single failed
  // base64 read rejects the whole call, while a failed measurement only gives 0 by 0.
  return Promise.all(chosen.map((file) => toPhoto(file, options)));
}

export const filePicker: FilePicker = {
  async pickDocuments({ isMultiple = false, isAnyType = false } = {}) {
    // An empty `accept` sets no limit to the types.
    const chosen = await choose({ accept: isAnyType ? '' : DOCUMENT_TYPES.join(), multiple: isMultiple });
    return chosen.map((file) => ({
      uri: URL.createObjectURL(file),
      name: file.name,
      type: file.type || undefined,
      size: file.size,
    }));
  },
  pickPhotos: (options = {}) => choosePhotos({ multiple: options.allowsMultipleSelection }, options),
  // On a phone, `capture` asks for the rear camera; a browser without support for it shows its
  // ordinary file dialog.
  takePhoto: (options = {}) => choosePhotos({ capture: 'environment' }, options),
};
