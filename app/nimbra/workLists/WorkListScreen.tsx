import { WORKLIST_MODE } from '@/annuaire/constants';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { useOpenPatient } from '../patient/useOpenPatient';
import { MyWorkLists, WorkListsToJoin } from './WorkLists';

export function WorkListScreen(props: ScreenProps<'WorkList'>) {
  const isAdding = props.route.params?.mode === WORKLIST_MODE.ADD_PATIENT_TO_WORKLIST;
  const openPatient = useOpenPatient();
  // A new list gets a patient only when it is asked for from his record.
  const patient = (isAdding && openPatient) || undefined;

  useHeaderActions(props, {
    navigateToWorklistEdit: () => NavigationService.push({ name: 'WorkListEdit', params: { patient } }),
  });
  return isAdding ? <WorkListsToJoin /> : <MyWorkLists />;
}
