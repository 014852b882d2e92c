export interface Period {
  start: Date;
  end: Date;
}

/** By the local clock, however long that day is. */
function endOfDay(date: Date): Date {
  const end = new Date(date);
  end.setHours(23, 59);
  return end;
}

export const restOfDay = (start: Date): Period => ({ start, end: endOfDay(start) });

/** A start that passes the end takes it along. */
export const withStart = ({ end }: Period, start: Date): Period => (start > end ? restOfDay(start) : { start, end });

/** The server is told seconds, not less. */
export const isInOrder = ({ start, end }: Period) =>
  Math.floor(start.getTime() / 1000) < Math.floor(end.getTime() / 1000);
