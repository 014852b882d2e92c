import { FilterDatePatientSlash } from '@/core/dates';
import { ConstructBirthPlace } from '@/core/helpers/places';
import type { Patient } from '../services/PatientService.types';

/** Writes a birth such as "07/03/1980 - Valbrune - 12340, France", without the parts that aren't known. */
export function getBirthText({ BirthDate, BirthCity, BirthCP, BirthCountry }: Partial<Patient>): string {
  const date = BirthDate ? FilterDatePatientSlash(BirthDate) : '';
  return (date + ConstructBirthPlace(BirthCity, BirthCP, BirthCountry)).replace(/^ - |, $/g, '');
}

/** Of some deaths only the day is known on which they were declared. */
export function getDeathText({ DeathDate, DeathDeclarationDate }: Partial<Patient>): string {
  if (DeathDate) return `Décédé le ${FilterDatePatientSlash(DeathDate)}`;
  return DeathDeclarationDate ? `Déclaration de décès : ${FilterDatePatientSlash(DeathDeclarationDate)}` : '';
}

const CHIPS = 6;

/**
 * Splits a patient's themes for a line with room for six: if there are more, the last place shows how many are left.
 */
export function splitThemes<Theme>(themes: readonly Theme[]): { shown: readonly Theme[]; counter?: string } {
  if (themes.length <= CHIPS) return { shown: themes };
  const shown = themes.slice(0, CHIPS - 1);
  const left = themes.length - shown.length;
  return { shown, counter: left < 10 ? `+${left}` : '9+' };
}
