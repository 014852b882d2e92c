import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import type { FabEntry } from '@/ui/fab/DialEntry';
import { FABComponent } from '@/ui/fab/FABComponent';
import type { ListHandle } from '@/ui/list/List';
import { LoadedList } from '@/ui/load/LoadedList';
import { NextPage } from '@/ui/load/NextPage';
import { fill, row } from '@/ui/styles/shared';
import { byIdentity, pickPatients } from '../directory/pickPatients';
import type { Patient } from '../services/PatientService.types';
import type { DashboardRow } from '../services/TaskService.types';
import { AlertLineComponent, TASK_LIST_TEXTS } from './AlertLineComponent';
import { DatesFilter, PatientsFilter } from './DashboardFilters';
import { StatusChips, useShownStatuses } from './StatusChips';
import { type DateRange, getRowId } from './taskLists.rules';
import { useDashboard } from './useDashboard';

const addTask = (patient?: Patient) => NavigationService.push({ name: 'AddTask', params: { patient } });

const CREATIONS: FabEntry[] = [
  {
    text: 'Créer une tâche centrée patient',
    iconName: 'user',
    onPressFunction: () =>
      pickPatients({ by: byIdentity(), multiselect: false, onChosen: ([patient]) => addTask(patient) }),
  },
  { text: 'Créer une tâche', iconName: 'bell', onPressFunction: () => addTask() },
];

/** Lists the tasks of the account acted for, for all its patients. */
export function TaskScreen() {
  const account = useCommonSelector(getAccount);
  return <Dashboard key={account} />;
}

function Dashboard() {
  const statuses = useShownStatuses();
  const [patients, setPatients] = useState<Patient[]>([]);
  const [range, setRange] = useState<DateRange>();
  const list = useRef<ListHandle<DashboardRow>>(null);
  const { load, rows, isShort, more, goOn, retryMore, changeStatus } = useDashboard({ statuses, patients, range });

  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: true }), [statuses, patients, range]);

  return (
    <View style={fill}>
      <StatusChips />
      <View style={styles.filters}>
        <PatientsFilter patients={patients} onChange={setPatients} />
        <DatesFilter range={range} onChange={setRange} />
      </View>
      <LoadedList
        ref={list}
        load={load}
        items={rows}
        getKey={getRowId}
        renderItem={(item) => <Row item={item} changeStatus={changeStatus} />}
        texts={TASK_LIST_TEXTS}
        onEndReached={goOn}
        isShort={isShort}
        footer={
          <View style={styles.footer}>
            <NextPage status={more} onRetry={retryMore} />
          </View>
        }
      />
      <FABComponent buttons={CREATIONS} />
    </View>
  );
}

interface RowProps {
  item: DashboardRow;
  changeStatus: (item: DashboardRow, status: number) => void;
}

const Row = memo(function Row({ item, changeStatus }: RowProps) {
  return (
    <AlertLineComponent
      task={item.Alert}
      receiverId={item.Receiver?.Id}
      onChangeStatus={(_id, status) => changeStatus(item, status)}
    />
  );
});

const styles = StyleSheet.create({
  filters: { ...row, gap: 6, paddingHorizontal: 8, paddingBottom: 8 },
  footer: { height: 140, paddingTop: 8 },
});
