/**
 * Only iOS needs this function: Android and browsers read out a new text by themselves, because its view is a live
 * region.
 */
export function announce(_message: string): void {}
