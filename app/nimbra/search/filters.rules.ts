import { FilterDatePatient } from '@/core/dates';
import type { Id } from '@/core/ids';

/** The values of the filter dialog. */
export interface Filters {
  lastName: string;
  firstName: string;
  /** A chosen date, or the text from a saved filter. */
  birthdate: Date | string | null;
  sex: string | null;
  medicalThemeId: Id;
  centerId: Id;
  centreSoinsUserId: Id;
  statusTypeId: Id;
  identityStatus: string;
  patientHabilitationRoleId: Id;
  professionalName: string;
  showOnlyAlerts: boolean;
  showOnlyFavorites: boolean;
  showOnlyArchivedPatients: boolean;
  showOnlyDeceased: boolean;
}

export type FilterQuery = Partial<Omit<Filters, 'birthdate'> & { birthDay: string }>;

function parse(content: string | null | undefined): Record<string, unknown> {
  try {
    return { ...(JSON.parse(content ?? '') as object) };
  } catch {
    return {};
  }
}

const toText = (value: unknown) => (typeof value === 'string' ? value : '');
const toId = (value: unknown) => (typeof value === 'number' && value ? value : toText(value));

/** Reads a filter that the platform's web application has saved. Parts that can't be read are ignored. */
export function convertWebFilterToMobile(content?: string | null): Filters {
  const web = parse(content);
  return {
    lastName: toText(web.LastName),
    firstName: toText(web.FirstName),
    birthdate: toText(web.BirthDate) || null,
    sex: toText(web.Sexe) || null,
    medicalThemeId: toId(web.PatientThemeSelected),
    centerId: toId(web.CenterId),
    centreSoinsUserId: toId(web.CentreSoinsPersMoraleId),
    statusTypeId: toId(web.StatusTypeId),
    identityStatus: toText(web.IdentityStatus),
    patientHabilitationRoleId: toId(web.PatientHabilitationRoleId),
    professionalName: toText(web.ProfessionalName),
    showOnlyAlerts: Boolean(web.ShowOnlyAlerts),
    showOnlyFavorites: Boolean(web.ShowOnlyFavorites),
    showOnlyArchivedPatients: Boolean(web.ShowArchivedOnly),
    // The web application doesn't know this criterion: no filter holds it.
    showOnlyDeceased: false,
  };
}

export const toCriteria = ({ birthdate, ...filters }: Filters): FilterQuery => ({
  ...filters,
  birthDay: birthdate ? FilterDatePatient(birthdate) : '',
});
