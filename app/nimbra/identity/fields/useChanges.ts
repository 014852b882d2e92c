import { useState } from 'react';

/**
 * Keeps the user's changes apart from the record that they change, so that loading the record again loses none of them.
 */
export function useChanges<Values extends object>(base: Values): [Values, (changes: Partial<Values>) => void] {
  const [changed, setChanged] = useState<Partial<Values>>({});
  return [{ ...base, ...changed }, (changes) => setChanged((earlier) => ({ ...earlier, ...changes }))];
}
