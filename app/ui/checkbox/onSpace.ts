/** Only browsers need a listener for the space bar. */
export const onSpace = (_press: () => void): object => ({});
