import { useEffect, useRef, useState } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { useDelayed } from '@/core/useDelayed';
import type { ListStatus } from '@/ui/list/ListState';
import { setProfessionPropositions, setWherePropositions, setWhoPropositions } from './suggestionActions';

const ASK = { who: setWhoPropositions, where: setWherePropositions, profession: setProfessionPropositions };

export type Field = keyof typeof ASK;

/** How long the focus may be on its way between a field and its suggestions, in milliseconds. */
const LEAVE_DELAY = 200;

/** Holds the suggestion list, which the form's fields share, and the timer that waits for a pause in the typing. */
export function useSuggestions() {
  const dispatch = useCommonDispatch();
  const pause = useCommonSelector(({ search }) => search.settingsRecherche?.queryDebounceTimer ?? 0);
  const [open, setOpen] = useState<{ field: Field; status: ListStatus } | null>(null);
  const { delay, cancel } = useDelayed(pause);
  const typedIn = useRef<Field>(null);
  const [leaving] = useState(() => new Map<Field, ReturnType<typeof setTimeout>>());
  useEffect(() => () => leaving.forEach(clearTimeout), [leaving]);

  const close = (field: Field) => {
    if (typedIn.current === field) cancel();
    void dispatch(ASK[field](null));
    setOpen((current) => (current?.field === field ? null : current));
  };

  const ask = (field: Field, text: string) => {
    if (text.length < 2) return close(field);
    cancel();
    void dispatch(ASK[field](null));
    setOpen((current) => (current?.field === field ? { field, status: 'loading' } : null));
    typedIn.current = field;
    delay(async () => {
      setOpen({ field, status: 'loading' });
      const outcome = await dispatch(ASK[field](text));
      if (outcome.ok && !outcome.value) return;
      setOpen((current) => (current?.field === field ? { field, status: outcome.ok ? 'ready' : 'failed' } : current));
    });
  };

  const closeAll = () => (Object.keys(ASK) as Field[]).forEach(close);

  /** For a field and for its suggestions: `leave` is called once neither of them has the focus. */
  const watchFocus = (field: Field, leave: () => void) => ({
    onFocus: () => clearTimeout(leaving.get(field)),
    onBlur: () => void leaving.set(field, setTimeout(leave, LEAVE_DELAY)),
  });
  return { open, ask, close, closeAll, watchFocus };
}
