import type { Evenement } from '../services/EventService.types';
import type { Patient } from '../services/PatientService.types';
import type { Sparse, Stored } from '../services/sparse.types';

/** A kind of form that an event prepares. */
export type Program = Stored<{ Label: string }>;

export type EvenementType = Stored<{
  Code: string;
  Label: string;
  CodeCouleurPrimaire: string;
  StepTypes: Program[];
  /** Its events take their title from this list. */
  FormListId: number;
  /** In minutes. */
  DureeParDefaut: string;
  MandatoryRecipient: boolean;
  /** 0: no limit. */
  MostPatientsAllowed: number;
  /** It needs a patient. */
  RDVPatient: boolean;
  CanBeCreatedInPast: boolean;
  CanBeCreatedForPatient: boolean;
  DisplayIsDone: boolean;
  AllowPatientRdvNotification: boolean;
}>;

export type EventTitle = Stored<{ Label: string }>;

/** What an event holds about one of its patients. */
export type PatientEventAnnexData = Sparse<{
  PatientId: number;
  /** A code of `EventParticipationStatus`. */
  StatusLabel: string;
  Status: string;
  Comment: string;
  SendSmsNotification: boolean;
  /** Absent while the patient's main phone is kept. */
  NotificationPatientPhoneNumber: string;
  SendEmailNotification: boolean;
  NotificationPatientEmailAddress: string;
  /** Days before the event; a text once it was typed. */
  NotificationPatientTemporality: number | string;
}>;

export type EventPatientEntry = Patient &
  PatientEventAnnexData &
  Sparse<{
    /** The patient's form that is linked to the event. */
    Form: number;
    removed: boolean;
    /** Names the form that handed the entry to the store: no other one takes it back. */
    owner: string;
  }>;

/** An event whose patients carry their data. */
export type DetailedEvent = Omit<Evenement, 'Patients'> & { Patients?: EventPatientEntry[] | null };
