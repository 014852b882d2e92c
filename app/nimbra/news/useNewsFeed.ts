import { useRef, useState } from 'react';

import { isDefaultNotesFilter } from '@/core/config/featureSwitchboard';
import { isEqualData } from '@/core/keepUnchanged';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import type { ListStatus } from '@/ui/list/ListState';
import { usePatientLoad, usePatientVisit } from '../patient/useOpenPatient';
import type { PatientNews } from '../services/NewsService.types';
import { getFilterTable } from './newsFilters.rules';
import { type NewsMode, toggleNewsFilter } from './newsFiltersSlice';
import { NewsService } from './NewsService';

/** The pages after a first page. They are dropped when that one is loaded again. */
interface NextPages {
  first?: PatientNews[];
  items: PatientNews[];
  status: ListStatus | 'ended';
}

const NO_PAGES: NextPages = { items: [], status: 'ready' };

/** The news of the open patient: the shown kind, the filters and the loaded pages. */
export function useNewsFeed() {
  const dispatch = useCommonDispatch();
  const visit = usePatientVisit();
  const isNoteAdded = useCommonSelector(({ event }) => event.notesRefresh);
  const [isNotebook, setIsNotebook] = useState(isDefaultNotesFilter);
  if (isNoteAdded && !isNotebook) setIsNotebook(true);

  const mode: NewsMode = isNotebook ? 'notebook' : 'feed';
  const selectedIds = useCommonSelector(({ newsFilters }) => newsFilters[mode]);
  const filters = getFilterTable(isNotebook, selectedIds);
  const askPage = async (patientId: number, after: string | null) =>
    (await new NewsService().getNewsForPatient(patientId, after, filters, isNotebook)).data;

  const load = usePatientLoad({
    name: 'getNews',
    ask: (patientId) => askPage(patientId, null),
    subject: `${mode} ${selectedIds.join()}`,
    refreshOn: isNoteAdded ? 'notesRefresh' : 'newsRefresh',
  });

  const first = load.value;
  const [lastPages, setPages] = useState(NO_PAGES);
  const pages = lastPages.first === first ? lastPages : NO_PAGES;
  const items = [...(first ?? []), ...pages.items];
  const askedFor = useRef<PatientNews[]>(undefined);

  const loadMore = async () => {
    const after = items.at(-1)?.ActionDate;
    if (!visit || !after || load.status === 'loading' || pages.status === 'ended' || askedFor.current === first) return;
    askedFor.current = first;
    setPages({ ...pages, first, status: 'loading' });
    const page = await dispatch(plainAction({ name: 'getMoreNews' }, () => askPage(visit.patient.Id, after)));
    if (askedFor.current !== first) return;
    askedFor.current = undefined;
    if (!page.ok) return setPages({ ...pages, first, status: 'failed' });
    // A page may begin with the item whose date was given.
    const next = page.value.filter((item) => !items.some((one) => isEqualData(one, item)));
    setPages({ first, items: [...pages.items, ...next], status: next.length > 0 ? 'ready' : 'ended' });
  };

  return {
    load,
    items: items.filter(({ Id }) => Id),
    nextPage: pages.status,
    loadMore: () => void loadMore(),
    isNotebook,
    setIsNotebook,
    filters,
    toggleFilter: (id: number) => void dispatch(toggleNewsFilter({ mode, id })),
  };
}
