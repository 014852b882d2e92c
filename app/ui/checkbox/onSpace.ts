/** Phones have no key to add. */
export const onSpace = (_press: () => void): object => ({});
