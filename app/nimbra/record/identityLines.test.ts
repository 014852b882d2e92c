import { FilterDatePatientSlash, formatDate } from '@/core/dates';
import type { Patient } from '../services/PatientService.types';
import { getIdentityLines } from './identityLines';

const daysAgo = (days: number) => formatDate().subtract(days, 'day').startOf('day').toISOString();

const textsOf = (fields: Partial<Patient>) =>
  getIdentityLines({ Id: 1, ...fields }).map(({ value, noValue }) => value ?? noValue);

test.each<[Partial<Patient>, string]>([
  [{ BirthDate: null }, 'Aucune date de naissance renseignée'],
  [{ BirthDate: daysAgo(1) }, FilterDatePatientSlash(daysAgo(1))],
  [{ Sex: 'U' }, 'Indéterminé'],
  [{ Sex: null }, 'Aucun genre'],
  [{ Sex: 'F', DeathDate: '2020-03-07', DeathCity: 'Valbrune' }, 'Décédée : 07/03/2020 - Valbrune'],
  [
    { DeathDate: '2020-03-07', DeathCity: 'Valbrune', DeathCountry: 'FRANCE' },
    'Décédé : 07/03/2020 - Valbrune, FRANCE',
  ],
  [{ DeathDeclarationDate: '2020-03-09' }, 'Déclaration de décès : 09/03/2020'],
  [{ IsConsenting: true }, 'Consentement recueilli '],
  [{ IsIDCardValidated: true, IDCardType: 'CNI', IDCardValidationDate: null }, "Carte d'identité"],
])('%j reads "%s"', (fields, text) => {
  expect(textsOf(fields)).toContain(text);
});
