import { useEffect, useEffectEvent, useState } from 'react';

import { keepUnchanged } from '@/core/keepUnchanged';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { useVisit } from '@/core/useVisit';
import type { ListStatus } from '@/ui/list/ListState';
import { useLoad } from '@/ui/load/useLoad';
import { TaskService } from '../services/TaskService';
import type { DashboardRow } from '../services/TaskService.types';
import { changeTaskStatus } from './taskActions';
import { fusionTablesToElement, getRowId, getShownRows, hasStatusAmong, type TaskFilters } from './taskLists.rules';
import { withStatus } from './taskStatus.rules';

const PAGE_SIZE = 25;

interface Page {
  rows: DashboardRow[];
  /** The length of the platform's whole list. */
  count: number;
  hasMore: boolean;
}

interface Held extends Page {
  /** The first page, which the later ones continue. */
  first?: Page;
  /** How many rows of the platform's list have been loaded. Both numbers include rows that no longer match the filter. */
  reach: number;
  /** The state of the request for a further page. */
  more: ListStatus;
}

async function getPage({ statuses, patients, range }: TaskFilters, page: number): Promise<Page> {
  const patientIds = patients.map(({ Id }) => Id);
  const [begin, end] = [range?.dateBegin ?? '', range?.dateEnd ?? ''];
  const answer = await new TaskService().GetTasksForDashboard('', statuses, patientIds, begin, end, page, PAGE_SIZE);
  const rows = (answer?.Alerts ?? []).flatMap((row) =>
    row?.Alert ? { ...row, Alert: { ...row.Alert, Status: row.Status } } : [],
  );
  const count = answer?.Count ?? Infinity;
  return { rows, count, hasMore: rows.length > 0 && page * PAGE_SIZE < count };
}

/**
 * Gives a further page. If the list isn't as long as expected, tasks have come or gone elsewhere, and others have moved
 * between the pages: the earlier ones are loaded again with it.
 */
async function getFurtherPage(filters: TaskFilters, page: number, expected: number): Promise<Page> {
  const answer = await getPage(filters, page);
  if (answer.count === expected) return answer;
  const earlier = await Promise.all(Array.from({ length: page - 1 }, (_, index) => getPage(filters, index + 1)));
  return { ...answer, rows: [...earlier, answer].flatMap(({ rows }) => rows) };
}

/** Loads the tasks of the account acted for, page by page. A new first page replaces all earlier ones. */
export function useDashboard(filters: TaskFilters) {
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const { statuses, patients, range } = filters;
  const [held, setHeld] = useState<Held>({ rows: [], count: 0, hasMore: false, reach: 0, more: 'ready' });
  const load = useLoad({
    name: 'getTasks',
    ask: () => getPage(filters, 1),
    subject: JSON.stringify([statuses, patients.map(({ Id }) => Id), range]),
    refreshOn: 'taskRefresh',
  });

  const first = load.value;
  if (first && first !== held.first) {
    // The list reports its end once for each array: with the old one, an end reached during a refresh would be the last.
    const rows = [...keepUnchanged(held.rows, first.rows, getRowId)];
    setHeld({ ...first, first, rows, reach: PAGE_SIZE, more: 'ready' });
  }
  const rows = getShownRows(held.rows, filters);
  const canGoOn = load.status === 'ready' && held.hasMore && statuses.length > 0;

  const loadMore = async () => {
    // A task whose new status is filtered out has left the platform's list, and the tasks behind it have moved up: the
    // next page begins earlier.
    const left = held.rows.filter((row) => !hasStatusAmong(statuses, row));
    const page = Math.floor(Math.max(0, held.reach - left.length) / PAGE_SIZE) + 1;
    const update = (change: (now: Held) => Partial<Held>) =>
      setHeld((now) => (now.first === first ? { ...now, ...change(now) } : now));

    update(() => ({ more: 'loading' }));
    const outcome = await dispatch(
      plainAction({ name: 'getMoreTasks' }, () =>
        visit.ask('page', getFurtherPage(filters, page, held.count - left.length)),
      ),
    );
    if (!outcome.ok) return update(() => ({ more: 'failed' }));
    const answer = outcome.value?.value;
    if (!answer) return;
    update((now) => ({
      rows: fusionTablesToElement(now.rows, answer.rows, getRowId),
      count: answer.count + left.length,
      hasMore: answer.hasMore,
      reach: page * PAGE_SIZE + left.length,
      more: 'ready',
    }));
  };
  const goOn = () => {
    if (canGoOn && held.more === 'ready') void loadMore();
  };

  // An empty list never reports its end: the next page is loaded here.
  const isStarved = canGoOn && held.more === 'ready' && rows.length === 0;
  const feed = useEffectEvent(goOn);
  useEffect(() => {
    if (isStarved) feed();
  }, [isStarved]);

  const changeStatus = (row: DashboardRow, status: number) => {
    const receiverId = row.Receiver?.Id;
    const show = (Status: DashboardRow['Status']) =>
      setHeld((now) => ({
        ...now,
        rows: now.rows.map((one) =>
          one.Alert.Id === row.Alert.Id && one.Receiver?.Id === receiverId && one.Status !== Status
            ? { ...one, Status, Alert: withStatus(one.Alert, receiverId, Status) }
            : one,
        ),
      }));
    void dispatch(changeTaskStatus({ task: row.Alert, receiverId, patientId: row.PatientId, status, show }));
  };

  return { load, rows, more: canGoOn ? held.more : 'ready', goOn, retryMore: () => void loadMore(), changeStatus };
}
