const running = new Set<string>();

/** Runs a work unless one with the same key is running: pressing twice opens one viewer, or starts one call. */
export async function runOnce(key: string, work: () => Promise<unknown>): Promise<void> {
  if (running.has(key)) return;
  running.add(key);
  try {
    await work();
  } finally {
    running.delete(key);
  }
}
