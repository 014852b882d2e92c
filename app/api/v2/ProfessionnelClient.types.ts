import type { OwnId } from '@/core/ids';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';

export interface InfosPsConnecte {
  idTechPSConnecte: OwnId;
  idCarte: string;
  libelle: string;
  emailMSS: string | null;
  hasValidatedCGU: boolean;
  listeDelegants: Delegant[];
}

/** The dates are in local time, with their offset and to the second. */
export interface AbsencePs {
  MessageAbsence: string;
  DateDebutAbsence: string;
  DateFinAbsence: string;
}
