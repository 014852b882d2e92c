import type { User } from '../user/user.types';
import type { ShareStatus } from './AttachmentService.types';
import type { Sparse, Stored } from './sparse.types';

/** What each kind of news says of its object. */
export type NewsData = Sparse<
  Record<'Text' | 'Title' | 'FileKey' | 'FileName' | 'Label' | 'Name' | 'DateDebut' | 'Date' | 'Lieu', string> &
    Record<'ObjetDiscussion' | 'Destinataires', string>
>;

/** One line of a record's journal. Notes are such lines too. */
export type PatientNews = Stored<{
  /** The kind of object: "DOCUMENT", "STEP"... */
  Domaine: string;
  /** "CREATE", "UPDATE"... */
  ActionName: string;
  /** The next page is asked for with this very text. */
  ActionDate: string;
  Data: NewsData;
  /** The account in whose name it was done. */
  Creator: User;
  CreatorId: number;
  ConnectedUser: User;
  ConnectedUserRole: string;
  ShareStatus: ShareStatus;
  SharingUsersIdList: number[];
  /** From 0, normal, to 2. */
  AlertLevelValue: number;
  CategoryId: number;
  /** Its object exists no more. */
  Invalidated: boolean;
  CreationDate: string;
}>;

/** A category of the liaison notebook. */
export type PatientNewsCategory = Stored<{
  Label: string;
  /** "fa-" and the name of an icon. */
  Icone: string;
  BackgroundColor: string;
  CanWrite: boolean;
  DefaultAlertLevel: number;
  DefaultShareStatus: ShareStatus;
}>;
