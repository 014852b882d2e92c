import type { Sparse, Stored } from './sparse.types';

export type ShareStatus = 'Public' | 'Partagé' | 'Privé';

/** A document of a patient. */
export type Attachment = Stored<{
  /** Downloads, updates and deletions name the document by it. */
  FileKey: string;
  FileName: string;
  MimeType: string;
  Label: string;
  Comment: string;
  CategoryId: number;
  CategoryLabel: string;
  CategoryIsWritable: boolean;
  EmissionDate: string;
  IsPrivate: boolean;
  IsFavorite: boolean;
  ShareStatus: ShareStatus;
  SharingUsersIdList: number[];
  /** The kind of item that it came from; none for the file itself. */
  ShareDomain: string;
  ShareId: number;
  CreationDate: string;
  CreatorId: number;
  CreatorFirstName: string;
  CreatorLastName: string;
  /** The description of a single document may name its author here. */
  creator: Sparse<{ CreatorId: number }>;
  Metadata: { Code: string; Value: string }[];
}>;

/** The list of all categories gives `ParentType`, the other answers `Key` and `CanWrite`. */
export type FAttachmentCategory = Stored<{
  ParentType: Sparse<{ ClassCodeId: number; ClassCodeDisplayName: string }>;
  /** The code of the document type on the messaging side. */
  Key: string;
  CanWrite: boolean;
}>;

export interface AttachmentFile {
  type: string;
  uri?: string;
  name: string;
  /** Base64, without a "data:" prefix. */
  data: string;
}
