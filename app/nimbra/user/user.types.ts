import type { Id } from '@/core/ids';

export interface UserAddress {
  Id: number;
  NomSite?: string | null;
  Address1?: string | null;
  Address2?: string | null;
  Address3?: string | null;
  ZipCode?: string | null;
  CodeInsee?: string | null;
  City?: string | null;
  Country?: string | null;
  Complement?: string | null;
  Comment?: string | null;
  /** For display. */
  CompleteAdress?: string | null;
  IsAdministrativeAddress?: boolean;
  IsDeliveryAddress?: boolean;
  IsHomeAddress?: boolean;
  IsPrincipalAddress?: boolean;
}

/** A professional, or a legal person such as a structure. */
export interface User {
  /** For a professional, the technical identifier that the messaging side knows him by. */
  Id: number;
  FullName: string;
  DisplayName?: string;
  FirstName?: string;
  LastName?: string;
  IsPersonneMorale?: boolean;
  Enabled?: boolean;
  LastConnection?: string | null;
  LastConnectionDate?: string | null;
  HasBeenConnectedOnce?: boolean;
  HasBeenConnectedRecently?: boolean;
  ProfessionLabel?: string | null;
  SpecialityLabel?: string | null;
  /** Already joined. */
  SpecialityLabels?: string | null;
  ProfessionSpeciality?: string | null;
  AwayStatusMessage?: string | null;
  IsCurrentlyAway?: boolean;
  Adresses?: UserAddress[];
  UserAddresses?: UserAddress[];
  /** In the regional directory. */
  ExternalId?: Id | null;
  FunctionalId?: string | null;
  /** Professionals are attached to this legal person. */
  HasRelations?: boolean;
}

export interface UserProfile {
  FullName: string;
  Login: string;
  NotifiedMobile?: string | null;
  /** Where notifications are sent. */
  Email?: string | null;
  MainFullAdress?: string | null;
  UserOrganizations?: { Organization: { Id: number; Label: string } }[];
  Roles?: { Id: number; RoleLabel: string }[];
  AwayStatusStartDate?: string | null;
  AwayStatusEndDate?: string | null;
  AwayStatusMessage?: string | null;
}

/** How the user wants to hear of one alert, or of a whole category of them. */
export interface AlertUserConfig {
  Id: number;
  /** Null on the row of a whole category. */
  AlertId: number | null;
  AlertCategoryId: number;
  AlertLabel: string;
  IsPushAlert?: boolean;
  AcceptApplicationAlert: boolean;
  AcceptMailAlert: boolean;
  AcceptPushAlert: boolean;
  AcceptSMSAlert: boolean;
  AcceptMssAlert: boolean;
}

/** The row of a category, with those of its alerts that can be pushed. */
export type AlertCategory = AlertUserConfig & { notifTemp: AlertUserConfig[] };

export interface UserPhone {
  Id: number;
  UserId?: number;
  /** A value of `typesPhone`. */
  Type?: string | null;
  Number?: string | null;
  Commentaire?: string | null;
  IsMain?: boolean;
  /** Unlisted. */
  IsPrivate?: boolean;
  /** Receives the text messages. */
  IsNotified?: boolean;
  /** Comes from the regional directory, where alone it can be changed. */
  IsFromRor?: boolean;
}
