/**
 * The name of a control for screen readers: its visible texts, from first to last. Words for its icons, and
 * the name behind a person's initials, go before or after them. Empty entries are left out.
 */
export type Label = string | readonly (string | false | null | undefined)[];

/** The text that a screen reader speaks instead of the visible texts. Voice control finds the control by it. */
export const readLabel = (label: Label): string =>
  typeof label === 'string' ? label : label.filter(Boolean).join(', ');
