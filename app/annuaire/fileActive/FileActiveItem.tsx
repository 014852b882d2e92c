import { StyleSheet, Text, View } from 'react-native';

import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import { COLORS } from '@/core/config/colors';
import { _isChangePatientHabilitationAvailable, _isTagStatutPatient } from '@/core/config/featureSwitchboard';
import { getPatientBirthInfos, getPatientDisplayName, nameSexe } from '@/core/helpers/patients';
import { useCommonSelector } from '@/core/store/hooks';
import { useRelativeDate } from '@/core/useRelativeDate';
import { Touchable } from '@/ui/buttons/Touchable';
import { DateFromNow } from '@/ui/dates/DateFromNow';
import { IconSexe } from '@/ui/icons/IconSexe';
import { Picture } from '@/ui/icons/Picture';
import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { usePatientFollow } from '../lists/usePatientFollow';
import { BadgeIdentityStatus, describeIdentityStatus } from '../patients/BadgeIdentityStatus';
import { formatDistance, type Tri } from './fileActive.rules';

interface FileActiveItemProps {
  patient: PatientFileActive;
  /** The tab, which decides what is shown beside the birth: the last activity, the distance or nothing. */
  tab?: Tri;
  onPressItem: (patient: PatientFileActive) => void;
}

const DEACTIVATED = '#a8a8a8';

export function FileActiveItem({ patient, tab, onPressItem }: FileActiveItemProps) {
  const { ippr, identityStatus, supprime, dateDerniereActivite, habilitationDossier } = patient;
  const distance = useCommonSelector(({ patientMs }) =>
    tab === 'distance' ? patientMs.distancesPatients[ippr] : null,
  );
  const hasBadge = useCommonSelector(_isTagStatutPatient) && Boolean(identityStatus);
  const areSuivisKnown = useCommonSelector(({ professionnels }) => professionnels.listeActeurPatient !== undefined);
  const isOffered = useCommonSelector(_isChangePatientHabilitationAvailable) && areSuivisKnown;

  const canFollow =
    isOffered && Boolean(ippr) && !supprime && habilitationDossier?.StatutHabilitationDossier !== 'Proscrit';
  const lastActivity = useRelativeDate(dateDerniereActivite, 'hour');
  const hasDate = (tab === 'dateDerniereActivite' || tab === 'nomUsuel') && Boolean(dateDerniereActivite);
  const metres = formatDistance(distance);
  const status = hasBadge && describeIdentityStatus(identityStatus).label;
  const sexe = patient.codeSexe || patient.sex;
  const name = getPatientDisplayName(patient) ?? '';
  const birth = getPatientBirthInfos(patient);
  const detail = [styles.detail, supprime && styles.deactivated];

  return (
    <View style={styles.row}>
      <Touchable
        label={[name, status, birth, metres, hasDate && lastActivity, nameSexe(sexe), supprime && 'désactivé']}
        onPress={() => onPressItem(patient)}
        style={styles.patient}
      >
        <IconSexe code={sexe} size={22} color={supprime ? DEACTIVATED : COLORS.PRIMARY_COLOR} style={styles.sexe} />
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.name, supprime && styles.deactivated]}>
              {name}
            </Text>
            {hasBadge && <BadgeIdentityStatus patientIdentityStatus={identityStatus} />}
          </View>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[fill, detail]}>
              {birth}
            </Text>
            {!!metres && <Text style={detail}>{metres}</Text>}
            {hasDate && <DateFromNow date={dateDerniereActivite} style={detail} />}
          </View>
        </View>
      </Touchable>
      {isOffered && <View style={styles.follow}>{canFollow && <FollowToggle ippr={ippr} name={name} />}</View>}
    </View>
  );
}

function FollowToggle({ ippr, name }: { ippr: string; name: string }) {
  const { isFollowed, toggle } = usePatientFollow(ippr);
  return (
    <Touchable
      label={`${isFollowed ? 'Ne plus suivre' : 'Suivre'} ${name}`}
      onPress={() => void toggle()}
      style={styles.follow}
    >
      <Picture
        name={`boiteReception/btn-toggle-patient-file-active-${isFollowed ? 'retirer' : 'ajouter'}.png`}
        size={24}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { ...row, alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: BORDER_GREY },
  patient: { ...fill, ...row, alignItems: 'center', gap: 10, padding: 10 },
  sexe: { width: 24, textAlign: 'center' },
  texts: { ...fill, gap: 3 },
  line: { ...row, alignItems: 'center', gap: 8 },
  name: { ...fill, fontSize: 16, color: BLACK },
  detail: { fontSize: 14, color: TEXT_GREY },
  deactivated: { color: DEACTIVATED },
  follow: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
