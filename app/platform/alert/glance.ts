/**
 * How long an alert is shown before its buttons count, in milliseconds. Until then a touch was meant for what the alert
 * has just covered.
 */
export const GLANCE = 500;
