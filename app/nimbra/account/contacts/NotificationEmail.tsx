import { useState } from 'react';
import { View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { checkValidEmail } from '@/core/GenericFunctions';
import { readName } from '@/core/helpers/typed';
import { keyboard } from '@/platform/keyboard';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { InputComponent } from '@/ui/fields/InputComponent';
import { WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { Beside, Note } from '../../identity/blocks/formParts';
import { UserService } from '../../services/UserService';

export function NotificationEmail({ saved }: { saved?: string | null }) {
  const [stored, setStored] = useState(saved ?? '');
  const [email, setEmail] = useState(stored);
  const { submit } = useSubmit();
  useUnsavedWork(() => email !== stored);
  const isValid = email === '' || checkValidEmail(email.toLowerCase());

  const save = () => {
    keyboard.dismiss();
    void submit({
      name: 'UpdateUserEmail',
      refreshes: 'userProfileRefresh',
      send: () => new UserService().UpdateUserEmail(readName(email)),
      success: "L'email a bien été mis à jour",
      failure: "Une erreur s'est produite lors de la mise à jour de l'email",
      onDone: () => setStored(email),
    });
  };

  const button = (
    <RoundButtonFontAwesome5Component
      label="Enregistrer l’email"
      name="edit"
      size={20}
      color={WHITE}
      backgroundColor={COLORS.PRIMARY_COLOR}
      disabled={!isValid}
      onPress={save}
    />
  );
  return (
    <View>
      <Beside button={button}>
        <InputComponent
          title="Email de notification"
          kind="email"
          value={email}
          validity={isValid}
          errorMessage="Veuillez renseigner un email valide"
          onChange={setEmail}
        />
      </Beside>
      <Note text="Votre email sera utilisé pour l’envoi des notifications et l’activation des notifications peut être modifié via l’onglet Notification" />
    </View>
  );
}
