import { type Dispatch, type SetStateAction, useState } from 'react';

import type { Source } from '../../base/records';
import type { Var } from '../../model/Var';

/** What a field hands to the panel that it shows. */
export interface Picking {
  isUnique: boolean;
  selection: Source[];
  setSelection: Dispatch<SetStateAction<Source[]>>;
  /** Closes the search screen and gives the field these records. */
  triggerClose: (records: Source[]) => void;
}

/** The search screen of a field: closing it, in whatever way, adds what was selected. */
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
