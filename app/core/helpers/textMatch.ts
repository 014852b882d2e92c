import { FOLDED_LETTERS } from './foldedLetters';

let plainLetters: Map<string, string> | undefined;

function readLetters(): Map<string, string> {
  return new Map(Object.entries(FOLDED_LETTERS).flatMap(([plain, folded]) => [...folded].map((one) => [one, plain])));
}

/** Capitals without accents; a blank for every character that is neither letter nor digit. */
function fold(text: string): string {
  const letters = (plainLetters ??= readLetters());
  return text
    .normalize('NFC')
    .replace(/[^\0-~]/g, (letter) => letters.get(letter) ?? letter)
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, ' ');
}

/** Whether each word of the search stands in one of the record's named fields, accents and case ignored. */
export function textMatch(record: object, search: string | null | undefined, fields: string | string[]): boolean {
  const names = typeof fields === 'string' ? [fields] : fields;
  if (!Array.isArray(names)) throw new Error('le paramètre fields doit être une string ou un tableau de string');
  if (!search) return true;

  const values = names
    .map((name) => (record as Record<string, unknown>)[name])
    .filter(Boolean)
    .map((value) => fold(String(value)));
  const words = fold(search).split(' ').filter(Boolean);
  return words.every((word) => values.some((value) => value.includes(word)));
}
