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
  /** The whole address as one text, for display. */
  CompleteAdress?: string | null;
  IsAdministrativeAddress?: boolean;
  IsDeliveryAddress?: boolean;
  IsHomeAddress?: boolean;
  IsPrincipalAddress?: boolean;
}

/** A user of the platform: a professional, or an organisation. */
export interface User {
  /** For a professional, this is also his identifier in messaging. */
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
  /** All specialities, joined in one text. */
  SpecialityLabels?: string | null;
  ProfessionSpeciality?: string | null;
  AwayStatusMessage?: string | null;
  IsCurrentlyAway?: boolean;
  Adresses?: UserAddress[];
  UserAddresses?: UserAddress[];
  /** The identifier in the regional directory. */
  ExternalId?: Id | null;
  FunctionalId?: string | null;
  /** Whether professionals belong to this organisation. */
  HasRelations?: boolean;
}

export interface UserProfile {
  FullName: string;
  Login: string;
  NotifiedMobile?: string | null;
  /** The address to which notifications are sent. */
  Email?: string | null;
  MainFullAdress?: string | null;
  UserOrganizations?: { Organization: { Id: number; Label: string } }[];
  Roles?: { Id: number; RoleLabel: string }[];
  AwayStatusStartDate?: string | null;
  AwayStatusEndDate?: string | null;
  AwayStatusMessage?: string | null;
}

/** How the user wants to be told of an alert, or of all alerts in a category. */
export interface AlertUserConfig {
  Id: number;
  /** Null for a whole category. */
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

/** A category with those of its alerts that can be pushed to a phone. */
export type AlertCategory = AlertUserConfig & { notifTemp: AlertUserConfig[] };

export interface UserPhone {
  Id: number;
  UserId?: number;
  /** A value of `typesPhone`. */
  Type?: string | null;
  Number?: string | null;
  Commentaire?: string | null;
  IsMain?: boolean;
  /** Whether the number is unlisted. */
  IsPrivate?: boolean;
  /** Whether this phone gets the text messages. */
  IsNotified?: boolean;
  /** Whether the phone comes from the regional directory: it can be changed only there. */
  IsFromRor?: boolean;
}
