import { type Dispatch, type SetStateAction, useState } from 'react';

import type { Source } from '../../base/records';
import type { Var } from '../../model/Var';

/** What was entered in a search panel. */
export interface Criteria {
  /** The name in the search among local structures. */
  query?: string;
  nom?: string;
  villeOuCP?: string;
  professionId?: string;
  specialiteId?: string;
  includeEstablishment?: boolean;
  includeUnitsAndServices?: boolean;
  categorieETBS?: string;
  categorieUO?: string;
}

/** What a field passes to its search panel. */
export interface Picking {
  isUnique: boolean;
  selection: Source[];
  setSelection: Dispatch<SetStateAction<Source[]>>;
  /** Kept here, because the panel is removed while another screen covers the form. */
  criteria: Criteria;
  change: (changes: Criteria) => void;
  /** Closes the search and gives these records to the field. */
  triggerClose: (records: Source[]) => void;
}

/** Controls a field's search screen. When it closes, in whatever way, the selected records are added. */
export function usePicking(field: Var, add: (records: Source[]) => void) {
  const [isOpen, setIsOpen] = useState(false);
  const [selection, setSelection] = useState<Source[]>([]);
  const [criteria, setCriteria] = useState<Criteria>({});

  const triggerClose = (records: Source[]) => {
    setIsOpen(false);
    setSelection([]);
    setCriteria({});
    if (records.length > 0) add(records);
  };

  const picking: Picking = {
    isUnique: (field.read('@uniquePicker') || '1') === '1',
    selection,
    setSelection,
    criteria,
    change: (changes) => setCriteria((last) => ({ ...last, ...changes })),
    triggerClose,
  };
  return { picking, isOpen, open: () => setIsOpen(true), close: () => triggerClose(selection) };
}
