import { useState } from 'react';
import { Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { InputComponent } from '@/ui/fields/InputComponent';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { ButtonRow, FormButton } from '../blocks/formParts';

const WARNING =
  "Les patients dont le consentement a été annulé, ou n'a pas été recueilli, n'apparaîtront pas dans la recherche de patients.\n\nSouhaitez-vous annuler le consentement ?";

/** The button that withdraws the patient's consent, with its dialog. */
export function RevokeConsent({ onConfirm, isBusy }: { onConfirm: (reason: string) => void; isBusy: boolean }) {
  const [isOpen, setIsOpen] = useState(false);
  const [reason, setReason] = useState('');
  const close = () => setIsOpen(false);

  return (
    <>
      <FormButton label="Annuler le consentement" color={COLORS.DANGER_COLOR} onPress={() => setIsOpen(true)} />
      <ModalComponent title="Annulation du consentement du patient" showModal={isOpen} closeModal={close}>
        <Text>{WARNING}</Text>
        <InputComponent title="Raison de l'annulation *" numberOfLines={3} value={reason} onChange={setReason} />
        <ButtonRow
          buttons={[
            { label: 'Annuler', color: COLORS.DANGER_COLOR, onPress: close },
            { label: 'Confirmer', disabled: isBusy || !reason.trim(), onPress: () => onConfirm(reason) },
          ]}
        />
      </ModalComponent>
    </>
  );
}
