/** Rows one below the other as plain blocks: a browser would measure all of a flexible column for each new row. */
export const contentStyle: object = { display: 'block' };
