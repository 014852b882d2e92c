import { Observable } from './observable';
import { readOwn, readText } from './records';

/** Texts by locale, then by key. In a key, each dot is written as "$^". */
export type Traductions = Record<string, Record<string, string>>;

export type Translate = (key?: string | null) => string;

const DEFAULT_LOCALE = 'fr';

/**
 * The texts of units. A computed value is saved with its unit, so that a key without a text
 * would end up in the answers.
 */
const UNITS = {
  TREVIAFORM_STATIC_TREVIAFORM_FORMULA_JOURS: ' jours',
  TREVIAFORM_STATIC_TREVIAFORM_FORMULA_MOIS: ' mois',
  TREVIAFORM_STATIC_TREVIAFORM_FORMULA_KG: ' kg',
  TREVIAFORM_STATIC_TREVIAFORM_FORMULA_PERCENTILES: ' percentiles',
  TREVIAFORM_STATIC_TREVIAFORM_FORMULA_DS: ' DS',
};

export type UnitKey = keyof typeof UNITS;

function makeTranslate(table: Traductions | undefined, locale: string): Translate {
  const locales = [locale, locale.split('-')[0], DEFAULT_LOCALE];
  return (key) => {
    if (!key) return '';
    const escaped = key.split('.').join('$^');
    const found = locales.map((name) => readText(readOwn(table, name), escaped)).find((text) => text !== undefined);
    return found?.split('$^').join('.') ?? readText(UNITS, key) ?? key;
  };
}

let installed: { table?: Traductions; locale: string } = { locale: DEFAULT_LOCALE };
const translate = new Observable(makeTranslate(undefined, DEFAULT_LOCALE));

/** Shared by the whole app: the engine that set the texts last decides. */
export const TreviaTranslator = {
  translate,
  initTranslator(table?: Traductions, language?: string) {
    const locale = language || installed.locale;
    if (table === installed.table && locale === installed.locale) return;
    installed = { table, locale };
    translate.next(makeTranslate(table, locale));
  },
  t: (key?: string | null) => translate.getValue()(key),
};
