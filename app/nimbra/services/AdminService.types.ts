import type { Workplace } from './HabilitationService.types';
import type { Sparse } from './sparse.types';

/** What the administrator wants everybody to read, and when. */
export interface GlobalAlertMessage {
  AlertTitle: string;
  AlertDescription?: string | null;
  AlertColor?: string | null;
  AlertDateStart?: string | null;
  AlertDateEnd?: string | null;
  RenderAlertTitleMobile?: boolean;
  RenderAlertDescriptionMobile?: boolean;
  /** Without them the dates don't count. */
  RenderAlertDateStart?: boolean;
  RenderAlertDateEnd?: boolean;
}

export type Establishment = Workplace &
  Sparse<{ Email: string; PhoneNumbers: string; Unites: Workplace[]; Fonctions: string[] }>;

/** Where a professional is entitled to work. */
export type ProfessionnelHabilitation = Sparse<{ Etablissements: Establishment[] }>;
