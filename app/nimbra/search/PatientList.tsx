import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { isDisplayStatutPatient, isDisplayThemesInResearch } from '@/core/config/featureSwitchboard';
import { nameSexe } from '@/core/helpers/patients';
import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { List } from '@/ui/list/List';
import { NextPage } from '@/ui/load/NextPage';
import { BORDER_GREY } from '@/ui/styles/shared';
import type { PatientSelection } from '../offline/useOfflineSave';
import { getIdentityStatusLabel } from '../patient/BadgeIdentityStatusPatient';
import { generateNameRNIV } from '../patient/identity.rules';
import { openPatientRecord } from '../patient/patientVisit';
import type { Patient } from '../services/PatientService.types';
import { PatientComponent } from './PatientComponent';
import { getBirthText, getDeathText, splitThemes } from './patientLine.rules';
import type { PatientResults } from './usePatientSearch';

const TEXTS = { failed: 'La recherche des patients n’a pas pu aboutir.', empty: " Aucun patient n'a été trouvé " };

const getKey = ({ Id }: Patient) => String(Id);

export function PatientList({ results, selection }: { results: PatientResults; selection?: PatientSelection }) {
  const { first, patients, subject, nextStatus, isShort, refresh, loadMorepatients } = results;
  if (first.isOffline) return <OfflineComponent />;

  const renderPatient = (patient: Patient) => (
    <PatientRow
      patient={patient}
      isSelected={selection?.selected.some(({ Id }) => isSameId(Id, patient.Id))}
      onToggle={selection?.toggle}
    />
  );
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
      isShort={isShort}
      footer={<NextPage status={nextStatus} onRetry={loadMorepatients} />}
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
  const hasThemes = useCommonSelector(isDisplayThemesInResearch) && !isSelected;
  const hasStatus = useCommonSelector(isDisplayStatutPatient);

  const onPressPatient = () => {
    keyboard.dismiss();
    if (onToggle) onToggle(patient);
    else dispatch(openPatientRecord(patient));
  };

  return (
    <Touchable
      label={[
        hasThemes && splitThemes(patient.ActiveMedicalThemes ?? []).counter,
        generateNameRNIV(patient),
        hasStatus && getIdentityStatusLabel(patient.IdentityStatus),
        getBirthText(patient),
        getDeathText(patient),
        nameSexe(patient.Sex),
        patient.IsConnectedUserFavorite && 'favori',
      ]}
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
