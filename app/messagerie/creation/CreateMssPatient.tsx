import { StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch } from '@/core/store/hooks';
import { build } from '@/platform/build';
import { sendMssPatient } from '../envoi/sendCreation';
import { updateWorkflowField } from '../workflow/workflowActions';
import { blockStyles } from './blockStyles';
import { InsViewer } from './InsViewer';
import { MessageFrame } from './MessageFrame';
import { SaisiePatientNIR } from './SaisiePatientNIR';
import { useWorkflow } from './useWorkflow';

const TYPE = 'create-mss-patient';

/** Writes a secure mail to a patient, whose address is made of his national health identifier (INS). */
export function CreateMssPatient() {
  const dispatch = useCommonDispatch();
  const ins = useWorkflow('ins') ?? '';

  return (
    <MessageFrame type={TYPE} send={sendMssPatient}>
      <View style={[blockStyles.line, styles.patient]}>
        <Text style={blockStyles.name}>Patient *</Text>
        <SaisiePatientNIR
          required
          value={ins}
          onChange={(typed) => dispatch(updateWorkflowField.simple(TYPE, 'ins', typed))}
        />
        <Text style={blockStyles.name}>@{build.patientMailDomain}</Text>
        <InsViewer ins={ins} />
      </View>
    </MessageFrame>
  );
}

const styles = StyleSheet.create({ patient: { flexWrap: 'wrap', paddingVertical: 8 } });
