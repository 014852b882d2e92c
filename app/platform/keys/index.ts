/** Only browsers need a listener for keys. */
export const onKey = (_key: ' ' | 'Enter', _press: (event: never) => void): object => ({});
