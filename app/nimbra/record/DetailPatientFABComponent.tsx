import { useCommonSelector } from '@/core/store/hooks';
import { FABComponent } from '@/ui/fab/FABComponent';
import { useOpenPatient } from '../patient/useOpenPatient';
import { useRights } from '../user/rights';
import { getRecordActions } from './recordActions';

export function DetailPatientFABComponent() {
  const patient = useOpenPatient();
  const can = useRights();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const canAccessRSP = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.canAccessRSP);

  const actions = patient ? getRecordActions({ patient, can, isOnline, canAccessRSP }) : [];
  return actions.length > 0 ? <FABComponent buttons={actions} /> : null;
}
