import { FilterDatePatientSlash } from '@/core/dates';
import { ConstructBirthPlace } from '@/core/helpers/places';
import type { Patient } from '../services/PatientService.types';

/** "07/03/1980 - Valbrune - 12340, France"; what isn't known is left out. */
export function getBirthText({ BirthDate, BirthCity, BirthCP, BirthCountry }: Partial<Patient>): string {
  const date = BirthDate ? FilterDatePatientSlash(BirthDate) : '';
  return (date + ConstructBirthPlace(BirthCity, BirthCP, BirthCountry)).replace(/^ - |, $/g, '');
}

export const getDeathText = ({ DeathDate }: Partial<Patient>): string =>
  DeathDate ? `Décédé le ${FilterDatePatientSlash(DeathDate)}` : '';

const CHIPS = 6;

/** A line has room for six chips: with more themes, the last chip counts those that are left. */
export function splitThemes<Theme>(themes: readonly Theme[]): { shown: readonly Theme[]; counter?: string } {
  if (themes.length <= CHIPS) return { shown: themes };
  const shown = themes.slice(0, CHIPS - 1);
  const left = themes.length - shown.length;
  return { shown, counter: left < 10 ? `+${left}` : '9+' };
}
