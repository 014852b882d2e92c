/*
 * Turns a news item into the header, content and icon of its card, and writes its day. An action
 * code gives a noun and two participles, and the item's domain picks the template that puts them
 * into French sentences. Unknown actions and domains still give a readable card built from their
 * own codes.
 */
import { FilterDatePatientSlash, FilterDatePatientSlashShort, formatDate } from '@/core/dates';
import { toPlainText } from '@/ui/html/toPlainText';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { NewsData, PatientNews } from '../services/NewsService.types';

/**
 * The words for each action: the noun and the masculine participle, and the feminine one if it
 * isn't made by adding "e".
 */
const ACTIONS = new Map<string, readonly [noun: string, masculine: string, feminine?: string]>([
  ['CREATE', ['Ajout', 'ajouté']],
  ['UPDATE', ['Mise à jour', 'mis à jour', 'mise à jour']],
  ['REOPEN', ['Réouverture', 'réouvert']],
  ['DELETE', ['Suppression', 'supprimé']],
  ['READ', ['Lecture', 'lu']],
  ['DOWNLOAD', ['Téléchargement', 'téléchargé']],
  ['CLOSE', ['Fermeture', 'fermé']],
  ['DISABLE', ['Annulation', 'annulé']],
  ['REJECTED', ['Réjection', 'rejeté']],
  ['AUTHORIZED', ['Autorisation', 'auorisé']],
  ['MERGE', ['Fusion', 'fusionné']],
  ['DEMERGE', ['Défusion', 'défusionné']],
  ['ACCEPTED', ['Récupération', 'récupéré']],
  ['REFUSED', ['Refus', 'refusé']],
  ['CANCEL', ['Annulation', 'annulé']],
  ['ENABLE', ['Désannulation', 'désannulé']],
]);

/**
 * Gives the words of an action. CREATE has no feminine form in the table, so "ajouté" becomes
 * "ajoutée", while UPDATE must state "mise à jour" because the added letter would fall after
 * "jour". An unknown action fills all three places with its code, which also keeps the "e" from
 * being added to it.
 */
export function traduceKeyWord(action: string) {
  const [header, masculine, feminine = `${masculine}e`] = ACTIONS.get(action) ?? [action, action, action];
  // The participles carry their leading space, so a template writes them straight after a word:
  // "Patient" and " ajouté" give "Patient ajouté".
  return { header, contentMasculine: ` ${masculine}`, contentFeminine: ` ${feminine}` };
}

interface Words {
  noun: string;
  masc: string;
  fem: string;
  /** Gives a field of the item's data, or an empty text when it is missing. */
  say: (field: keyof NewsData) => string;
}

/**
 * The templates are functions because each picks the gender that its noun needs and the fields
 * that it quotes.
 */
type Kind = readonly [icon: GlyphName, write: (words: Words) => [header: string, content: string]];

/**
 * Keyed by the item's domain. Since say gives an empty text for a missing field, a template can
 * use && to drop a whole phrase: without DateDebut an event reads "Evénement ajouté", with no
 * dangling "du". The icon is more than decoration, as the card treats 'folder-open' as a document
 * to open.
 */
