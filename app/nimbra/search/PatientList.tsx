import { memo } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isSameId } from '@/core/ids';
import { useCommonDispatch } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { List } from '@/ui/list/List';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { BORDER_GREY } from '@/ui/styles/shared';
import type { PatientSelection } from '../offline/useOfflineSave';
import { generateNameRNIV } from '../patient/identity.rules';
import { openPatientRecord } from '../patient/patientVisit';
import type { Patient } from '../services/PatientService.types';
import { PatientComponent } from './PatientComponent';
import { getBirthText, getDeathText } from './patientLine.rules';
import type { PatientResults } from './usePatientSearch';

const TEXTS = { failed: 'La recherche des patients a échoué.', empty: " Aucun patient n'a été trouvé " };

const getKey = ({ Id }: Patient) => String(Id);

export function PatientList({ results, selection }: { results: PatientResults; selection?: PatientSelection }) {
  const { first, patients, subject, nextStatus, refresh, loadMorepatients } = results;
  if (first.isOffline) return <OfflineComponent />;

  const renderPatient = (patient: Patient) => (
    <PatientRow
      patient={patient}
      isSelected={selection?.selected.some(({ Id }) => isSameId(Id, patient.Id))}
      onToggle={selection?.toggle}
    />
  );
  const footers = {
    loading: <ActivityIndicator accessibilityLabel="Chargement…" size="large" color={COLORS.PRIMARY_COLOR} />,
    failed: <RetryNotice text="La suite n’a pas pu être chargée." onRetry={loadMorepatients} />,
    ready: null,
  };
  return (
    <List
      // A new key for each search: its list starts at the top.
      key={subject}
      items={patients}
      getKey={getKey}
      renderItem={renderPatient}
      isRecycled
      status={first.status}
      texts={TEXTS}
      onRefresh={refresh}
      onRetry={first.reload}
      onEndReached={loadMorepatients}
      footer={footers[nextStatus]}
      contentContainerStyle={styles.content}
    />
  );
}

interface PatientRowProps {
  patient: Patient;
  /** Both are given only while patients are selected to be saved on the device. */
  isSelected?: boolean;
  onToggle?: (patient: Patient) => void;
}

// Memoised, because the list renders its cells again each time a page is added.
const PatientRow = memo(function PatientRow({ patient, isSelected, onToggle }: PatientRowProps) {
  const dispatch = useCommonDispatch();
  const star = patient.IsConnectedUserFavorite && 'favori';
  const label = [generateNameRNIV(patient), getBirthText(patient), getDeathText(patient), star].filter(Boolean);

  const onPressPatient = () => {
    keyboard.dismiss();
    if (onToggle) onToggle(patient);
    else dispatch(openPatientRecord(patient));
  };

  return (
    <Touchable
      label={label.join(', ')}
      {...(onToggle && { accessibilityRole: 'checkbox', 'aria-checked': isSelected })}
      onPress={onPressPatient}
      style={styles.row}
    >
      <PatientComponent patient={patient} isSelected={isSelected} offlineSave={onToggle !== undefined} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  // Leaves room below the last line, so that it can be scrolled above the floating button.
  content: { paddingBottom: 80 },
  row: {
    justifyContent: 'center',
    minHeight: 70,
    paddingVertical: 8,
    paddingLeft: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: BORDER_GREY,
  },
});
