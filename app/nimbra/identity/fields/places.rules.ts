import { displayCity } from '@/core/helpers/places';
import { textMatch } from '@/core/helpers/textMatch';
import { sortAlphabeticallyLibelle, toLowerCaseButFirst } from '@/core/helpers/texts';
import type { Commune, Country } from '../../services/CreatePatientService.types';

type Text = string | null | undefined;

/** The code of France as a country. An identity holds it until a commune is chosen. */
export const FRANCE_CODE = '99100';

export const isFrance = (country: Text) => country?.toUpperCase() === 'FRANCE';

export interface CountryChoice {
  name: string;
  codeInsee: string;
}

/** Finds countries by their name or by a part of their code. */
export function matchCountries(countries: readonly Country[], text: string): (CountryChoice & { label: string })[] {
  return countries
    .filter((country) => country.Libelle)
    .sort(sortAlphabeticallyLibelle)
    .map(({ Libelle, CodeInsee }) => {
      const label = toLowerCaseButFirst(Libelle) + (CodeInsee ? ` (${CodeInsee})` : '');
      return { label, name: label.split(' (')[0], codeInsee: CodeInsee ?? '' };
    })
    .filter((country) => textMatch(country, text, 'label'));
}

export function describeCommune({ Name, CP, CodeInsee, StartDate, EndDate }: Commune) {
  const validity = EndDate ? `01/01/1900 à ${EndDate}` : StartDate && `${StartDate} à aujourd'hui`;
  return { label: displayCity(Name, CP, CodeInsee), detail: validity ? `Validité : de ${validity}` : undefined };
}

/** Whether the commune is in the list. Several may share a code: name and postcode are compared. */
export const hasCommune = (communes: readonly Commune[], name: Text, postcode: Text) =>
  communes.some(({ Name, CP }) => Name === name && (CP ?? '') === (postcode ?? ''));
