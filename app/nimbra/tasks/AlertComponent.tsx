import { StyleSheet, View } from 'react-native';

import { keepUnchanged } from '@/core/keepUnchanged';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { List } from '@/ui/list/List';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { fill } from '@/ui/styles/shared';
import { setPatientAlerts } from '../patient/patientSlice';
import { usePatientLoad } from '../patient/useOpenPatient';
import { TaskService } from '../services/TaskService';
import type { PatientStepAlert } from '../services/TaskService.types';
import { AlertLineComponent, TASK_LIST_TEXTS } from './AlertLineComponent';
import { StatusChips, useShownStatuses } from './StatusChips';
import { changePatientTaskStatus } from './taskActions';
import { getShownTasks } from './taskLists.rules';
import { findReceiver } from './taskStatus.rules';

const getKey = ({ Id }: PatientStepAlert) => String(Id);

/** The record's tab of tasks. Each shows the status that the account acted for has given it. */
export function AlertComponent() {
  const dispatch = useCommonDispatch();
  const account = useCommonSelector(getAccount);
  const tasks = useCommonSelector(({ patient }) => patient.patientAlerts);
  const statuses = useShownStatuses();

  const { status, isOffline, reload } = usePatientLoad({
    name: 'getTasks',
    ask: async (patientId) =>
      (await new TaskService().GetPatientAlertByPatientId(patientId)).map((task): PatientStepAlert => ({
        ...task,
        Status: findReceiver(task, account)?.Status,
      })),
    storeWith: (loaded) => setPatientAlerts(keepUnchanged(tasks, loaded, getKey)),
    refreshOn: 'taskRefresh',
  });
  const changeStatus = (taskId: number, newStatus: number) => dispatch(changePatientTaskStatus(taskId, newStatus));

  if (isOffline && tasks.length === 0) return <OfflineComponent />;
  return (
    <View style={fill}>
      <StatusChips />
      <List
        items={getShownTasks(tasks, statuses)}
        getKey={getKey}
        renderItem={(task) => (
          <AlertLineComponent task={task} onChangeStatus={changeStatus} renderPatientDescription={false} />
        )}
        status={isOffline ? 'ready' : status}
        onRefresh={isOffline ? undefined : reload}
        texts={TASK_LIST_TEXTS}
        contentContainerStyle={styles.clearOfButton}
      />
    </View>
  );
}

const styles = StyleSheet.create({ clearOfButton: { paddingBottom: 90 } });
