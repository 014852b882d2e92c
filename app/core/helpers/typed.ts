type Text = string | null | undefined;

/**
 * A name, a place, a login or an e-mail address as it was meant. Phones write ’ for ' and leave a blank behind a chosen
 * word; copied texts bring accents apart from their letters, other hyphens that look the same, and invisible marks.
 */
export const readName = (text: Text): string =>
  (text ?? '')
    .normalize('NFC')
    .replace(/[‘’ʼ]/g, "'")
    .replace(/[\u2010\u2011]/g, '-')
    .replace(/\p{Cf}/gu, '')
    .replace(/\s+/g, ' ')
    .trim();

/** A number or a one-time code without the blanks and invisible marks that came with a copy. */
export const readNumber = (text: Text): string => (text ?? '').replace(/[\s\p{Cf}]/gu, '');

/** Reads the named texts of a form with `readName`. Those that the stored record holds too are left as they are. */
export function readNames<Form extends object, Name extends keyof Form>(
  form: Form,
  names: readonly Name[],
  stored?: Partial<Record<Name, unknown>> | null,
): Form {
  const typed = names.flatMap((name) => {
    const text = form[name];
    return typeof text === 'string' && text !== stored?.[name] ? [[name, readName(text)]] : [];
  });
  return { ...form, ...Object.fromEntries(typed) };
}

/**
 * Cuts what was just typed or pasted where it makes a text longer than its field allows. What stood there before stays,
 * even if it is longer.
 */
export function fitText(before: string, after: string, limit: number): string {
  const surplus = after.length - Math.max(limit, before.length);
  if (surplus <= 0) return after;
  let rest = 0;
  if (!after.startsWith(before)) {
    while (rest < before.length && before.at(-1 - rest) === after.at(-1 - rest)) rest++;
  }
  const end = after.length - rest;
  // A sign of two halves stays whole or goes.
  return after.slice(0, end - surplus).replace(/[\uD800-\uDBFF]$/, '') + after.slice(end);
}
