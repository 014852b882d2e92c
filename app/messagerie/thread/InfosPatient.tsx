import { StyleSheet, Text, View } from 'react-native';

import { _isAccessPatientFolder, _isTagStatutPatient, isNimbra } from '@/core/config/featureSwitchboard';
import { FilterDatePatientSlash } from '@/core/dates';
import { getPatientDisplayName, nameSexe } from '@/core/helpers/patients';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { IconSexe } from '@/ui/icons/IconSexe';
import { BLACK, middle, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { showPatientRecord } from '../conversation/patientFileActions';
import { conversationPatientSelector } from '../conversation/threadSelectors';
import { getAge } from './age.rules';
import { BadgeIdentityStatus, describeIdentityStatus } from '@/annuaire/patients/BadgeIdentityStatus';

/** Names the patient of the conversation. Where the edition has a patient area, a press opens his record. */
export function InfosPatient() {
  const dispatch = useCommonDispatch();
  const patient = useCommonSelector(conversationPatientSelector);
  const hasBadge = useCommonSelector(_isTagStatutPatient);
  const hasAccess = useCommonSelector(_isAccessPatientFolder);
  if (!patient) return null;

  const { ippr, libelle, sexe, dateNaissance, identityStatus } = patient;
  const name = getPatientDisplayName(patient)?.trim() || libelle;
  const birth = dateNaissance ? `${FilterDatePatientSlash(dateNaissance)} (${getAge(dateNaissance)})` : '';
  const status = hasBadge && identityStatus && describeIdentityStatus(identityStatus).label;
  const lines = (
    <>
      <Text style={styles.name}>{name}</Text>
      <View style={styles.line}>
        <IconSexe code={sexe} size={18} color="grey" />
        {birth !== '' && <Text style={styles.birth}>{birth}</Text>}
        {!!status && <BadgeIdentityStatus patientIdentityStatus={identityStatus} />}
      </View>
    </>
  );
  if (!isNimbra || !hasAccess) return <View style={styles.container}>{lines}</View>;
  return (
    <Touchable
      label={['Ouvrir le dossier', name, birth, status, nameSexe(sexe)]}
      onPress={() => dispatch(showPatientRecord(ippr, 'Conversation'))}
      style={styles.container}
    >
      {lines}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  container: { ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 8 },
  name: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: BLACK },
  line: { ...row, flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 6 },
  birth: { fontSize: 14, color: '#424242' },
});
