import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { showToast } from '@/core/GenericFunctions';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, fill, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { PatientStatusService } from '../services/PatientStatusService';
import type { PatientExpertiseType } from '../services/PatientStatusService.types';

interface ExpertiseFieldProps {
  typeId: number;
  chosen: PatientExpertiseType[];
  onChange: (chosen: PatientExpertiseType[]) => void;
}

/** Chooses the kinds of expertise for a type of status. A type without any shows nothing. */
export function ExpertiseField({ typeId, chosen, onChange }: ExpertiseFieldProps) {
  const { value, status, isOffline, reload } = useLoad({
    name: 'getPatientExpertiseTypes',
    ask: async () => (await new PatientStatusService().getPatientExpertiseTypesByStatusIds([typeId])).data,
    subject: typeId,
  });

  const open = () => {
    if (!value) return showToast('Veuillez patienter, récupération des expertises en cours');
    openSelectableList({
      title: 'Liste des expertises',
      listToDisplay: value,
      alreadySelectedList: chosen,
      multiselect: true,
      canSendEmptyList: true,
      validateFunction: onChange,
    });
  };

  if (value ? value.length === 0 : isOffline) return null;
  if (!value && status === 'failed')
    return <RetryNotice text="Les expertises n’ont pas pu être chargées." onRetry={reload} />;
  return (
    <View style={styles.field}>
      <Touchable label="Type(s) d'expertise" onPress={open} style={styles.opener}>
        <Text style={styles.title}>{"Type(s) d'expertise"}</Text>
        <Glyph name="caret-down" size={15} color="grey" />
      </Touchable>
      <View style={styles.tags}>
        {chosen.map(({ Id, Label }) => (
          <Text key={Id} style={styles.tag}>
            {Label}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginHorizontal: 15 },
  opener: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  title: { ...fill, fontSize: 16, color: BLACK },
  tags: { ...row, flexWrap: 'wrap', gap: 6 },
  tag: {
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 12,
    overflow: 'hidden',
    color: COLORS.PRIMARY_DARKER4_COLOR,
    backgroundColor: `${COLORS.PRIMARY_COLOR}33`,
  },
});
