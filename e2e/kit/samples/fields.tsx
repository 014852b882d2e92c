import { useState } from 'react';
import { Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { LabelInput } from '@/ui/fields/LabelInput';
import { Loader } from '@/ui/loaders/Loader';
import type { Samples } from './Samples';

function Login() {
  const dispatch = useCommonDispatch();
  const [login, setLogin] = useState('');
  const [password, setPassword] = useState('');
  const work = () => {
    dispatch(fetchRequestAction());
    setTimeout(() => dispatch(fetchSuccessAction()), 2000);
  };
  return (
    <>
      <Loader size="small" />
      <LabelInput
        label="Saisissez votre identifiant"
        iconSource="icon-user.png"
        tintColor={COLORS.PRIMARY_COLOR}
        value={login}
        onChangeText={setLogin}
      />
      <LabelInput
        label="Saisissez votre mot de passe"
        iconSource="icon-password.png"
        tintColor={COLORS.PRIMARY_COLOR}
        secureTextEntry
        value={password}
        onChangeText={setPassword}
      />
      <DefaultValidateButton
        label=" Valider "
        disabled={login === '' || password === ''}
        onPressFn={work}
        style={{ alignSelf: 'center' }}
      />
    </>
  );
}

function Inputs() {
  const [name, setName] = useState('');
  const [email, setEmail] = useState('paul@');
  const [note, setNote] = useState('Passage prévu demain.\nClés chez la voisine.');
  return (
    <>
      <InputComponent title="Nom d’usage" leftIcon="user" value={name} onChange={setName} />
      <InputComponent
        title="Adresse électronique"
        keyboardType="email-address"
        value={email}
        onChange={setEmail}
        validity={/.@./.test(email)}
        errorMessage="Veuillez fournir une adresse électronique valide"
      />
      <InputComponent title="Note" numberOfLines={3} value={note} onChange={setNote} />
      <InputComponent title="Matricule" disabled value="BRV-0042" />
    </>
  );
}

function Phones() {
  const [phone, setPhone] = useState('0612345678');
  return (
    <>
      <InputPhoneNumberComponent title="Numéro" leftIcon="phone" maxLength={30} value={phone} onChange={setPhone} />
      <Text>{`Enregistré : ${phone}`}</Text>
    </>
  );
}

export const FIELDS: Samples = {
  title: 'Champs',
  items: { LabelInput: Login, InputComponent: Inputs, InputPhoneNumberComponent: Phones },
};
