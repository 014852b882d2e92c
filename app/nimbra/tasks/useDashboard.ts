import { useEffect, useEffectEvent } from 'react';

import { useCommonDispatch } from '@/core/store/hooks';
import { useLoad } from '@/ui/load/useLoad';
import { usePages } from '@/ui/load/usePages';
import { TaskService } from '../services/TaskService';
import type { DashboardRow } from '../services/TaskService.types';
import { changeTaskStatus } from './taskActions';
import { getRowId, getShownRows, hasStatusAmong, type TaskFilters } from './taskLists.rules';
import { withStatus } from './taskStatus.rules';

const PAGE_SIZE = 25;

async function getPage({ statuses, patients, range }: TaskFilters, page: number): Promise<DashboardRow[]> {
  const patientIds = patients.map(({ Id }) => Id);
  const [begin, end] = [range?.dateBegin ?? '', range?.dateEnd ?? ''];
  const answer = await new TaskService().GetTasksForDashboard('', statuses, patientIds, begin, end, page, PAGE_SIZE);
  return (answer?.Alerts ?? []).flatMap((row) =>
    row.Alert ? { ...row, Alert: { ...row.Alert, Status: row.Status } } : [],
  );
}

/** Loads the tasks of the account acted for, page by page. A new first page replaces all earlier ones. */
export function useDashboard(filters: TaskFilters) {
  const dispatch = useCommonDispatch();
  const { statuses, patients, range } = filters;
  const load = useLoad({
    name: 'getTasks',
    ask: () => getPage(filters, 1),
    subject: JSON.stringify([statuses, patients.map(({ Id }) => Id), range]),
    refreshOn: 'taskRefresh',
  });

  const { changeRows, hasMore, isShort, loadMore, ...held } = usePages({
    name: 'getMoreTasks',
    first: load.value,
    size: PAGE_SIZE,
    ask: (page) => getPage(filters, page),
    getId: getRowId,
    isListed: (row) => hasStatusAmong(statuses, row),
  });
  const rows = getShownRows(held.rows, filters);
  const canGoOn = load.status === 'ready' && hasMore && statuses.length > 0;
  const goOn = () => {
    if (canGoOn && held.status === 'ready') void loadMore();
  };

  // An empty list never reports its end: the next page is loaded here.
  const isStarved = canGoOn && held.status === 'ready' && rows.length === 0;
  const feed = useEffectEvent(goOn);
  useEffect(() => {
    if (isStarved) feed();
  }, [isStarved]);

  const changeStatus = (row: DashboardRow, status: number) => {
    const receiverId = row.Receiver?.Id;
    const show = (Status: DashboardRow['Status']) =>
      changeRows((one) =>
        one.Alert.Id === row.Alert.Id && one.Receiver?.Id === receiverId && one.Status !== Status
          ? { ...one, Status, Alert: withStatus(one.Alert, receiverId, Status) }
          : one,
      );
    void dispatch(changeTaskStatus({ task: row.Alert, receiverId, patientId: row.PatientId, status, show }));
  };

  return {
    load,
    rows,
    isShort,
    more: canGoOn ? held.status : 'ready',
    goOn,
    retryMore: () => void loadMore(),
    changeStatus,
  };
}
