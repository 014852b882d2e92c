import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { checkValidEmail } from '@/core/helpers/emails';
import { readName } from '@/core/helpers/typed';
import { useCommonDispatch } from '@/core/store/hooks';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { KEYBOARDS } from '@/ui/fields/keyboards';
import { Dialog } from '@/ui/overlays/Dialog';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { getNameLine, type PsSuggestion } from '../lists/listes.rules';
import { updateEmailBeforeAddingPSasDestinataire } from '../lists/professionnelActions';
import { setPsToEditEmail } from '../search/searchSlice';

interface EditMailPSProps {
  ps: PsSuggestion;
  /** Called with the professional once the server has stored his address. */
  addDestinataire: (ps: PsSuggestion) => void;
}

const EXPLANATION =
  "Les coordonnées de ce professionnel ne sont pas connues de nos annuaires. Pour pouvoir le sélectionner comme destinataire, merci d'indiquer son adresse email.";

/** Asks for the address of a professional who has never used the service. */
export function EditMailPS({ ps, addDestinataire }: EditMailPSProps) {
  const dispatch = useCommonDispatch();
  const [newEmail, setNewEmail] = useState('');
  const [showEmailEditField, setShowEmailEditField] = useState(false);
  const [isRefused, setIsRefused] = useState(false);

  const close = () => void dispatch(setPsToEditEmail(null));
  const save = () => {
    const email = readName(newEmail);
    if (!checkValidEmail(email.toLowerCase())) return setIsRefused(true);
    void dispatch(updateEmailBeforeAddingPSasDestinataire(ps, email, addDestinataire));
    close();
  };

  return (
    <Dialog showModal title={getNameLine(ps) || 'Adresse email'} closeModal={close}>
      <Text style={styles.explanation}>{EXPLANATION}</Text>
      {showEmailEditField ? (
        <View style={styles.line}>
          <TextInput
            autoFocus
            accessibilityLabel="Adresse email"
            aria-invalid={isRefused}
            {...KEYBOARDS.email}
            value={newEmail}
            onChangeText={(text) => {
              setNewEmail(text);
              setIsRefused(false);
            }}
            onSubmitEditing={save}
            style={styles.input}
          />
          <DefaultValidateButton
            label=" OK "
            accessibilityLabel="OK"
            disabled={false}
            ignoreFetch
            onPressFn={save}
            styleTouchableOpacity={styles.ok}
          />
        </View>
      ) : (
        <DefaultValidateButton
          label="SAISISSEZ L'ADRESSE EMAIL DU PS"
          disabled={false}
          ignoreFetch
          onPressFn={() => setShowEmailEditField(true)}
        />
      )}
      {isRefused && <SpokenText style={styles.error}>{"Merci d'entrer un mail valide"}</SpokenText>}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  explanation: { marginBottom: 15, fontSize: 15, color: BLACK },
  line: { ...row, alignItems: 'center', gap: 10 },
  input: {
    ...fill,
    minWidth: 0,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 5,
    borderBottomWidth: 1,
    borderBottomColor: TEXT_GREY,
    fontSize: 16,
    color: BLACK,
  },
  ok: { minWidth: 64 },
  error: { marginTop: 6, color: '#d00000' },
});
