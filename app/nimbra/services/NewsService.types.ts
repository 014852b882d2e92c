import type { User } from '../user/user.types';
import type { ShareStatus } from './AttachmentService.types';
import type { Sparse, Stored } from './sparse.types';

/** The details of a news item. Which ones it has depends on its kind. */
export type NewsData = Sparse<
  Record<'Text' | 'Title' | 'FileKey' | 'FileName' | 'Label' | 'Name' | 'DateDebut' | 'Date' | 'Lieu', string> &
    Record<'ObjetDiscussion' | 'Destinataires', string>
>;

/** An item in the news of a record. Notes are items too. */
export type PatientNews = Stored<{
  /** The kind of object that the item is about: "DOCUMENT", "STEP"... */
  Domaine: string;
  /** What was done: "CREATE", "UPDATE"... */
  ActionName: string;
  /** The date. The next page is asked for with exactly this text. */
  ActionDate: string;
  Data: NewsData;
  /** The account in whose name it was done. */
  Creator: User;
  CreatorId: number;
  ConnectedUser: User;
  ConnectedUserRole: string;
  ShareStatus: ShareStatus;
  SharingUsersIdList: number[];
  /** The importance, from 0 (normal) to 2. */
  AlertLevelValue: number;
  CategoryId: number;
  /** Whether the object of this item has been deleted. */
  Invalidated: boolean;
  CreationDate: string;
}>;

/** A category of the liaison notebook. */
export type PatientNewsCategory = Stored<{
  Label: string;
  /** The name of an icon, with "fa-" before it. */
  Icone: string;
  BackgroundColor: string;
  CanWrite: boolean;
  DefaultAlertLevel: number;
  DefaultShareStatus: ShareStatus;
}>;
