import { useSyncExternalStore } from 'react';

import { relativeDate, type SameDayRule } from './relativeDate';

const BEAT = 30_000;

const readers = new Set<() => void>();
let clock: ReturnType<typeof setInterval> | undefined;

/** One clock updates all relative dates; it runs only while one is shown. */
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

/** A relative date that updates itself: otherwise a row could say "à l’instant" for hours. */
export const useRelativeDate = (date: string | null | undefined, sameDayRule: SameDayRule): string =>
  useSyncExternalStore(subscribe, () => (date ? relativeDate(date, sameDayRule) : ''));
