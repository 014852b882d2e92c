import { StyleSheet, Text, View } from 'react-native';

import { _isTagStatutPatient } from '../../../core/config/featureSwitchboard';
import { FilterDatePatientSlash } from '../../../core/dates';
import { getIconForSexe, getPatientDisplayName } from '../../../core/helpers/patients';
import { useCommonSelector } from '../../../core/store/hooks';
import { Glyph } from '../../../ui/icons/Glyph';
import { BLACK, row } from '../../../ui/styles/shared';
import { getAge } from './age.rules';
import { BadgeIdentityStatus } from './BadgeIdentityStatus';

/** Whom the conversation is about. */
export function InfosPatient() {
  const patient = useCommonSelector(({ patientMs }) => patientMs.selectedPatient);
  const hasBadge = useCommonSelector(_isTagStatutPatient);
  if (!patient) return null;

  const { sexe, dateNaissance, identityStatus } = patient;
  return (
    <View style={styles.container}>
      <Text style={styles.name}>{getPatientDisplayName(patient)}</Text>
      <View style={styles.line}>
        <Glyph name={getIconForSexe(sexe)} size={18} color="grey" />
        {dateNaissance && (
          <Text style={styles.birth}>
            {FilterDatePatientSlash(dateNaissance)} ({getAge(dateNaissance)})
          </Text>
        )}
        {hasBadge && identityStatus && <BadgeIdentityStatus patientIdentityStatus={identityStatus} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', paddingHorizontal: 8 },
  name: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: BLACK },
  line: { ...row, flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 6 },
  birth: { fontSize: 14, color: '#424242' },
});
