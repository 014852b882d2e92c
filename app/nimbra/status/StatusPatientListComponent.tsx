import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { TitledCard } from '@/ui/cards/TitledCard';
import { Fallback } from '@/ui/frame/Fallback';
import { Glyph } from '@/ui/icons/Glyph';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { setPatientStatus } from '../patient/patientSlice';
import { usePatientLoad } from '../patient/useOpenPatient';
import { PatientStatusService } from '../services/PatientStatusService';
import type { PatientStatus } from '../services/PatientStatusService.types';
import { useRights } from '../user/rights';
import { chooseStatuses, listApplying, writeExpertises } from './status.rules';

async function askStatuses(patientId: number): Promise<PatientStatus[]> {
  const service = new PatientStatusService();
  const [statuses, without] = await Promise.all([
    service.getPatientStatusesForUser(patientId),
    service.getStructuresWithoutPatientStatus(patientId),
  ]);
  return listApplying(statuses.data, without.data);
}

/** The record's card with the status that each structure gives to the patient. */
export function StatusPatientListComponent() {
  const canEdit = useRights().file('CanModifyPatientHabilitation');
  const entries = chooseStatuses(useCommonSelector(({ patient }) => patient.patientStatus));
  const { status, isOffline, value, reload } = usePatientLoad({
    name: 'getPatientStatuses',
    ask: askStatuses,
    storeWith: setPatientStatus,
    refreshOn: 'patientStatusRefresh',
    isQuiet: true,
  });

  const drawEntries = () => {
    if (status === 'loading' && !isOffline) return <ActivityIndicator size="large" color={COLORS.PRIMARY_COLOR} />;
    if (!value) return isOffline && <Text style={styles.empty}>Non disponible hors-connexion.</Text>;
    if (entries.length === 0) return <Text style={styles.empty}>{"Le patient n'a pas de statut renseigné."}</Text>;
    return entries.map((entry, index) => (
      <Fallback key={index} record={entry}>
        <StatusLine entry={entry} canEdit={canEdit} />
      </Fallback>
    ));
  };

  return (
    <TitledCard title="Statut du dossier">
      {status === 'failed' && <RetryNotice text="Le statut n’a pas pu être chargé." onRetry={reload} />}
      {drawEntries()}
    </TitledCard>
  );
}

function StatusLine({ entry, canEdit }: { entry: PatientStatus; canEdit: boolean }) {
  const structure = entry.AffectedUser?.DisplayName ?? '';
  const details = [writeExpertises(entry), entry.StartDate && FilterDatePatientSlash(entry.StartDate)];
  return (
    <View style={styles.line}>
      <View style={fill}>
        <Text style={styles.structure}>{structure}</Text>
        <Text>
          <Text style={styles.type}>{entry.PatientStatusTypeLabel || 'Non renseigné'}</Text>
          {details.map((detail) => (detail ? ` ${detail}` : ''))}
        </Text>
      </View>
      {canEdit && (
        <Touchable
          label={`${entry.Id ? 'Modifier le' : 'Créer un'} statut : ${structure}`}
          onPress={() => NavigationService.navigate({ name: 'PatientStatusDetail', params: { status: entry } })}
          style={styles.button}
        >
          <Glyph name={entry.Id ? 'edit' : 'plus-square'} size={25} color={COLORS.PRIMARY_COLOR} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { paddingVertical: 10, textAlign: 'center', color: TEXT_GREY },
  line: { ...row, alignItems: 'center', paddingVertical: 8, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  structure: { fontSize: 15, color: BLACK },
  type: { fontWeight: 'bold' },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
