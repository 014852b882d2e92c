import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isDisplayStatutPatient, isDisplayThemesInResearch } from '@/core/config/featureSwitchboard';
import { FilterDatePatientSlash } from '@/core/dates';
import { useCommonSelector } from '@/core/store/hooks';
import { Glyph } from '@/ui/icons/Glyph';
import { IconSexe } from '@/ui/icons/IconSexe';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { DataService } from '../offline/DataService';
import { BadgeIdentityStatusPatient } from '../patient/BadgeIdentityStatusPatient';
import { generateNameRNIV } from '../patient/identity.rules';
import { getGlyph } from '../patient/getGlyph';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import type { Patient } from '../services/PatientService.types';
import { getBirthText, getDeathText, splitThemes } from './patientLine.rules';

interface PatientProps {
  patient: Patient;
  /** Whether the patient is selected to be saved on the device. */
  isSelected?: boolean;
  /** Whether patients can be selected at present. */
  offlineSave?: boolean;
}

/** A patient in the list, which decides what a touch does. */
export function PatientComponent({ patient, isSelected = false, offlineSave = false }: PatientProps) {
  const hasThemes = useCommonSelector(isDisplayThemesInResearch);
  const hasStatus = useCommonSelector(isDisplayStatutPatient);
  const death = getDeathText(patient);

  return (
    <View style={row}>
      {isSelected ? (
        <View style={styles.side}>
          <Glyph name="check" size={25} color={COLORS.PRIMARY_COLOR} />
        </View>
      ) : (
        hasThemes && <Themes themes={patient.ActiveMedicalThemes ?? []} />
      )}
      {patient.FullName ? (
        <View style={[styles.identity, hasThemes && styles.border]}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {generateNameRNIV(patient)}
            </Text>
            {hasStatus && <BadgeIdentityStatusPatient patientIdentityStatus={patient.IdentityStatus} />}
          </View>
          <View style={styles.line}>
            <IconSexe code={patient.Sex} size={20} color={COLORS.PRIMARY_COLOR} style={styles.sex} />
            <Text numberOfLines={1} style={styles.birth}>
              {getBirthText(patient)}
            </Text>
            {patient.IsConnectedUserFavorite && <Glyph name="star" solid size={20} color="#ffc107" />}
          </View>
          {death !== '' && (
            <Text numberOfLines={1} style={styles.remark}>
              {death}
            </Text>
          )}
          {offlineSave && <SaveDate patientId={patient.Id} />}
        </View>
      ) : null}
    </View>
  );
}

function SaveDate({ patientId }: { patientId: Patient['Id'] }) {
  const { value: date } = useLoad({
    name: 'getPatientDate',
    ask: () => new DataService().getPatientDate(patientId),
    subject: patientId,
  });
  return date ? <Text style={styles.remark}>{`Sauvegardé le ${FilterDatePatientSlash(date)}`}</Text> : null;
}

function Themes({ themes }: { themes: readonly MedicalTheme[] }) {
  const { shown, counter } = splitThemes(themes);
  return (
    <View style={[styles.side, styles.themes]}>
      {shown.map(({ Color, Icon }, index) => (
        <View key={index} style={[styles.chip, { backgroundColor: Color || TEXT_GREY }]}>
          <Glyph name={getGlyph(Icon)} solid size={10} color={WHITE} />
        </View>
      ))}
      {counter && (
        <View style={[styles.chip, styles.counter]}>
          <Text style={styles.count}>{counter}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  side: { ...middle, width: 80 },
  themes: { ...row, flexWrap: 'wrap', alignContent: 'center', paddingRight: 5 },
  chip: { ...middle, width: 20, height: 20, margin: 2, borderRadius: 10 },
  counter: { backgroundColor: COLORS.SECONDARY_COLOR },
  count: { fontSize: 10, fontWeight: 'bold', color: WHITE },
  identity: { ...fill, minWidth: 0, gap: 4, paddingHorizontal: 10 },
  border: { borderLeftWidth: 1, borderLeftColor: BORDER_GREY },
  line: { ...row, alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: BLACK },
  sex: { width: 18, textAlign: 'center' },
  birth: { ...fill, color: TEXT_GREY },
  remark: { fontSize: 14, fontStyle: 'italic', color: TEXT_GREY },
});
