interface Pages {
  /** Indexes of the loaded pages; 0 is the newest. */
  loaded: readonly number[];
  /** 0: all messages came at once. */
  size: number;
  /** The messages of the whole conversation. */
  count: number;
}

/** The next page beyond what is loaded; none where the conversation begins or ends. */
export function getNextPage(direction: 'older' | 'newer', { loaded, size, count }: Pages): number | null {
  if (size === 0 || loaded.length === 0) return null;
  const index = direction === 'older' ? Math.max(...loaded) + 1 : Math.min(...loaded) - 1;
  return index >= 0 && index * size < count ? index : null;
}
