import { useRef, useState } from 'react';

import { keepUnchanged } from '@/core/keepUnchanged';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { useVisit } from '@/core/useVisit';
import type { ListStatus } from '../list/ListState';

/** The platform gives a null for what can't be read. Nulls stay in a page: its length tells whether another one follows. */
export type Page<Row> = readonly (Row | null)[];

interface PagesSettings<Row> {
  /** Names the request for a further page in the log. */
  name: string;
  /** The first page. A new one replaces all rows. */
  first: Page<Row> | undefined;
  size: number;
  /** Whether a page that isn't full is the last one. Otherwise the list ends where a page brings nothing new. */
  endsShort?: boolean;
  ask: (page: number) => Promise<Page<Row>>;
  getId: (row: Row) => string;
  /** Whether the platform still lists a row that was changed here. */
  isListed?: (row: Row) => boolean;
}

interface Held<Row> {
  first?: Page<Row>;
  rows: Row[];
  /** How many places of the platform's list have been loaded. */
  reach: number;
  hasMore: boolean;
  /** The state of the request for a further page. */
  status: ListStatus;
}

/** Joins pages. A row that has moved to a later one comes only once, as it was first: it may have been changed here. */
function join<Row>(pages: Page<Row>[], getId: (row: Row) => string): Row[] {
  const known = new Set<string>();
  return pages.flat().filter((row) => row !== null && !known.has(getId(row)) && known.add(getId(row))) as Row[];
}

/** Holds the rows of a list, and loads the pages after the first one when `loadMore` is called. */
export function usePages<Row>(settings: PagesSettings<Row>) {
  const { name, first, size, endsShort = false, ask, getId, isListed = () => true } = settings;
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const continued = useRef<Page<Row>>(undefined);
  const [held, setHeld] = useState<Held<Row>>({ rows: [], reach: 0, hasMore: false, status: 'ready' });

  if (first && first !== held.first) {
    // The list reports its end once for each array: with the old one, an end reached during a refresh would be the last.
    const rows = [...keepUnchanged(held.rows, join([first], getId), getId)];
    setHeld({ first, rows, reach: size, hasMore: first.length >= (endsShort ? size : 1), status: 'ready' });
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
    update(({ rows: former }) => {
      const rows = join([former, answer], getId);
      const hasMore = endsShort ? answer.length >= size : rows.length > former.length;
      return { rows, reach: page * size + left, hasMore, status: 'ready' };
    });
  };

  const changeRows = (change: (row: Row) => Row) => setHeld((now) => ({ ...now, rows: now.rows.map(change) }));

  return { rows: held.rows, hasMore: held.hasMore, status: held.status, loadMore, changeRows };
}
