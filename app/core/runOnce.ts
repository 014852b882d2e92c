import { useSyncExternalStore } from 'react';

const running = new Set<string>();
const readers = new Set<() => void>();

const tell = () => readers.forEach((read) => read());

function subscribe(reader: () => void): () => void {
  readers.add(reader);
  return () => readers.delete(reader);
}

/** Runs a work unless one with the same key is running: pressing twice opens one viewer, or starts one call. */
export async function runOnce(key: string, work: () => Promise<unknown>): Promise<void> {
  if (running.has(key)) return;
  running.add(key);
  tell();
  try {
    await work();
  } finally {
    running.delete(key);
    tell();
  }
}

/** Whether a work with this key is running. */
export const useIsRunning = (key: string): boolean => useSyncExternalStore(subscribe, () => running.has(key));
