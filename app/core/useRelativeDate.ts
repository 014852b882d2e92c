import { useSyncExternalStore } from 'react';

import { relativeDate, type SameDayRule } from './relativeDate';

const BEAT = 30_000;

const readers = new Set<() => void>();
let clock: ReturnType<typeof setInterval> | undefined;

/** One clock for all dates; it runs only while one is shown. */
function subscribe(reader: () => void): () => void {
  clock ??= setInterval(() => readers.forEach((read) => read()), BEAT);
  readers.add(reader);
  return () => {
    readers.delete(reader);
    if (readers.size > 0) return;
    clearInterval(clock);
    clock = undefined;
  };
}

/** Follows the time: a row that nothing else draws again must not say "à l’instant" for hours. */
export const useRelativeDate = (date: string | null | undefined, sameDayRule: SameDayRule): string =>
  useSyncExternalStore(subscribe, () => (date ? relativeDate(date, sameDayRule) : ''));
