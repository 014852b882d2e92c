import { FilterDatePatientSlash } from '@/core/dates';
import { listCriterias } from '../../patient/constants';
import { getPatientBirthInfosWithAge, getSexString } from '../../patient/identity.rules';
import type { PatientInCreation, PatientVigilance } from '../../services/CreatePatientService.types';
import {
  AUTO_HABILITATION,
  BRIS_DE_GLACE,
  CONSULTER_DOSSIER,
  CREATION_DOSSIER_ANNUAIRE,
  SYNCHRONISATION_ANNUAIRE,
  type VigilanceKey,
} from './actionsVigilance';

type Text = string | null | undefined;

interface Situation {
  isExtended: boolean;
  /** An identity document was verified in the search form. */
  isIDCardValidated: boolean;
  canUseBrisDeGlace: boolean;
}

/** The buttons of a candidate, in their order; none when nothing is allowed. */
export function getCandidateActions(candidate: PatientVigilance, situation: Situation): VigilanceKey[] {
  if (candidate.IsFromExternalBase && !candidate.IsFromInternalBase) {
    return [situation.isExtended ? CREATION_DOSSIER_ANNUAIRE : SYNCHRONISATION_ANNUAIRE];
  }
  if (candidate.IsUserHabilitedOnPatient) return [CONSULTER_DOSSIER];
  const emergency: VigilanceKey[] = situation.canUseBrisDeGlace ? [BRIS_DE_GLACE] : [];
  return situation.isIDCardValidated ? [AUTO_HABILITATION, ...emergency] : emergency;
}

export interface Piece {
  text: string;
  isFound?: boolean;
}

/** A text in capitals, cut around each occurrence of what was searched. */
export function revealingSearchCriteria(text: Text, searched: Text): Piece[] {
  if (!text || !searched) return [{ text: text ?? '' }];
  const found = { text: searched.toUpperCase(), isFound: true };
  return text
    .toUpperCase()
    .split(found.text)
    .flatMap((between, index) => (index === 0 ? [{ text: between }] : [found, { text: between }]))
    .filter((piece) => piece.text);
}

function revealBirthDate(line: string, { BirthDate, YearOfBirth, Age }: PatientInCreation): Piece[] {
  if (BirthDate) return revealingSearchCriteria(line, FilterDatePatientSlash(BirthDate));
  if (YearOfBirth || !Age) return revealingSearchCriteria(line, YearOfBirth);
  // The digits of an age may stand in the date too.
  const [day, age, years = ''] = line.split(' ');
  return [{ text: `${day} ` }, ...revealingSearchCriteria(age, Age), { text: ` ${years}` }];
}

/** The candidate's birth, against the criteria of an extended search if there are any. */
export function revealBirth(candidate: PatientVigilance, criteria: PatientInCreation | null): Piece[] {
  if (!criteria) return [{ text: getPatientBirthInfosWithAge(candidate) }];
  const { BirthDate, DateNaissance, DateOfBirth, BirthCity, BirthCountry } = candidate;
  const date = getPatientBirthInfosWithAge({ BirthDate, DateNaissance, DateOfBirth });
  const parts = [
    date && revealBirthDate(date, criteria),
    BirthCity && revealingSearchCriteria(BirthCity, criteria.BirthCity),
    BirthCountry && revealingSearchCriteria(BirthCountry, criteria.BirthCountry),
  ];
  return parts.flatMap((part) => (part ? [{ text: ' - ' }, ...part] : [])).slice(1);
}

/** The criteria that were filled, as they are shown above the candidates. */
export const describeCriteria = (draft: PatientInCreation) =>
  listCriterias
    .filter(({ value }) => draft[value])
    .map(({ label, value: key }) => {
      if (key === 'BirthDate') return { label, text: FilterDatePatientSlash(draft.BirthDate) };
      return { label, text: key === 'Sexe' ? getSexString(draft.Sexe) : draft[key] };
    });
