interface Pages {
  /** The loaded pages; 0 is the newest. */
  loaded: readonly number[];
  /** The number of messages per page; 0 when all came at once. */
  size: number;
  /** The number of messages in the whole conversation. */
  count: number;
}

/** The next page in that direction; null at the beginning or the end of the conversation. */
export function getNextPage(direction: 'older' | 'newer', { loaded, size, count }: Pages): number | null {
  if (size === 0 || loaded.length === 0) return null;
  const index = direction === 'older' ? Math.max(...loaded) + 1 : Math.min(...loaded) - 1;
  return index >= 0 && index * size < count ? index : null;
}
