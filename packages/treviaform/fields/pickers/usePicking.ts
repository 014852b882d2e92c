import { type Dispatch, type SetStateAction, useState } from 'react';

import type { Source } from '../../base/records';
import type { Var } from '../../model/Var';

/** What a field passes to its search panel. */
export interface Picking {
  isUnique: boolean;
  selection: Source[];
  setSelection: Dispatch<SetStateAction<Source[]>>;
  /** Closes the search and gives these records to the field. */
  triggerClose: (records: Source[]) => void;
}

/** Controls a field's search screen. When it closes, in whatever way, the selected records are added. */
export function usePicking(field: Var, add: (records: Source[]) => void) {
  const [isOpen, setIsOpen] = useState(false);
  const [selection, setSelection] = useState<Source[]>([]);

  const triggerClose = (records: Source[]) => {
    setIsOpen(false);
    setSelection([]);
    if (records.length > 0) add(records);
  };

  const picking: Picking = {
    isUnique: (field.read('@uniquePicker') || '1') === '1',
    selection,
    setSelection,
    triggerClose,
  };
  return { picking, isOpen, open: () => setIsOpen(true), close: () => triggerClose(selection) };
}
