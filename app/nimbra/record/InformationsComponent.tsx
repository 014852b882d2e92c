import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isEditPatientInformations, isPatientHabilitations } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { copyText } from '@/core/store/copyText';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { TitledCard } from '@/ui/cards/TitledCard';
import { Glyph } from '@/ui/icons/Glyph';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { BLACK, BORDER_GREY, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { BadgeIdentityStatusPatient, getIdentityStatusLabel } from '../patient/BadgeIdentityStatusPatient';
import { getGlyph } from '../patient/getGlyph';
import { reloadOpenPatient } from '../patient/patientActions';
import { useOpenPatient } from '../patient/useOpenPatient';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import { useRights } from '../user/rights';
import { getIdentityLines, type IdentityLine } from './identityLines';

/** With this many themes or more, the list can be folded to icons. */
const MANY_THEMES = 3;

/** The identity card of the open patient. */
export function InformationsComponent() {
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const can = useRights();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const [isExpanded, setIsExpanded] = useState(() => !isPatientHabilitations());

  if (!patient) return <Text>Une erreur est survenue</Text>;
  const themes = patient.ActiveMedicalThemes;
  const hasManyThemes = (themes?.length ?? 0) >= MANY_THEMES;
  const isEditable =
    isOnline &&
    !patient.isOutline &&
    isEditPatientInformations() &&
    (can.file('CanAccessEditPatient') || can.file('CanModifyPatients'));
  // While only a few of the patient's data are loaded, missing ones aren't shown as missing.
  const lines = getIdentityLines(patient).filter(({ value }) => !patient.isOutline || value);
  const isFoldable = hasManyThemes && isPatientHabilitations() && can.file('CanSeePatientHabilitation');

  return (
    <TitledCard
      title="Informations"
      buttons={[
        isEditable && {
          glyph: 'edit',
          label: 'Modifier le dossier',
          onPress: () => NavigationService.navigate({ name: 'ChangeInformations', params: {} }),
        },
        isFoldable && {
          glyph: isExpanded ? 'chevron-up' : 'chevron-down',
          label: isExpanded ? 'Replier les thématiques' : 'Déplier les thématiques',
          onPress: () => setIsExpanded(!isExpanded),
        },
      ]}
    >
      {patient.isOutline ? (
        <RetryNotice
          text="Le dossier n’est pas encore entièrement chargé."
          onRetry={() => void dispatch(reloadOpenPatient(patient.Id))}
        />
      ) : (
        <View style={styles.themes}>
          {themes?.map((theme) => <Theme key={theme.Id} theme={theme} hasLabel={isExpanded || !hasManyThemes} />) ?? (
            <Text style={styles.missing}>Aucun thème médical renseigné</Text>
          )}
        </View>
      )}
      {lines.map((line, index) => (
        <Line key={index} line={line} note={index === 0 && getIdentityStatusLabel(patient.IdentityStatus)}>
          {index === 0 && <BadgeIdentityStatusPatient patientIdentityStatus={patient.IdentityStatus} />}
        </Line>
      ))}
    </TitledCard>
  );
}

function Theme({ theme, hasLabel }: { theme: MedicalTheme; hasLabel: boolean }) {
  return (
    <View
      accessible
      role="img"
      aria-label={theme.Label ?? undefined}
      style={[styles.theme, { backgroundColor: theme.Color || TEXT_GREY }]}
    >
      <Glyph name={getGlyph(theme.Icon)} size={20} color={WHITE} />
      {hasLabel && <Text style={styles.themeLabel}>{theme.Label}</Text>}
    </View>
  );
}

interface LineProps {
  line: IdentityLine;
  /** Shown after the value, such as a badge. */
  children: ReactNode;
  /** Describes `children` in words, for screen readers. */
  note: string | false;
}

function Line({ line, note, children }: LineProps) {
  const dispatch = useCommonDispatch();
  const { label, value, noValue, noValueIcon } = line;
  const isWarning = value === undefined && noValueIcon !== undefined;
  const icon = isWarning ? noValueIcon : line.icon;
  const head = label ? (
    <Text style={styles.label}>{label} : </Text>
  ) : (
    <View style={styles.icon}>
      {icon && <Glyph name={icon} solid size={20} color={isWarning ? COLORS.DANGER_COLOR : COLORS.PRIMARY_COLOR} />}
    </View>
  );

  if (value === undefined) {
    return (
      <View style={styles.line}>
        {head}
        <Text style={styles.missing}>{noValue}</Text>
      </View>
    );
  }
  return (
    <Touchable
      label={[label ? `${label} : ${value}` : value, note]}
      accessibilityHint="Copier"
      onPress={() => void dispatch(copyText(value))}
      style={styles.line}
    >
      {head}
      <Text style={styles.value}>{value}</Text>
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  themes: {
    ...row,
    ...middle,
    flexWrap: 'wrap',
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: BORDER_GREY,
  },
  theme: { ...row, ...middle, gap: 6, maxWidth: '100%', minWidth: 32, margin: 2, padding: 5, borderRadius: 10 },
  themeLabel: { flexShrink: 1, color: WHITE },
  line: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  icon: { alignItems: 'center', width: 28, marginRight: 8 },
  label: { fontSize: 15, color: TEXT_GREY },
  value: { flexShrink: 1, marginRight: 8, fontSize: 15, color: BLACK },
  missing: { flexShrink: 1, fontSize: 15, color: TEXT_GREY },
});
