/*
 * Files the pieces of a letter as attachments of one patient. For each piece the content goes to
 * the file store first, because the key it returns identifies both the record and its place in the
 * attachments.
 */
import type { Attachment } from '@/nimbra/services/AttachmentService.types';
import type { Piece } from '../messagerie/records';
import { readOriginal } from '../messagerie/renditions';
import type { Professionnel } from '../seed/people';
import { typesPiecesOf } from '../seed/typesPieces';
import { attachmentCategoriesOf } from './attachmentCategories';
import { attachmentsOf } from './attachments';
import { findDossier } from './dossiers';
import { daysFromNow, nextId, type Place } from './records';
import { storeFile } from './storedFiles';
import { signedBy } from './users';

/** Adds the documents of a letter to the patient's record, each in the category of its type. */
export function fileLetter(place: Place, auteur: Professionnel, ippr: string, pieces: Piece[]): void {
  // Without a matching record nothing is stored at all.
  const patientId = findDossier(place, ippr)?.id;
  if (!patientId) return;
  for (const piece of pieces) {
    const { libelle, extension, typeMime, date, idTypePiece } = piece;
    const type = typesPiecesOf(place.edition).find(({ id }) => id === idTypePiece);
    // The category is found by its label, not by an identifier. A piece of unknown type is still
    // filed, with null as its category.
    const category = attachmentCategoriesOf(place).find(({ Label }) => Label === type?.categorie);
    const FileKey = storeFile(place, { typeMime, read: () => readOriginal(piece), patientId });
    // The time of day is cut from the emission date: '2024-03-05T14:20:00' becomes
    // '2024-03-05T00:00:00'. The fields from `signedBy` come last and would replace any of the
    // same name.
    const record: Attachment = {
      Id: nextId(place),
      FileKey,
      Label: libelle,
      FileName: libelle + extension,
      MimeType: typeMime,
      CategoryId: category?.Id ?? null,
      CategoryLabel: category?.Label ?? null,
      CreationDate: daysFromNow(0),
      EmissionDate: `${date.slice(0, 10)}T00:00:00`,
      ShareStatus: 'Public',
      IsPrivate: false,
      IsFavorite: false,
      Metadata: [],
      ...signedBy(auteur),
    };
    attachmentsOf(place).set(FileKey, { record, patientId });
  }
}
