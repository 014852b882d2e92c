import type { Delegant } from '@/core/store/userConnectionInfosSlice';

export interface InfosPsConnecte {
  idTechPSConnecte: string;
  idCarte: string;
  libelle: string;
  emailMSS: string | null;
  hasValidatedCGU: boolean;
  listeDelegants: Delegant[];
}

/** Both dates are local, with their offset, to the second. */
export interface AbsencePs {
  MessageAbsence: string;
  DateDebutAbsence: string;
  DateFinAbsence: string;
}
