import { Text, View } from 'react-native';

import { setSearchText } from '@/annuaire/patients/fileActiveSlice';
import { COLORS } from '@/core/config/colors';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { IconKalyra } from '@/ui/icons/IconKalyra';
import { TEXT_GREY } from '@/ui/styles/shared';
import { removeWorkflowPatient } from '../workflow/workflowSlice';
import { blockStyles } from './blockStyles';
import { useWorkflow } from './useWorkflow';

/** Chooses the patient whom the message is about. */
export function SelectPatient() {
  const dispatch = useCommonDispatch();
  const patient = useWorkflow('patient');
  const isLetter = useWorkflow('type') === 'create-courrier-ps';
  const isAskedFor = useWorkflow('expert')?.preferenceSollicitation.centragePatient;

  if (!patient) {
    const placeholder = isLetter || isAskedFor ? 'Patient *' : 'Patient';
    return (
      <Touchable
        label={placeholder}
        onPress={() => NavigationService.push({ name: 'ChoixPatient' })}
        style={blockStyles.line}
      >
        <Text style={blockStyles.placeholder}>{placeholder}</Text>
        <Glyph name="plus-circle" solid size={20} color={COLORS.PRIMARY_DARKER_COLOR} />
      </Touchable>
    );
  }

  const remove = () => {
    dispatch(removeWorkflowPatient());
    dispatch(setSearchText(''));
  };
  return (
    <View style={blockStyles.line}>
      <IconKalyra name="iconZERVnonlue" width={22} height={22} fill={COLORS.PRIMARY_DARKER_COLOR} />
      <Text style={blockStyles.value}>{patient.libelle}</Text>
      <Touchable label="Retirer le patient" onPress={remove} style={blockStyles.control}>
        <Glyph name="times-circle" solid size={20} color={TEXT_GREY} />
      </Touchable>
    </View>
  );
}
