import { useEffect } from 'react';

import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { readStoredList, type StoredList } from '../services/storedLists';
import type { FieldProps } from './fieldProps';

/**
 * The records in a field's value. When the field is first shown, its value is rewritten in their form. A value that
 * can't be read whole stays until the user changes the field.
 */
export function useStoredList<Item extends object>(
  { field, state }: FieldProps,
  map: (stored: unknown) => Item[],
): StoredList<Item> {
  useEffect(() => {
    const { unreadable, written } = readStoredList(field.state.currentValue, map);
    if (unreadable) TreviaCommunicator.logInfo("La valeur initiale n'est pas un format json");
    field.setValue(written);
  }, [field, map]);

  return readStoredList(state.currentValue, map);
}
