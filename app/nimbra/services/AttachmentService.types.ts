import type { Sparse, Stored } from './sparse.types';

export type ShareStatus = 'Public' | 'Partagé' | 'Privé';

/** A document of a patient. */
export type Attachment = Stored<{
  /** Identifies the document when it is downloaded, changed or deleted. */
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
  /** The kind of item from which the document comes; missing for one that was added to the record itself. */
  ShareDomain: string;
  ShareId: number;
  CreationDate: string;
  CreatorId: number;
  CreatorFirstName: string;
  CreatorLastName: string;
  /** In the answer about a single document, its author may be named here. */
  creator: Sparse<{ CreatorId: number }>;
  Metadata: { Code: string; Value: string }[];
}>;

/** A category of documents. The list of all categories fills `ParentType`, the other answers `Key` and `CanWrite`. */
export type FAttachmentCategory = Stored<{
  ParentType: Sparse<{ ClassCodeId: number; ClassCodeDisplayName: string }>;
  /** The code of the same type of document in messaging. */
  Key: string;
  CanWrite: boolean;
}>;

export interface AttachmentFile {
  type: string;
  uri?: string;
  name: string;
  /** The content in base64, without the "data:" prefix. */
  data: string;
}