const KINDS: Record<string, Kind> = {
  CUSTOM_NOTE: ['sticky-note', ({ noun, fem, say }) => [`${noun} d'une note`, `"${say('Text')}"\nNote${fem}`]],
  CAHIER_LIAISON: [
    'sticky-note',
    ({ noun, say }) => [say('Title') || `${noun} d'une note au cahier de liaison`, `"${toPlainText(say('Text'))}"`],
  ],
  DOCUMENT: ['folder-open', ({ noun, masc, say }) => [`${noun} d'un document`, `Document ${say('FileName')}${masc}`]],
  THEME: ['clipboard', ({ noun, masc, say }) => [`${noun} d'un thème`, `Thème ${say('Label')}${masc}`]],
  STEP: ['newspaper', ({ noun, fem, say }) => [`${noun} d'une étape`, `Etape ${say('Label')}${fem}`]],
  EVENEMENT: [
    'calendar',
    ({ noun, masc, say }) => [
      `${noun} d'un événement`,
      `Evénement${say('DateDebut') && ` du ${say('DateDebut')}`}${masc}`,
    ],
  ],
  HABILITATION: ['key', ({ noun, fem, say }) => [`${noun} d'une habilitation`, `Habilitation de ${say('Name')}${fem}`]],
  PATIENT: ['user', ({ noun, masc }) => [`${noun} du patient`, `Patient${masc}`]],
  CONSENTEMENT: ['file-signature', ({ noun, masc }) => [`${noun} du consentement`, `Document de consentement${masc}`]],
  BRIS_DE_GLACE: ['user-shield', ({ noun, masc }) => [`${noun} du bris de glace`, `Bris de glace${masc}`]],
  AUTO_HABILITATION: ['key', ({ noun, fem }) => [`${noun} d'une auto-habilitation`, `Auto-habilitation ${fem}`]],
  SRIR_PATIENT: ['user', ({ noun, masc }) => [`${noun} du patient depuis l'annuaire`, `Patient${masc}`]],
  IDENTIFIER: ['list', ({ noun, masc }) => [`${noun} de l'identifiant`, `Identifiant${masc}`]],
  DEATH_REPORT: [
    'praying-hands',
    ({ say }) => ['Déclaration du décès du patient', `Décès du patient, le ${say('Date')}${say('Lieu')}, déclaré`],
  ],
  DEATH_REPORT_CANCEL: [
    'undo',
    () => ['Annulation de la déclaration du décès du patient', 'Déclaration du décès du patient annulé'],
  ],
  IDENTITY: ['address-card', ({ noun, fem }) => [`${noun} de l'identité du patient`, `Identité du patient ${fem}`]],
  DISCUSSION: [
    'comments',
    ({ fem, say }) => [
      'Nouvelle discussion centrée patient',
      `Objet de la discussion : ${say('ObjetDiscussion')}\n` +
        `Destinataires principaux de la discussion : ${say('Destinataires')}\nDiscussion patient${fem}`,
    ],
  ],
  HOSPITALIZATION: [
    'h-square',
    ({ noun, fem, say }) => [
      `${noun} de l'hospitalisation`,
      `Hospitalisation${fem}${say('Label') && ` (Etablissement : ${say('Label')})`}`,
    ],
  ],
  PARCOURS_COMPLEXE: ['route', ({ noun, masc }) => [`${noun} du parcours complexe`, `Parcours complexe ${masc}`]],
};

/** The two lines and the icon of a news item's card. */
export function traduceNews({ Domaine, ActionName, CategoryId, Data }: PatientNews) {
  // A missing action becomes an empty code, which leaves the noun empty instead of writing
  // "undefined".
  const { header: noun, contentMasculine: masc, contentFeminine: fem } = traduceKeyWord(ActionName ?? '');
  // A custom note that has a category is worded like one of the notebook: its title becomes the
  // header and its text goes through toPlainText. Without a category it keeps its own template,
  // which quotes the text as it is.
  const name = Domaine === 'CUSTOM_NOTE' && CategoryId ? 'CAHIER_LIAISON' : (Domaine ?? '');
  // Built on each call because it needs the words of this item: an unknown domain X with UPDATE
  // gives "[Mise à jour]" and "X mis à jour".
  const unknown: Kind = ['question', () => [`[${noun}]`, name + masc]];
  // A plain KINDS[name] would also find members that objects inherit, such as constructor, and
  // these can't be taken apart as an icon and a template.
  const [icon, write] = Object.hasOwn(KINDS, name) ? KINDS[name] : unknown;
  // Data may be null and its fields may be numbers; both end as text here, so the templates handle
  // strings only.
  const [header, content] = write({ noun, masc, fem, say: (field) => String(Data?.[field] ?? '') });
  return { header, content, icon };
}

/** The day of a news item. One of another year has its year: it would look like a recent one. */
export const writeDay = (date: string, now = new Date()): string =>
  formatDate(date).isSame(now, 'year') ? FilterDatePatientSlashShort(date) : FilterDatePatientSlash(date);
