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

/** Tells identities apart. Those that only the directory has may share an `Id`. */
export const getCandidateKey = ({ BirthDate, BirthFirstName, BirthLastName, Id }: PatientVigilance) =>
  [BirthDate, BirthFirstName, BirthLastName, Id].join();

interface Situation {
  isExtended: boolean;
  /** Whether the identity in the search form was verified on a document. */
  isIDCardValidated: boolean;
  canUseBrisDeGlace: boolean;
}

/** The actions offered for an identity that was found, in their order; an empty list when none is allowed. */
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

/** Writes a text in capitals, cut into pieces so that each occurrence of the searched text can be highlighted. */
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
  // Only the age is searched: its digits may also occur in the date.
  const [day, age, years = ''] = line.split(' ');
  return [{ text: `${day} ` }, ...revealingSearchCriteria(age, Age), { text: ` ${years}` }];
}

/** The birth of an identity that was found, with the criteria of an extended search highlighted. */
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

/** The criteria that were filled in, as shown above the results. */
export const describeCriteria = (draft: PatientInCreation) =>
  listCriterias
    .filter(({ value }) => draft[value])
    .map(({ label, value: key }) => {
      if (key === 'BirthDate') return { label, text: FilterDatePatientSlash(draft.BirthDate) };
      return { label, text: key === 'Sexe' ? getSexString(draft.Sexe) : draft[key] };
    });
