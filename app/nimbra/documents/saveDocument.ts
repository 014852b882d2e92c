import { type Id, isSameId } from '@/core/ids';
import { ShownError } from '@/core/store/plainAction';
import { store } from '@/core/store/storeReference';
import { AttachmentService } from '../services/AttachmentService';
import type { Attachment, AttachmentFile, ShareStatus } from '../services/AttachmentService.types';
import { emissionDateFor, isLabelValid } from './document.rules';

export interface DocumentForm {
  file?: AttachmentFile;
  title: string;
  comment: string;
  /** The document's present category (`isOwn`), or a chosen type with the key of its category. */
  category: { name: string; isOwn?: boolean; key?: Id | null } | null;
  uploadDate: Date;
  shareOption: ShareStatus;
  sharedIds: number[];
}

const attachments = new AttachmentService();

async function findCategory({ isOwn, key }: NonNullable<DocumentForm['category']>, document?: Attachment) {
  if (isOwn) return { Id: document?.CategoryId, CanWrite: document?.CategoryIsWritable };
  const categories = (await attachments.getCategoriesAttachment())?.data;
  if (!categories) throw new ShownError('Les catégories de document n’ont pas pu être chargées. Veuillez réessayer.');
  return categories.find(({ Key }) => isSameId(Key, key));
}

/** Checks the form, then adds the document or changes the given one. */
export async function saveDocument(patientId: Id, form: DocumentForm, document?: Attachment) {
  const { file, title, comment, uploadDate, shareOption, sharedIds } = form;
  const { idTechPsIdentifie: account } = store.getState().userConnectionInfos;
  if (!file && !document) throw new ShownError('Le document à ajouter est manquant');
  if (!isLabelValid(title)) throw new ShownError("Le libellé du document n'est pas correct");
  const category = form.category && (await findCategory(form.category, document));
  if (form.category && !category?.CanWrite)
    throw new ShownError("Vous n'avez pas les droits sur la catégorie sélectionnée");
  if (shareOption === 'Partagé' && sharedIds.length === 0)
    throw new ShownError('Choisissez au moins un PS avec qui partager ce document');

  if (document) {
    return attachments.UpdateAttachment(
      document.FileKey ?? '',
      title,
      comment,
      category?.Id ?? document.CategoryId,
      document.IsPrivate,
      document.IsFavorite,
      shareOption,
      sharedIds,
      null,
      null,
      emissionDateFor.editing(uploadDate),
      account,
    );
  }
  return (
    file &&
    attachments.CreateAttachment(
      title,
      comment,
      category?.Id,
      patientId,
      file,
      false,
      false,
      shareOption,
      sharedIds,
      emissionDateFor.adding(uploadDate),
      true,
      false,
      account,
    )
  );
}
