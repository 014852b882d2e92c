/** On a phone the system's screen reader finds its place again by itself. */
export const useKeptFocus = (_isReachable: boolean) => ({});
