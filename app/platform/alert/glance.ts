import { readClock } from './readClock';

/** How long something that opens by itself, such as an alert, is shown before a touch counts, in milliseconds. */
const GLANCE = 500;

/** Begins when something opens, and gives whether a touch comes so early that it was meant for what is now covered. */
export function startGlance(): (time?: number) => boolean {
  const shownAt = readClock();
  return (time = readClock()) => time - shownAt < GLANCE;
}
