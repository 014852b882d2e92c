import { getAppConfig } from '@/core/config/appConfig';
import { _isExtendedPatientSearch, _isPatientConsentCheckedByDefault } from '@/core/config/featureSwitchboard';
import { type DateInput, FilterDatePatientSlash, formatDate } from '@/core/dates';
import { displayBirthPlaceIso } from '@/core/helpers/places';
import type { PatientInCreation } from '../services/CreatePatientService.types';
import type { Sparse } from '../services/sparse.types';
import { sexePicker } from './constants';

export { getIconForSexe as getIconForSexePatient } from '@/core/helpers/patients';

const { appName } = getAppConfig().messages;

type Text = string | null | undefined;
type Names = Pick<PatientInCreation, 'BirthLastName' | 'BirthFirstName' | 'LastName' | 'FirstName'>;

const joinNames = (...names: Text[]) => names.filter(Boolean).join(' ');
const isSameName = (one: Text, other: Text) => (one ?? '').toUpperCase() === (other ?? '').toUpperCase();

/** "DUPONT Marie", or "MARTIN Marie (né(e) DUPONT Marie)" when the names in use are not those of the birth. */
export function generateNameRNIV({ BirthLastName, BirthFirstName, LastName, FirstName }: Names): string {
  if (!BirthLastName) return joinNames(LastName, FirstName);
  const atBirth = joinNames(BirthLastName, BirthFirstName);
  if (!LastName && !FirstName) return atBirth;
  if (isSameName(LastName, BirthLastName) && isSameName(FirstName, BirthFirstName)) return atBirth;
  return `${joinNames(LastName || BirthLastName, FirstName || BirthFirstName)} (né(e) ${atBirth})`;
}

type Birth = Sparse<
  Record<'DateNaissance' | 'DateOfBirth' | 'BirthDate', DateInput> &
    Record<'BirthCity' | 'BirthZipCode' | 'BirthCountry', string>
>;

/** "07/03/1980 (44 ans) - VALBRUNE, FRANCE"; what isn't known is left out. */
export function getPatientBirthInfosWithAge(patient: Birth): string {
  const date = patient.DateNaissance || patient.DateOfBirth || patient.BirthDate;
  const day = date && FilterDatePatientSlash(date);
  const birth = day && `${day} (${formatDate().diff(formatDate(date), 'year')} ans)`;
  const place = displayBirthPlaceIso(patient.BirthCity, patient.BirthZipCode, patient.BirthCountry);
  return [birth, place].filter(Boolean).join(' - ');
}

/** The birth date that a search stands for, whether a date, a year or an age was typed. */
export function handleBirthDate(identity?: PatientInCreation | null): Date | null {
  if (identity?.BirthDate) return formatDate(identity.BirthDate).toDate();
  if (identity?.YearOfBirth) return new Date(Number(identity.YearOfBirth), 0, 1);
  if (!identity?.Age) return null;
  const years = Math.trunc(Number(identity.Age));
  return formatDate().subtract(years, 'year').toDate();
}

export const getSexString = (code: Text): string => sexePicker.find(({ Value }) => Value === code)?.Label ?? '';

export function getSymbolForSexe(code: Text): string {
  if (code === 'F') return '♀';
  return code === 'M' ? '♂' : '⚬';
}

// `BirthDate` is the label of the commune of birth, and `birthDateStr` that of the date.
const CLASSIC_LABELS = {
  titleIdentity: 'Identité',
  BirthLastName: 'Nom de naissance *',
  BirthFirstName: '1er prénom de naissance *',
  birthDateStr: 'Date de naissance *',
  sexe: 'Sexe *',
  BirthCountry: 'Pays de naissance *',
  BirthDate: 'Commune de naissance *',
  CityLabel: 'Entrez un texte pour chercher une ville.',
  actionsVigilance: {
    CONSULTER_DOSSIER: 'Accéder au dossier',
    AUTO_HABILITATION: "S'habiliter sur le dossier",
    BRIS_DE_GLACE: 'Accès bris de glace',
  },
};

const EXTENDED_LABELS: typeof CLASSIC_LABELS = {
  titleIdentity: 'Patient',
  BirthLastName: 'Nom',
  BirthFirstName: 'Prénom',
  birthDateStr: 'Date de naissance',
  sexe: 'Sexe',
  BirthCountry: 'Pays de naissance',
  BirthDate: 'Commune de naissance ou code postal',
  CityLabel: 'Entrez un texte pour chercher une commune.',
  actionsVigilance: { CONSULTER_DOSSIER: 'Consulter', AUTO_HABILITATION: 'Accéder', BRIS_DE_GLACE: 'Accès temporaire' },
};

export const CONSENT_LABELS = {
  consentValid: `J'atteste que la personne est consentante au partage d’informations dans ${appName} *`,
  consentTo: "Consentement pour l'ouverture du dossier recueilli auprès de *",
};

const INFORMATION_LABELS: typeof CONSENT_LABELS = {
  consentValid: "Le patient ou son représentant a été informé de la création de son dossier sans s'y opposer",
  consentTo: 'Information transmise à',
};

/** The labels of the identity forms. They depend on the switches, which may change. */
export const generatePatientIdentificationFields = () => ({
  ...(_isExtendedPatientSearch() ? EXTENDED_LABELS : CLASSIC_LABELS),
  ...(_isPatientConsentCheckedByDefault() ? INFORMATION_LABELS : CONSENT_LABELS),
});
