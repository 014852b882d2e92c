import { formatDate } from '@/core/dates';
import { typeByExtension } from '@/platform/files/fileNames';
import type { AttachmentFile } from '../services/AttachmentService.types';

interface Picked {
  uri: string;
  type?: string;
  name?: string;
  /** A data URL. */
  data?: string;
  base64?: string;
}

/** A file or photo that a person chose, as the platform takes it. */
export const toAttachmentFile = ({ uri, type, name, data, base64 }: Picked): AttachmentFile => ({
  // Some cameras give the bare word "image", and some devices don't know the type of a document.
  type: type?.includes('/') ? type : (typeByExtension(name) ?? 'image/jpeg'),
  uri,
  name: name || `PhotoMobile-${formatDate().format('DD-MM-YYYY')}.jpg`,
  data: data ? data.slice(data.indexOf(',') + 1) : (base64 ?? ''),
});
