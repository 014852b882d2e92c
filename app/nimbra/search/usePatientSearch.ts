import { useState } from 'react';
import { Dimensions } from 'react-native';

import { readList } from '@/core/answers';
import { isPatientOfflineSave } from '@/core/config/featureSwitchboard';
import { textMatch } from '@/core/helpers/textMatch';
import { useCommonSelector } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import { useLoad } from '@/ui/load/useLoad';
import { usePages } from '@/ui/load/usePages';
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

const NOBODY: Patient[] = [];

const getId = ({ Id }: Patient) => String(Id);

async function askPage(
  { name, filters }: PatientSearch,
  page: number,
  request: 'searchPatients' | 'searchPatientsMobile' = 'searchPatients',
): Promise<Patient[]> {
  const { data } = await new PatientService()[request]({ ...filters, name, page, limit: LINES_ON_SCREEN });
  const patients = readList(data?.Patients);
  void store.dispatch(renewCopies(patients));
  return patients;
}

async function offlineSearch({ name, filters }: PatientSearch): Promise<Patient[]> {
  const { idTechPs } = store.getState().userConnectionInfos;
  const saved = idTechPs ? await new DataService().readPatientsFromAsyncStorage(idTechPs) : [];
  return saved.filter((patient) => textMatch({ name: getPatientName(patient) }, name ?? filters?.lastName, 'name'));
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
  const pages = usePages({
    name: 'loadMorepatients',
    first: first.value ?? NOBODY,
    size: LINES_ON_SCREEN,
    // `searchPatientsMobile` is faster, but doesn't know the criteria of the filter dialog.
    ask: (page) => askPage(search ?? {}, page, search?.filters ? 'searchPatients' : 'searchPatientsMobile'),
    getId,
  });

  const getPatients = (wanted: PatientSearch) => {
    setSearch(wanted);
    first.reload();
  };

  return {
    first,
    patients: pages.rows,
    isShort: pages.isShort,
    nextStatus: pages.status,
    subject,
    restarts,
    getPatients,
    refresh: () => getPatients({ name: search?.name }),
    loadMorepatients: () => void (first.status === 'ready' && !readsDevice && pages.loadMore()),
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
