/** Milliseconds, to tell how long something has been shown. */
export const readClock = () => Date.now();
