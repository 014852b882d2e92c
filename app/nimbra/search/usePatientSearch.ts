import { useRef, useState } from 'react';
import { Dimensions } from 'react-native';

import { isPatientOfflineSave } from '@/core/config/featureSwitchboard';
import { dropNulls } from '@/core/dropNulls';
import { textMatch } from '@/core/helpers/textMatch';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { store } from '@/core/store/storeReference';
import { useVisit } from '@/core/useVisit';
import type { ListStatus } from '@/ui/list/ListState';
import { useLoad } from '@/ui/load/useLoad';
import { DataService } from '../offline/DataService';
import { renewCopies } from '../offline/patientCopies';
import { getPatientName } from '../patient/getPatientName';
import { PatientService } from '../services/PatientService';
import type { Patient } from '../services/PatientService.types';
import type { FilterQuery } from './filters.rules';

/** A search by a typed name or by the criteria of the filter dialog. Without either it gives all patients. */
export interface PatientSearch {
  name?: string;
  filters?: FilterQuery;
}

const calculateLinesOnScreen = () => Math.trunc(Dimensions.get('window').height / 70) + 2;

const LINES_ON_SCREEN = calculateLinesOnScreen();

/** Nulls stay in a page, whose length tells whether another one follows. */
type Page = (Patient | null)[];

const NOBODY: Page = [];

async function askPage(
  { name, filters }: PatientSearch,
  page: number,
  request: 'searchPatients' | 'searchPatientsMobile' = 'searchPatients',
): Promise<Page> {
  const { data } = await new PatientService()[request]({ ...filters, name, page, limit: LINES_ON_SCREEN });
  if (!Array.isArray(data?.Patients)) throw new Error('The search gives no list of patients.');
  const patients = data.Patients.map((patient) => dropNulls(patient));
  void store.dispatch(renewCopies(join([patients])));
  return patients;
}

/**
 * Asks for the page after the given ones, and for the last of them again: if patients have left the list meanwhile, others
 * have moved up to that page. The platform lists the latest changed records first: for each patient who comes again,
 * another one has moved to the top from a page that wasn't loaded yet, and is fetched from there.
 */
async function askNextPage(search: PatientSearch, pages: Page[]): Promise<Page> {
  // `searchPatientsMobile` is faster, but doesn't know the criteria of the filter dialog.
  const ask = (page: number) => askPage(search, page, search.filters ? 'searchPatients' : 'searchPatientsMobile');
  const known = new Set(join(pages).map(({ Id }) => String(Id)));
  const findNew = (page: Page) => join([page]).filter(({ Id }) => !known.has(String(Id)));
  const [next, last] = await Promise.all([ask(pages.length + 1), ask(pages.length)]);
  const repeated = join([next]).length - findNew(next).length;
  const moved = findNew(last);
  for (let page = 1; page < pages.length && moved.length < repeated; page++) {
    moved.push(...findNew(await ask(page)));
  }
  return [...moved, ...next];
}

async function offlineSearch({ name, filters }: PatientSearch): Promise<Patient[]> {
  const { idTechPs } = store.getState().userConnectionInfos;
  const saved = idTechPs ? await new DataService().readPatientsFromAsyncStorage(idTechPs) : [];
  return saved.filter((patient) => textMatch({ name: getPatientName(patient) }, name ?? filters?.lastName, 'name'));
}

/** Joins pages, without nulls and repeated patients. */
function join(pages: Page[]): Patient[] {
  const patients = pages.flat().filter((patient) => patient !== null);
  return [...new Map(patients.map((patient) => [String(patient.Id), patient])).values()];
}

interface Settings {
  isEnabled: boolean;
  /** Whether the filter dialog starts the first search, with the default filter. */
  waitsForFilters: boolean;
}

/** Loads the patients for the list, page by page. */
export function usePatientSearch({ isEnabled, waitsForFilters }: Settings) {
  const [search, setSearch] = useState<PatientSearch>();
  const restarts = useRestarts(() => setSearch({}));
  const readsDevice = useCommonSelector(
    ({ globalStatus }) => !globalStatus.hasInternetConnection && isPatientOfflineSave(),
  );
  const subject = JSON.stringify({ ...search, readsDevice });

  const first = useLoad({
    name: 'getPatients',
    ask: () => (readsDevice ? offlineSearch(search ?? {}) : askPage(search ?? {}, 1)),
    worksOffline: readsDevice,
    subject,
    refreshOn: 'patientRefresh',
    isEnabled: isEnabled && (search !== undefined || !waitsForFilters || readsDevice),
    // The list shows its failure itself. A toast would be out of place, because the list is often behind another tab.
    isQuiet: true,
  });
  const next = useNextPages(first.value, search ?? {});

  const getPatients = (wanted: PatientSearch) => {
    setSearch(wanted);
    first.reload();
  };

  return {
    ...next,
    first,
    subject,
    restarts,
    getPatients,
    refresh: () => getPatients({ name: search?.name }),
    loadMorepatients: () => void (first.status === 'ready' && !readsDevice && next.loadMore()),
  };
}

export type PatientResults = ReturnType<typeof usePatientSearch>;

/**
 * Counts how often the list starts again without criteria: for another account, a change of the network, or a refresh.
 */
function useRestarts(onRestart: () => void): number {
  const setting = useCommonSelector(
    ({ userConnectionInfos, globalStatus }) =>
      `${userConnectionInfos.idTechPsIdentifie} ${globalStatus.hasInternetConnection}`,
  );
  const isAsked = useCommonSelector(({ event }) => event.patientRefresh);
  const [last, setLast] = useState({ setting, isAsked, count: 0 });

  if (last.setting !== setting || last.isAsked !== isAsked) {
    const restarts = last.setting !== setting || isAsked;
    setLast({ setting, isAsked, count: last.count + Number(restarts) });
    if (restarts) onRestart();
  }
  return last.count;
}

/** Loads the pages after the first one. They are dropped when the first page is loaded again. */
function useNextPages(first: Page | undefined, search: PatientSearch) {
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const continued = useRef<Page>(undefined);
  const [loaded, setLoaded] = useState<{ pages: Page[]; status: ListStatus }>();
  const current = loaded?.pages[0] === first ? loaded : undefined;
  const pages = current?.pages ?? [first ?? NOBODY];

  const loadMore = async () => {
    if (pages[pages.length - 1].length < LINES_ON_SCREEN || continued.current === first) return;
    continued.current = first;
    setLoaded({ pages, status: 'loading' });
    const outcome = await dispatch(
      plainAction({ name: 'loadMorepatients' }, () => visit.ask('page', askNextPage(search, pages))),
    );
    if (!outcome.ok) setLoaded({ pages, status: 'failed' });
    else if (outcome.value) setLoaded({ pages: [...pages, outcome.value.value], status: 'ready' });
    if (continued.current === first) continued.current = undefined;
  };

  return { patients: join(pages), nextStatus: current?.status ?? 'ready', loadMore };
}
