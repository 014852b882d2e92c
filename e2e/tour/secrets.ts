import { PASSWORD } from '../../demo/region/seed/accounts';
import { createSeed } from '../../demo/region/seed/seed';

function listNames(): string[] {
  const { patients, professionnels, confreres } = createSeed();
  return [
    ...patients.flatMap(({ nomUsuel, nomNaissance, prenom, ins }) => [nomUsuel, nomNaissance, prenom, ins]),
    ...[...professionnels, ...confreres].flatMap(({ nom, prenom }) => [nom, prenom]),
  ].filter(Boolean);
}

const IDENTIFYING = [
  new RegExp(`(?<![\\p{L}\\d])(${[...new Set(listNames())].join('|')})(?![\\p{L}\\d])`, 'iu'),
  // An e-mail address, a phone number, a social-security number.
  /[\w.+-]+@[\w-]+\.\w/,
  /(?<!\d)(0|\+33 ?)[1-9]([ .]?\d\d){4}(?!\d)/,
  /(?<!\d)[12]\d{14}(?!\d)/,
  new RegExp(PASSWORD),
  /eyJ[\w-]{20}/,
  /(token|artefact)=\w/i,
];

/** All texts of several words in a value, line by line: messages, answers of forms, labels of patients. */
function textsOf(value: unknown): string[] {
  if (typeof value === 'object' && value !== null) return Object.values(value).flatMap(textsOf);
  if (typeof value !== 'string') return [];
  // Some fields contain another document as text.
  if (/^[[{]/.test(value)) return textsIn(value);
  return value
    .split(/["\\\s]*[\n\r"\\]["\\\s]*/)
    .map((line) => line.trim())
    .filter((line) => line.length > 5 && line.includes(' '));
}

function textsIn(told: string): string[] {
  try {
    return textsOf(JSON.parse(told));
  } catch {
    return [];
  }
}

/** What a text gives away: somebody's name, number or address, a secret, or words that were typed, sent or received. */
export function findLeaks(text: string, told: readonly string[]): string[] {
  const texts = new Set(told.flatMap(textsIn));
  return [
    ...IDENTIFYING.flatMap((pattern) => pattern.exec(text)?.[0] ?? []),
    ...[...texts].filter((words) => text.includes(words)),
  ];
}
