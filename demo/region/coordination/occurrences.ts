/** The region counts its days in Paris time, from 1 January 1970. */
const DAY = 24 * 3600 * 1000;

const PARIS = new Intl.DateTimeFormat('sv-SE', { timeZone: 'Europe/Paris', dateStyle: 'short', timeStyle: 'medium' });

/** The time that clocks in Paris show at a moment, counted as if it were UTC. */
export const toClock = (instant: number): number => Date.parse(`${PARIS.format(instant).replace(' ', 'T')}Z`);

export function fromClock(clock: number): number {
  const guess = 2 * clock - toClock(clock);
  return guess + clock - toClock(guess);
}

export const dayOf = (instant: number): number => Math.floor(toClock(instant) / DAY);

/** The moment so many days later at which clocks in Paris show the same time. */
export const addDays = (instant: number, days: number): number => fromClock(toClock(instant) + days * DAY);

export const atHour = (day: number, hour: number): number => fromClock((day + hour / 24) * DAY);

const WEEK = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];
const LONGEST = 200 * 366;

function describeDay(day: number) {
  const date = new Date(day * DAY);
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()];
  return {
    day,
    weekDay: WEEK[(day + 3) % 7],
    week: Math.floor((day + 3) / 7),
    month: year * 12 + month,
    number: date.getUTCDate(),
    last: new Date(Date.UTC(year, month + 1, 0)).getUTCDate(),
  };
}

/** Reads a day of a rule, which the phone writes as midnight in its own time zone. */
function readDay(text: unknown): number {
  const instant = Date.parse(String(text));
  return Number.isNaN(instant) ? NaN : dayOf(instant + DAY / 2);
}

/** The days of a series, including the last one. In a month that is too short, the event is on its last day. */
export function listOccurrences(rule: Record<string, unknown>): number[] {
  const [begin, end] = [readDay(rule.DateDebut), readDay(rule.DateFin)];
  if (!(end >= begin && end - begin < LONGEST)) return [];
  const first = describeDay(begin);
  const isTurn = (distance: number) => Number(rule.CycleNumber) > 0 && distance % Number(rule.CycleNumber) === 0;

  const tests: ((one: typeof first) => boolean)[] = [
    ({ day }) => isTurn(day - begin),
    ({ weekDay }) => WEEK.indexOf(weekDay) < 5,
    ({ week, weekDay }) => isTurn(week - first.week) && String(rule.DayWeekDays).split('|').includes(weekDay),
    ({ month, number, weekDay }) =>
      isTurn(month - first.month) &&
      weekDay === rule.MonthWeekDay &&
      Math.ceil(number / 7) === Number(rule.MonthWeekNumber),
    ({ month, number, last }) => isTurn(month - first.month) && number === Math.min(Number(rule.MonthDayNumber), last),
  ];
  const test = tests[Number(rule.Type)];
  return Array.from({ length: end - begin + 1 }, (_, index) => begin + index).filter((day) => test?.(describeDay(day)));
}
