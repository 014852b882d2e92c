import type { Attachment } from '@/nimbra/services/AttachmentService.types';
import { createPagePng } from '../files/png';
import { ID_CARD_CATEGORY } from './attachmentCategories';
import { dossiersOf } from './dossiers';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { seedDocuments } from './seedDocuments';
import { storedFilesOf } from './storedFiles';
import { knownUser, signedBy } from './users';

export interface StoredAttachment {
  record: Attachment;
  /** Null for an identity document, until an identity is saved with its key. */
  patientId: number | null;
}

function seedIdentityCards(place: Place): StoredAttachment[] {
  return [...dossiersOf(place).values()].flatMap(({ id, identity: { IdentityCardFileKey: FileKey, IDCardType } }) => {
    if (!FileKey) return [];
    const record = {
      Id: nextId(place),
      FileKey,
      FileName: 'piece-identite.png',
      MimeType: 'image/png',
      Label: IDCardType,
      CategoryId: ID_CARD_CATEGORY.Id,
      CategoryLabel: ID_CARD_CATEGORY.Label,
      CreationDate: daysFromNow(-60),
      ...signedBy(knownUser(place, 'infirmiere')),
      Metadata: FileKey.startsWith('transmis') ? [{ Code: 'synchroDate', Value: daysFromNow(-58) }] : [],
    };
    storedFilesOf(place).set(FileKey, {
      typeMime: 'image/png',
      read: () => createPagePng([`Carte ${id}`]),
      patientId: id,
    });
    return [{ record, patientId: id }];
  });
}

/** The descriptions of the patients' documents, by file key. */
export const attachmentsOf = recordsOf(
  (place) =>
    new Map(
      [...seedIdentityCards(place), ...seedDocuments(place)].map((stored): [string, StoredAttachment] => [
        String(stored.record.FileKey),
        stored,
      ]),
    ),
);

/** A document that came with another record, for example with a task. For the first data of other themes. */
export const findDocumentFrom = (place: Place, ShareDomain: string): Attachment | undefined =>
  [...attachmentsOf(place).values()].find(({ record }) => record.ShareDomain === ShareDomain)?.record;
