/** A phone's screen reader follows the rows as they stand: FlashList's own cell will do. */
export const Cell = undefined;
