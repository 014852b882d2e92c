const running = new Set<string>();

/** Does a work unless one with the same key is under way: two presses open one viewer, or start one call. */
export async function runOnce(key: string, work: () => Promise<unknown>): Promise<void> {
  if (running.has(key)) return;
  running.add(key);
  try {
    await work();
  } finally {
    running.delete(key);
  }
}
