import { useState } from 'react';

/** A form as what the user changed, laid over a record: a reloaded record never takes away what he typed. */
export function useChanges<Values extends object>(base: Values): [Values, (changes: Partial<Values>) => void] {
  const [changed, setChanged] = useState<Partial<Values>>({});
  return [{ ...base, ...changed }, (changes) => setChanged((earlier) => ({ ...earlier, ...changes }))];
}
