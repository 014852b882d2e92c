/** On a phone FlashList's own cell is used: the screen reader follows the rows as they are seen. */
export const Cell = undefined;
