import { TreviaTranslator, type UnitKey } from '../base/TreviaTranslator';
import { isIncomputable, toNumber, toText, type Value } from './values';

const DAY = 86_400_000;
export const MONTH = (365 * DAY) / 12;

const count = (size: number) => (value: Value) => Math.floor(toNumber(value) / size);
const round = (factor: number) => (value: Value) => Math.round(toNumber(value) * factor) / factor;
const keep = (value: Value) => value;

const TRANSFORMS = new Map<string | undefined, [(value: Value) => Value, UnitKey?]>([
  ['day', [count(DAY), 'TREVIAFORM_STATIC_TREVIAFORM_FORMULA_JOURS']],
  ['month', [count(MONTH), 'TREVIAFORM_STATIC_TREVIAFORM_FORMULA_MOIS']],
  ['gTokg', [count(1000), 'TREVIAFORM_STATIC_TREVIAFORM_FORMULA_KG']],
  ['percentiles', [keep, 'TREVIAFORM_STATIC_TREVIAFORM_FORMULA_PERCENTILES']],
  ['DS', [keep, 'TREVIAFORM_STATIC_TREVIAFORM_FORMULA_DS']],
  ['round', [round(1)]],
  ['round1Decimale', [round(10)]],
  ['round2Decimales', [round(100)]],
  ['round3Decimales', [round(1000)]],
]);

/** Whether a transform turns a duration into a number of days or months. */
export const countsDays = (transform: string | undefined): boolean => transform === 'day' || transform === 'month';

/** Counts the months between two moments, which are full at the same day and time; or at the end of a shorter month. */
export function countMonths(from: number, to: number): number {
  const [start, end] = [new Date(from), new Date(to)];
  const [year, month] = [end.getUTCFullYear(), end.getUTCMonth()];
  const lastDay = new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
  const fullAt = new Date(from).setUTCFullYear(year, month, Math.min(start.getUTCDate(), lastDay));
  return (year - start.getUTCFullYear()) * 12 + month - start.getUTCMonth() - Number(fullAt > to);
}

export function applyTransform(transform: string | undefined, value: Value): Value {
  const [change, unit] = TRANSFORMS.get(transform) ?? [];
  if (!change) return value;
  const changed = change(value);
  // Without a value, no unit is written.
  return changed === undefined || isIncomputable(changed) ? changed : toText(changed) + TreviaTranslator.t(unit);
}
