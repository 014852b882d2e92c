import type { Workplace } from './HabilitationService.types';
import type { Sparse } from './sparse.types';

/** A message from the administrator to all users, with the time in which it is shown. */
export interface GlobalAlertMessage {
  AlertTitle: string;
  AlertDescription?: string | null;
  AlertColor?: string | null;
  AlertDateStart?: string | null;
  AlertDateEnd?: string | null;
  RenderAlertTitleMobile?: boolean;
  RenderAlertDescriptionMobile?: boolean;
  /** The two dates count only where these flags are set. */
  RenderAlertDateStart?: boolean;
  RenderAlertDateEnd?: boolean;
}

export type Establishment = Workplace &
  Sparse<{ Email: string; PhoneNumbers: string; Unites: Workplace[]; Fonctions: string[] }>;

/** A professional's establishments, with the functions that he may have there. */
export type ProfessionnelHabilitation = Sparse<{ Etablissements: Establishment[] }>;
