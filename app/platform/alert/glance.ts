/**
 * How long something that opens by itself, such as an alert or a call, is shown before its buttons count, in milliseconds.
 * Until then a touch was meant for what it has just covered.
 */
export const GLANCE = 500;
