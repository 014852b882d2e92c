import { useSyncExternalStore } from 'react';

import { relativeDate } from '@/core/relativeDate';

const BEAT = 30_000;

const readers = new Set<() => void>();
/** What the dates read at this beat of the clock. */
const labels = new Map<string, string>();
let clock: ReturnType<typeof setInterval> | undefined;

function beat(): void {
  labels.clear();
  readers.forEach((read) => read());
}

/** One clock for all rows. */
function subscribe(reader: () => void): () => void {
  if (!clock) {
    labels.clear();
    clock = setInterval(beat, BEAT);
  }
  readers.add(reader);
  return () => {
    readers.delete(reader);
    if (readers.size > 0) return;
    clearInterval(clock);
    clock = undefined;
  };
}

function read(date: string): string {
  const label = labels.get(date) ?? relativeDate(date, 'hour');
  labels.set(date, label);
  return label;
}

/** Follows the time: a row that nothing else draws again must not say "à l’instant" for hours. */
export const useRelativeDate = (date: string | null | undefined): string =>
  useSyncExternalStore(subscribe, () => (date ? read(date) : ''));
