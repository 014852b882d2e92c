import { type DateInput, formatDate } from '@/core/dates';
import type { Commune, Country, PatientInCreation } from '../../services/CreatePatientService.types';

type Text = string | null | undefined;

export type BirthPlace = Commune | Country;

const inconsistent = (field: string) =>
  `Le champ '${field}' déja renseigné est incohérent avec le NIR. Renseigner manuellement les valeurs.`;

/** Reads sex and birth from a health-insurance number (NIR), and compares them with those in a form. */
export class NIRPrefillHelper {
  readonly sexCodeNIR: string;
  readonly birthYearNIR: string;
  readonly birthMonthNIR: string;
  readonly birthCodeInseeNIR: string;
  readonly birthCodePostalNIR: string;
  readonly isBirthCountryFrance: boolean;
  readonly sexFromCodeNIR: string;
  resultMsg = '';
  hasErrorMsg = false;

  constructor(nir: string) {
    this.sexCodeNIR = nir.slice(0, 1);
    this.birthYearNIR = nir.slice(1, 3);
    this.birthMonthNIR = nir.slice(3, 5);
    this.birthCodeInseeNIR = nir.slice(5, 10);
    this.birthCodePostalNIR = nir.slice(5, 7);
    this.isBirthCountryFrance = this.birthCodePostalNIR !== '99';
    this.sexFromCodeNIR = { 1: 'M', 2: 'F' }[this.sexCodeNIR] ?? '';
  }

  isSexMatching = (sex: Text) => sex === this.sexFromCodeNIR;

  isBirthDateMatching = (date: DateInput) =>
    Boolean(date) && formatDate(date).format('YYMM') === this.birthYearNIR + this.birthMonthNIR;

  isCityMatching = (codeInsee: Text) => codeInsee === this.birthCodeInseeNIR;

  /** Writes a message about the first difference. Empty fields aren't compared. */
  setPrefillResultMessage(birthDate: DateInput, sex: Text, codeInsee: Text, place: BirthPlace): void {
    const field = [
      birthDate && !this.isBirthDateMatching(birthDate) && 'Date de naissance',
      sex && !this.isSexMatching(sex) && 'Sexe',
      this.isBirthCountryFrance && codeInsee && !this.isCityMatching(codeInsee) && 'Commune',
    ].find(Boolean);
    const name = 'Name' in place ? place.Name : place.Libelle;
    this.hasErrorMsg = Boolean(field);
    this.resultMsg = field ? inconsistent(field) : `Sexe : ${this.sexFromCodeNIR} - Commune : ${name}`;
  }

  /** The values to write into the form. A commune in another country than the new one is emptied. */
  getPrefill(place: BirthPlace, currentCountry: Text): PatientInCreation {
    const common = { Sexe: this.sexFromCodeNIR, BirthCodeInsee: place.CodeInsee };
    if ('Name' in place) {
      const commune = { ...common, BirthCity: place.Name, BirthCP: place.CP };
      return currentCountry ? commune : { ...commune, BirthCountry: 'FRANCE' };
    }
    const isSameCountry = place.Libelle.toUpperCase() === currentCountry?.toUpperCase();
    return { ...common, BirthCountry: place.Libelle, ...(!isSameCountry && { BirthCity: '', BirthCP: '' }) };
  }
}
