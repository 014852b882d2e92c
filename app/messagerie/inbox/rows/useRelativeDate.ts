import { useSyncExternalStore } from 'react';

import type { DateInput } from '../../../core/dates';
import { relativeDate, type SameDayRule } from '../../../core/relativeDate';

const readers = new Set<() => void>();
let clock: ReturnType<typeof setInterval> | undefined;

/** One clock for all rows. */
function subscribe(reader: () => void): () => void {
  readers.add(reader);
  clock ??= setInterval(() => readers.forEach((read) => read()), 30_000);
  return () => {
    readers.delete(reader);
    if (readers.size > 0) return;
    clearInterval(clock);
    clock = undefined;
  };
}

/** Follows the time: a row that nothing else draws again must not say "à l’instant" for hours. */
export const useRelativeDate = (date: DateInput, sameDayRule: SameDayRule): string =>
  useSyncExternalStore(subscribe, () => relativeDate(date, sameDayRule));
