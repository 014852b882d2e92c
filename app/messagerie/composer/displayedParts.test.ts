/*
 * Checks that mentions survive typing, completion of a name, storing and reading back. `read` and
 * `write` translate between parts and a short notation with "<Ana>" for a mention, so the tables
 * can state texts before and after as plain strings. The first table covers edits in the field,
 * the second the search for a name at the cursor and its insertion.
 */
import {
  type DisplayedPart,
  generateCommentaireFromDisplayedParts,
  generateDisplayedPartsFromChangedText,
  generateDisplayedPartsFromCommentaire,
  getDisplayedText,
  getMentionFilter,
  getMentions,
  insertTagPsAtCursorPosition,
  TOUS,
} from './displayedParts.rules';

const MENTIONS = [
  { idTechPs: 12, nom: 'Ana' },
  { idTechPs: 123, nom: 'Bob' },
];

/** Makes the parts of a text: "<Ana>" stands for a mention of Ana. */
const read = (text: string): DisplayedPart[] =>
  generateDisplayedPartsFromCommentaire(text.replace('<Ana>', '@tagps_12').replace('<Bob>', '@tagps_123'), MENTIONS);

const write = (parts: DisplayedPart[]): string =>
  parts.map((part) => (part.partType === 'TAGPS' ? `<${part.destinataire.libelle}>` : part.text)).join('');

// Each row holds a name, the text before, what the field reports and the parts expected. For the
// doubled blank, the comparison puts the new blank at 4, right before the mention, which would
// delete it; as the letter at 3 is a blank too, the change moves to 3 and the mention stays.
test.each([
  ['the first letter', '', 'a', 'a'],
  ['a letter behind it', 'Oui <Ana>', 'Oui @Anaa', 'Oui <Ana>a'],
  ['a letter far before it', 'Oui <Ana>', 'Ouii @Ana', 'Ouii <Ana>'],
  ['a long text pasted shortly before it', 'Oui <Ana>', 'Oui et encore oui @Ana', 'Oui et encore oui <Ana>'],
  ['a blank beside the one before it', 'Oui <Ana>', 'Oui  @Ana', 'Oui  <Ana>'],
  ['a letter right before it', 'Oui <Ana>', 'Oui x@Ana', 'Oui x'],
  ['a letter between two', '<Ana><Bob>', '@Anax@Bob', '<Ana>x'],
  ['a letter inside', 'Oui <Ana> non', 'Oui @Axna non', 'Oui x non'],
  ['an "@" right before it', 'Oui <Ana>', 'Oui @@Ana', 'Oui @<Ana>'],
  ['that "@" deleted', 'Oui @<Ana>', 'Oui @Ana', 'Oui <Ana>'],
  ['a step back at its end', 'Oui <Ana> non', 'Oui @An non', 'Oui  non'],
  ['a step back behind it', 'Oui <Ana>a', 'Oui @Ana', 'Oui <Ana>'],
  ['the blank before it deleted', 'Oui <Ana>', 'Oui@Ana', 'Oui<Ana>'],
  ['a piece cut out across two', 'Oui <Ana> et <Bob> non', 'Oui @Aob non', 'Oui  non'],
  ['everything replaced', 'Oui <Ana>', 'Non', 'Non'],
  ['everything deleted', 'Oui <Ana>', '', ''],
])('%s', (_, before, text, after) => {
  const parts = generateDisplayedPartsFromChangedText(text, read(before));
  expect(write(parts)).toBe(after);
  const ends = parts.map(({ position }) => position.end);
  // Each part must start where the one before it ends, and the first at 0. The slice drops the
  // last end, and leaves an empty list when there are no parts.
  expect(parts.map(({ position }) => position.start)).toEqual([0, ...ends].slice(0, parts.length));
  expect(ends.at(-1) ?? 0).toBe(getDisplayedText(parts).length);
});

test('an unchanged text leaves the very same list', () => {
  const parts = read('Oui <Ana>');
  // `toBe` compares the reference: a copy with equal parts would fail.
  expect(generateDisplayedPartsFromChangedText('Oui @Ana', parts)).toBe(parts);
});

/**
 * The accent and the blank are fine in an inserted name; the pattern limits just the letters typed
 * after the "@".
 */
const EVE = { idTechPs: 7, libelle: 'Ève Lune' };

// "|" marks the cursor.
test.each([
  ['@|', '', '<Ève Lune>'],
  ['Bonjour @|', '', 'Bonjour <Ève Lune>'],
  ['Bonjour\n@Ev|e demain', 'Eve', 'Bonjour\n<Ève Lune>e demain'],
  ['@a @b|', 'b', '@a <Ève Lune>'],
  ['<Bob> @e|<Ana>', 'e', '<Bob> <Ève Lune><Ana>'],
  ['eve@|', null, undefined],
  ['@É|', null, undefined],
  ['@eve |', null, undefined],
  ['<Ana>|', null, undefined],
  ['|', null, undefined],
])('%s looks for %s and becomes %s', (text, filter, after) => {
  const plain = getDisplayedText(read(text));
  const parts = read(text.replace('|', ''));
  const cursor = plain.indexOf('|');
  expect(getMentionFilter(parts, cursor)).toBe(filter);
  const inserted = insertTagPsAtCursorPosition(cursor, EVE, parts);
  expect(inserted && write(inserted)).toBe(after);
});

test('a stored text comes back as it was written, longer identifiers first', () => {
  // No mention has the identifier 999, so that token stays plain text and is stored again
  // unchanged.
  const commentaire = 'Oui @tagps_123 et @tagps_12, puis @tagps_12 et @tagps_999.';
  const parts = generateDisplayedPartsFromCommentaire(commentaire, MENTIONS);
  expect(write(parts)).toBe('Oui <Bob> et <Ana>, puis <Ana> et @tagps_999.');
  expect(generateCommentaireFromDisplayedParts(parts)).toBe(commentaire);
  expect(getMentions(parts).map(({ nom }) => nom)).toEqual(['Bob', 'Ana', 'Ana']);

  const everybody = insertTagPsAtCursorPosition(2, TOUS, read('@t')) ?? [];
  expect(getDisplayedText(everybody)).toBe('@tous');
  expect(generateCommentaireFromDisplayedParts(everybody)).toBe('@tagps_everyone');
});
