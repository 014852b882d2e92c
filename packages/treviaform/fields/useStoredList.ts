import { useEffect } from 'react';

import { parseJson } from '../base/records';
import { TreviaCommunicator } from '../base/TreviaCommunicator';
import type { FieldProps } from './fieldProps';

const isUnreadable = (value: string | undefined) => Boolean(value) && parseJson(value) === undefined;

/**
 * The records in a field's value. When the field is first shown, its value is rewritten in their form. A text that
 * isn't JSON stays until the user changes the field.
 */
export function useStoredList<Item>({ field, state }: FieldProps, map: (stored: unknown) => Item[]) {
  useEffect(() => {
    const value = field.state.currentValue;
    if (isUnreadable(value)) TreviaCommunicator.logInfo("La valeur initiale n'est pas un format json");
    else field.setValue(JSON.stringify(map(parseJson(value))));
  }, [field, map]);

  const value = state.currentValue;
  return { items: map(parseJson(value)), unreadable: isUnreadable(value) ? value : undefined };
}
