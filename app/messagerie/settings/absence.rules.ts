export interface Period {
  start: Date;
  end: Date;
}

/** The last moment of a day in local time, also on days of 23 or 25 hours. */
function endOfDay(date: Date): Date {
  const end = new Date(date);
  end.setHours(23, 59);
  return end;
}

export const restOfDay = (start: Date): Period => ({ start, end: endOfDay(start) });

/** Changes the start. An end that would come before it is moved along. */
export const withStart = ({ end }: Period, start: Date): Period => (start > end ? restOfDay(start) : { start, end });

/** Compares whole seconds, because the server gets no more. */
export const isInOrder = ({ start, end }: Period) =>
  Math.floor(start.getTime() / 1000) < Math.floor(end.getTime() / 1000);
