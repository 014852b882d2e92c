import { useRef, useState } from 'react';

import { keepUnchanged } from '@/core/keepUnchanged';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { useVisit } from '@/core/useVisit';
import type { ListStatus } from '../list/ListState';

interface PagesSettings<Row> {
  /** Names the request for a further page in the log. */
  name: string;
  /** The first page. A new one replaces all rows. */
  first: readonly Row[] | undefined;
  size: number;
  ask: (page: number) => Promise<readonly Row[]>;
  getId: (row: Row) => string;
  /** Whether the platform still lists a row that was changed here. */
  isListed?: (row: Row) => boolean;
}

interface Held<Row> {
  first?: readonly Row[];
  rows: Row[];
  /** How many places of the platform's list have been loaded. */
  reach: number;
  /** The furthest page that was loaded. */
  last: number;
  hasMore: boolean;
  /** Whether the last page wasn't full. Some platforms leave out rows of a page: others may follow all the same. */
  isShort: boolean;
  /** The identifiers of the last page, if it brought nothing new. */
  repeated?: string;
  /** The state of the request for a further page. */
  status: ListStatus;
}

/** Joins pages. A row that has moved to a later one comes only once, as it was first: it may have been changed here. */
function join<Row>(pages: (readonly Row[])[], getId: (row: Row) => string): Row[] {
  const known = new Set<string>();
  return pages.flat().filter((row) => !known.has(getId(row)) && known.add(getId(row)));
}

/**
 * Holds the rows of a list, and loads the pages after the first one when `loadMore` is called. The list ends where a page
 * brings nothing new, if it isn't full or comes again.
 */
export function usePages<Row>(settings: PagesSettings<Row>) {
  const { name, first, size, ask, getId, isListed = () => true } = settings;
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const continued = useRef<readonly Row[]>(undefined);
  const [held, setHeld] = useState<Held<Row>>({
    rows: [],
    reach: 0,
    last: 0,
    hasMore: false,
    isShort: true,
    status: 'ready',
  });

  if (first && first !== held.first) {
    // The list reports its end once for each array: with the old one, an end reached during a refresh would be the last.
    const rows = [...keepUnchanged(held.rows, join([first], getId), getId)];
    setHeld({
      first,
      rows,
      reach: size,
      last: 1,
      hasMore: first.length > 0,
      isShort: first.length < size,
      status: 'ready',
    });
  }

  const loadMore = async () => {
    if (!held.hasMore || continued.current === first) return;
    continued.current = first;
    const update = (change: (now: Held<Row>) => Partial<Held<Row>>) =>
      setHeld((now) => (now.first === first ? { ...now, ...change(now) } : now));
    // Where rows have left the platform's list, those behind them have moved up: the next page begins earlier.
    const left = held.rows.filter((row) => !isListed(row)).length;
    const page = Math.floor((held.reach - left) / size) + 1;

    update(() => ({ status: 'loading' }));
    const outcome = await dispatch(plainAction({ name }, () => visit.ask('page', ask(page))));
    if (continued.current === first) continued.current = undefined;
    const answer = outcome.ok ? outcome.value?.value : undefined;
    if (!outcome.ok) update(() => ({ status: 'failed' }));
    if (!answer) return;
    update(({ rows: former, last, repeated }) => {
      const rows = join([former, answer], getId);
      const isShort = answer.length < size;
      const ids = answer.map(getId).join();
      const isNew = rows.length > former.length;
      // Known rows may fill a whole page, because others have moved before them; but some platforms give their last page
      // again for each later one. And where a row that was changed here still has its place, an earlier page has come again.
      const hasMore = isNew || page <= last || (!isShort && ids !== repeated);
      return {
        rows,
        reach: page * size + left,
        last: Math.max(page, last),
        hasMore,
        isShort,
        repeated: isNew ? undefined : ids,
        status: 'ready',
      };
    });
  };

  const changeRows = (change: (row: Row) => Row) => setHeld((now) => ({ ...now, rows: now.rows.map(change) }));

  const { rows, hasMore, isShort, status } = held;
  return { rows, hasMore, isShort, status, loadMore, changeRows };
}
