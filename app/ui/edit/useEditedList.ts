import { useState } from 'react';

import { isEqualData } from '@/core/keepUnchanged';
import { useUnsavedWork } from '../submit/useUnsavedWork';

/** Holds a screen's copy of a list, which its user gives back or throws away. "Retour" asks only if it has changed. */
export function useEditedList<Entry>(given: readonly Entry[] = []) {
  const [opening] = useState(() => [...given]);
  const [list, setList] = useState(opening);
  const isChanged = !isEqualData(list, opening);
  useUnsavedWork(() => isChanged);
  return { list, setList, isChanged };
}
