/** The clock by which a browser times touches. */
export const readClock = () => new Event('now').timeStamp;
