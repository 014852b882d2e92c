import { Keyboard, StyleSheet, Text } from 'react-native';

import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import { useCommonSelector } from '@/core/store/hooks';
import { List } from '@/ui/list/List';
import type { ListStatus } from '@/ui/list/ListState';
import { BLACK, PALE_GREY } from '@/ui/styles/shared';
import { filterPatients, sortPatients, type Tri } from './fileActive.rules';
import { FileActiveItem } from './FileActiveItem';

interface PatientListProps {
  tab?: Tri;
  /** The rows. A text is the heading of the patients after it. */
  patientsToDisplay: (PatientFileActive | string)[];
  status: ListStatus;
  emptyText?: string;
  refresh: () => void;
  onSelectPatient: (patient: PatientFileActive) => void;
}

const EMPTY = 'Aucun patient ne correspond aux critères de filtres.';

export function PatientList({
  tab,
  patientsToDisplay,
  status,
  emptyText = EMPTY,
  refresh,
  onSelectPatient,
}: PatientListProps) {
  return (
    <List
      items={patientsToDisplay}
      getKey={(item, index) => (typeof item === 'string' ? item : String(item?.ippr ?? index))}
      getKind={(item) => typeof item}
      renderItem={(item) =>
        typeof item === 'string' ? (
          <Text role="heading" style={styles.heading}>
            {item}
          </Text>
        ) : (
          <FileActiveItem patient={item} tab={tab} onPressItem={onSelectPatient} />
        )
      }
      status={status}
      texts={{ empty: emptyText }}
      onRefresh={refresh}
      onScrollBeginDrag={() => Keyboard.dismiss()}
    />
  );
}

/** The followed patients in the order of the tab, filtered by the typed text. */
export function FollowedPatientList(props: Omit<PatientListProps, 'patientsToDisplay'> & { tab: Tri }) {
  const patients = useCommonSelector(({ patientMs }) => patientMs.patients);
  const derniersDossiersConsultes = useCommonSelector(({ patientMs }) => patientMs.derniersDossiersConsultes);
  const distancesPatients = useCommonSelector(({ patientMs }) => patientMs.distancesPatients);
  const searchText = useCommonSelector(({ patientMs }) => patientMs.searchText);
  const sorted = sortPatients(props.tab, { patients, derniersDossiersConsultes, distancesPatients });

  return <PatientList {...props} patientsToDisplay={filterPatients(sorted, searchText)} />;
}

const styles = StyleSheet.create({
  heading: { padding: 10, fontWeight: 'bold', color: BLACK, backgroundColor: PALE_GREY },
});
