import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { WideButton } from '@/ui/buttons/WideButton';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { appStyles } from '@/ui/styles/appStyles';
import { useSubmit } from '@/ui/submit/useSubmit';
import {
  ACCESS_WARNINGS,
  AUTO_HABILITATION,
  BRIS_DE_GLACE,
  getActionVigilanceFromKey,
} from '../identity/vigilance/actionsVigilance';
import { CreatePatientService } from '../services/CreatePatientService';
import type { Patient } from '../services/PatientService.types';

const service = new CreatePatientService();

const ACCESSES = [
  {
    key: BRIS_DE_GLACE,
    label: 'Accès bris de glace',
    send: (id: number) => service.CreateAccesBrisDeGlace(id),
    failure: 'Impossible de créer un accès bris de glace, veuillez réessayer',
  },
  {
    key: AUTO_HABILITATION,
    label: 'Auto-habilitation',
    send: (id: number) => service.CreateAutoHabilitation(id, null, null),
    failure: 'Impossible de vous auto-habiliter, veuillez réessayer',
  },
] as const;

interface AccessModalProps {
  patient: Patient;
  onGranted: (patient: Patient) => void;
  onClose: () => void;
}

/** Offers the two ways to open a record without belonging to its care circle. The server decides who may use them. */
export function AccessModal({ patient, onGranted, onClose }: AccessModalProps) {
  const { submit, isSubmitting } = useSubmit();
  const [pressed, setPressed] = useState('');

  return (
    <ModalComponent title="Attention !" showModal closeModal={onClose}>
      <View style={styles.content}>
        <Text style={appStyles.modalText}>
          {`Vous n'êtes pas dans le cercle de soin de:\n ${patient.FullName ?? ''} \n\n Que souhaitez-vous faire ?`}
        </Text>
        {ACCESSES.map(({ key, label, send, failure }) => (
          <WideButton
            key={key}
            text={label}
            icon={getActionVigilanceFromKey(key)?.icon}
            color={getActionVigilanceFromKey(key)?.backgroundColor}
            disabled={isSubmitting}
            isBusy={isSubmitting && pressed === key}
            onPress={() => {
              setPressed(key);
              void submit({
                name: key,
                confirm: { title: ACCESS_WARNINGS[key], option: 'Continuer' },
                send: () => send(patient.Id),
                failure,
                refreshes: 'patientRefresh',
                onDone: () => onGranted(patient),
              });
            }}
          />
        ))}
      </View>
    </ModalComponent>
  );
}

const styles = StyleSheet.create({ content: { gap: 15 } });
