/*
 * Builds the agenda's fixed reference data once, when the module loads: the event types, the
 * titles linked to workshops and the reasons for a cancellation. A small factory supplies the
 * defaults of an event type, and the step types of a consultation are picked out of the themes.
 */
import type { EvenementType } from '@/nimbra/agenda/agenda.types';
import { stepTypesOf } from './themes';

/**
 * The flags are spread last, so they win over the two defaults: `reunion` turns
 * CanBeCreatedForPatient off, and `atelier` raises MostPatientsAllowed from 0 to 2.
 */
const type = (Id: number, Code: string, Label: string, CodeCouleurPrimaire: string, flags: Partial<EvenementType>) => ({
  Id,
  Code,
  Label,
  CodeCouleurPrimaire,
  CanBeCreatedForPatient: true,
  MostPatientsAllowed: 0,
  ...flags,
});

/** The kind of form that the complete record has twice. */
export const WEIGHINGS = 10;

const programs = stepTypesOf()
  .filter(({ Id }) => Id === 2 || Id === WEIGHINGS)
  .map(({ Id, Label }) => ({ Id, Label }));

/**
 * Identifiers follow the position, here 121 to 123, so a title inserted in the middle renumbers
 * those after it.
 */
export const TITLE_LIST = {
  Id: 12,
  titles: ['Alimentation', 'Activité physique', 'Autosurveillance'].map((Label, index) => ({ Id: 121 + index, Label })),
};

export const EVENT_TYPES = {
  consultation: type(1, 'RDV', 'Rendez-vous', '#2B7BB9', {
    StepTypes: programs,
    DureeParDefaut: '30',
    RDVPatient: true,
    MostPatientsAllowed: 1,
    MandatoryRecipient: true,
    DisplayIsDone: true,
    AllowPatientRdvNotification: true,
  }),
  reunion: type(2, 'REUNION', 'Réunion', '#8E44AD', {
    DureeParDefaut: '60',
    CanBeCreatedInPast: true,
    CanBeCreatedForPatient: false,
  }),
  atelier: type(3, 'ATELIER', 'Atelier', '#1E8449', {
    FormListId: TITLE_LIST.Id,
    StepTypes: [],
    DureeParDefaut: '90',
    MostPatientsAllowed: 2,
    AllowPatientRdvNotification: true,
  }),
  visite: type(4, 'VISITE', 'Visite', '#B9570B', { CanBeCreatedInPast: true, DisplayIsDone: true }),
  /** This type can't be chosen any more. */
  permanence: type(5, 'PERMANENCE', 'Permanence', '#566573', { CanBeCreatedInPast: true }),
};

/** The reasons for a cancellation. The first one goes with a typed comment. */
export const CANCEL_REASONS = ['Autre', 'Patient indisponible', 'Professionnel indisponible'].map((Label, index) => ({
  Key: String(index + 1),
  Label,
}));
