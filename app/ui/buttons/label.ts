/**
 * What a control is called: the texts that it shows, in the order in which they are drawn. Words for its pictures stand
 * before or behind them, never between. What is absent is left out.
 */
export type Label = string | readonly (string | false | null | undefined)[];

/** A phone reads this out in place of the texts, and a voice command finds the control by it. */
export const readLabel = (label: Label): string =>
  typeof label === 'string' ? label : label.filter(Boolean).join(', ');
