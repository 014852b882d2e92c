import type { Evenement } from '../services/EventService.types';
import type { Patient } from '../services/PatientService.types';
import type { Sparse, Stored } from '../services/sparse.types';

/** A kind of form that can be linked to an event. */
export type Program = Stored<{ Label: string }>;

export type EvenementType = Stored<{
  Code: string;
  Label: string;
  CodeCouleurPrimaire: string;
  StepTypes: Program[];
  /** The list of titles that events of this type can have. */
  FormListId: number;
  /** In minutes. */
  DureeParDefaut: string;
  MandatoryRecipient: boolean;
  /** The greatest number of patients; 0 for no limit. */
  MostPatientsAllowed: number;
  /** Whether events of this type need a patient. */
  RDVPatient: boolean;
  CanBeCreatedInPast: boolean;
  CanBeCreatedForPatient: boolean;
  DisplayIsDone: boolean;
  AllowPatientRdvNotification: boolean;
}>;

export type EventTitle = Stored<{ Label: string }>;

/** The data that an event holds about one of its patients. */
export type PatientEventAnnexData = Sparse<{
  PatientId: number;
  /** A code of `EventParticipationStatus`. */
  StatusLabel: string;
  Status: string;
  Comment: string;
  SendSmsNotification: boolean;
  /** Absent while the patient's main phone is used. */
  NotificationPatientPhoneNumber: string;
  SendEmailNotification: boolean;
  NotificationPatientEmailAddress: string;
  /** How many days before the event the patient is reminded. A typed value is a text. */
  NotificationPatientTemporality: number | string;
}>;

export type EventPatientEntry = Patient &
  PatientEventAnnexData &
  Sparse<{
    /** The patient's form that is linked to the event. */
    Form: number;
    removed: boolean;
    /** Identifies the event's form that put this entry into the store: only that form takes it back. */
    owner: string;
  }>;

/** An event whose patients hold their data for it. */
export type DetailedEvent = Omit<Evenement, 'Patients'> & { Patients?: EventPatientEntry[] | null };
