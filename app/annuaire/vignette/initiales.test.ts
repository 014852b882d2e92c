/*
 * Checks how initials are taken from the different spellings of a name.
 */
import { getInitialesFromPs } from './initiales.rules';

// 'M.Lune' gives 'M' because a title must be followed by a space to be removed.
test.each([
  [{ Libelle: 'Dr. Anne Marie Martin' }, 'AMM'],
  [{ libelle: 'Dr Zoé Algue' }, 'DZA'],
  [{ libelle: 'Pr. Zoé Algue' }, 'ZA'],
  [{ libelle: 'Mme Léa Roux' }, 'LR'],
  [{ Libelle: 'M.Lune' }, 'M'],
  [{ Prenom: 'léa', NomUsuel: 'roux  noir' }, 'lrn'],
  [{ nom: '𝒜lba' }, '𝒜'],
  [{}, ''],
])('%j is written %s', (ps, initiales) => {
  expect(getInitialesFromPs(ps)).toBe(initiales);
});
