const MONTHS = 'janvier fevrier mars avril mai juin juillet aout septembre octobre novembre decembre'.split(' ');

const pad = (value: number | string) => String(value).padStart(2, '0');

function toDay(year: string, month: number | string, day: string): string | undefined {
  const date = new Date(`${year}-${pad(month)}-${pad(day)}T00:00:00Z`);
  // JavaScript turns 31 February into a day of March: such a date is refused.
  const isReal = !Number.isNaN(date.getTime()) && date.getUTCDate() === Number(day);
  return isReal ? date.toISOString().slice(0, 10) : undefined;
}

/**
 * Reads a day as people write or copy it in French, and gives "1980-03-12"; undefined if the text isn't one clear day.
 */
export function readDate(text: string): string | undefined {
  const plain = text.normalize('NFD').replace(/\p{M}/gu, '').trim().toLowerCase();

  const numbers = /^(\d{1,2})([/. -])(\d{1,2})\2([12]\d{3})$/.exec(plain);
  if (numbers) return toDay(numbers[4], numbers[3], numbers[1]);

  const digits = /^(\d{2})(\d{2})([12]\d{3})$/.exec(plain);
  if (digits) return toDay(digits[3], digits[2], digits[1]);

  const iso = /^([12]\d{3})-(\d{2})-(\d{2})$/.exec(plain);
  if (iso) return toDay(iso[1], iso[2], iso[3]);

  const words = /^(?:[a-z]+di |dimanche )?(\d{1,2})(?:er)? ([a-z]+) ([12]\d{3})$/.exec(plain);
  const month = words ? MONTHS.indexOf(words[2]) + 1 : 0;
  return words && month ? toDay(words[3], month, words[1]) : undefined;
}

/** Reads a time of day as people write it in French, and gives "09:30". */
export function readTime(text: string): string | undefined {
  const parts = /^(\d{1,2}) ?(?:[h:] ?(\d{2})?)?$/i.exec(text.trim()) ?? /^(\d{2})(\d{2})$/.exec(text.trim());
  if (!parts) return undefined;
  const [, hours, minutes = '00'] = parts;
  return Number(hours) < 24 && Number(minutes) < 60 ? `${pad(hours)}:${minutes}` : undefined;
}
