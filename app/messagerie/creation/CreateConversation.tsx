import { StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, TEXT_GREY } from '@/ui/styles/shared';
import { sendMessageNewConversation } from '../envoi/sendCreation';
import { setConversationShareToPatientFolder } from '../workflow/shareActions';
import { blockStyles } from './blockStyles';
import { CheckboxWithInfoTooltip } from './CheckboxWithInfoTooltip';
import { DestinatairesNewConv } from './DestinatairesNewConv';
import { MessageFrame } from './MessageFrame';
import { SelectPatient } from './SelectPatient';
import { useWorkflow } from './useWorkflow';

const EXISTING = ' conversations existantes avec ces participants';

export function CreateConversation() {
  return (
    <MessageFrame type="create-conversation" send={sendMessageNewConversation}>
      <DestinatairesNewConv destinataires={useWorkflow('destinataires')} />
      <SelectPatient />
      <ConversationPartageDossierPatient />
      <SelectExistingConv />
    </MessageFrame>
  );
}

function ConversationPartageDossierPatient() {
  const dispatch = useCommonDispatch();
  const configuration = useCommonSelector(getConfigurationFrontSelector);
  const patient = useWorkflow('patient');
  const share = useWorkflow('share');
  if (!patient || !configuration?.workflows?.conversationShareOptions?.isPartageDossierPatient) return null;
  return (
    <CheckboxWithInfoTooltip
      label={`Partager sur le dossier régional ${configuration.patient?.patientAppName ?? ''}`}
      isChecked={Boolean(share?.toPatientFolder)}
      onChange={() => dispatch(setConversationShareToPatientFolder())}
      toolTipTitle="Permet de partager le document dans le dossier du patient"
    />
  );
}

function SelectExistingConv() {
  const isOffered = useCommonSelector(getConfigurationFrontSelector)?.conversations?.showExistingConversations;
  const count = useWorkflow('existingConvs')?.length;
  if (!isOffered || !count) return null;
  return (
    <Touchable
      label={count + EXISTING}
      onPress={() => NavigationService.push({ name: 'ExistingConvs' })}
      style={blockStyles.line}
    >
      <Text style={fill}>
        <Text style={styles.count}>{count}</Text>
        {EXISTING}
      </Text>
      <Glyph name="chevron-right" size={16} color={TEXT_GREY} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ count: { fontWeight: 'bold', color: COLORS.PRIMARY_COLOR } });
