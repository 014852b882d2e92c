import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';

import { WORKLIST_MODE } from '@/annuaire/constants';
import { COLORS } from '@/core/config/colors';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { LineCard } from '@/ui/cards/LineCard';
import { FilteredList } from '@/ui/load/FilteredList';
import { type Load, useLoad } from '@/ui/load/useLoad';
import { commonStyles } from '@/ui/styles/commonStyles';
import { setPatientWorkLists } from '../patient/patientSlice';
import { useOpenPatient, usePatientLoad, usePatientSubmit } from '../patient/useOpenPatient';
import { WorklistService } from '../services/WorklistService';
import type { WorkList } from '../services/WorklistService.types';
import { isListMatch } from './workList.rules';

const service = new WorklistService();

function useMyWorkLists() {
  const account = useCommonSelector(getAccount);
  return useLoad({
    name: 'getMyWorklists',
    ask: async () => (account ? service.getMyWorklists(account) : undefined),
    refreshOn: 'worklistRefresh',
  });
}

// `push` opens a new screen: another list may be open below, and `navigate` would go back to it.
const showPatients = (worklistId: number) =>
  NavigationService.push({ name: 'PatientWorkList', params: { worklistId } });

export function MyWorkLists() {
  const load = useMyWorkLists();
  return <WorkLists load={load} lists={load.value} mode={WORKLIST_MODE.VIEW_PS_WORKLIST} onSelect={showPatients} />;
}

/** The record's tab with the user's work lists that contain the patient. */
export function PatientWorkListsPane() {
  const account = useCommonSelector(getAccount);
  const load = usePatientLoad({
    name: 'getAllByPatientId',
    ask: async (patientId) => (account ? service.getAllByPatientId(patientId, account) : undefined),
    storeWith: setPatientWorkLists,
    refreshOn: 'worklistRefresh',
    // The list shows its failure itself, in its own tab.
    isQuiet: true,
  });
  return (
    <WorkLists load={load} lists={load.value} mode={WORKLIST_MODE.VIEW_PATIENT_WORKLIST} onSelect={showPatients} />
  );
}

/** Lists the user's work lists that don't contain the open patient yet. A touch adds him to one. */
export function WorkListsToJoin() {
  const load = useMyWorkLists();
  const patient = useOpenPatient();
  const { submit } = usePatientSubmit();

  const lists = load.value?.filter(
    ({ Patients }) => !Patients?.some(({ PatientId }) => isSameId(PatientId, patient?.Id)),
  );
  const add = (id: number) =>
    void submit({
      name: 'addPatientToWorkList',
      refreshes: 'worklistRefresh',
      send: () => service.addPatientToWorkList(id, [patient]),
      closes: true,
    });
  return <WorkLists load={load} lists={lists} mode={WORKLIST_MODE.ADD_PATIENT_TO_WORKLIST} onSelect={add} />;
}

interface LineProps {
  workList: WorkList;
  mode: keyof typeof WORKLIST_MODE;
  onSelect: (id: number) => void;
}

function WorkLists({ load, lists = [], ...line }: { load: Load; lists?: WorkList[] } & Omit<LineProps, 'workList'>) {
  useReloadOnReturn(load);
  return (
    <View style={commonStyles.container}>
      <FilteredList
        load={load}
        title="Nom de la liste"
        items={lists}
        isMatch={isListMatch}
        getKey={({ Id }) => String(Id)}
        renderItem={(workList) => <WorkListLineComponent workList={workList} {...line} />}
        texts={{ empty: 'Aucune listes de travail à afficher' }}
      />
    </View>
  );
}

function useReloadOnReturn(load: Load): void {
  const navigation = use(NavigationContext);
  const reload = useEffectEvent(load.reload);
  useEffect(() => {
    // A hidden tab is mounted a moment after its record. If another screen already covers the record at that moment,
    // the next return must reload the list.
    let wasLeft = navigation?.isFocused() === false;
    const stops = [
      navigation?.addListener('blur', () => (wasLeft = true)),
      navigation?.addListener('focus', () => wasLeft && reload()),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [navigation]);
}

function WorkListLineComponent({ workList, mode, onSelect }: LineProps) {
  const title = workList.Title ?? '';
  const select = () => onSelect(workList.Id);
  const edit = () => NavigationService.push({ name: 'WorkListEdit', params: { workList } });
  const button =
    mode === WORKLIST_MODE.ADD_PATIENT_TO_WORKLIST
      ? ({ label: `Ajouter à ${title}`, icon: 'plus', onPress: select } as const)
      : ({ label: `Modifier ${title}`, icon: 'edit', onPress: edit } as const);
  return <LineCard title={title} button={{ ...button, color: COLORS.PRIMARY_COLOR }} onPress={select} />;
}
