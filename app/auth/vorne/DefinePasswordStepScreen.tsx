import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { LabelInput } from '@/ui/fields/LabelInput';
import { createPSPasswordAndRequestOtp } from '../pairing/requestOtp';
import type { OtpChannel } from '../services/pairing.types';
import { ChannelChoice, useFirstChannel } from './ChannelChoice';
import { StepFrame } from './StepFrame';

export function DefinePasswordStepScreen() {
  const dispatch = useCommonDispatch();
  const { codeActivation, login } = useCommonSelector((state) => state.userConnectionInfos);
  const [password, setPassword] = useState('');
  const [passwordConfirm, setPasswordConfirm] = useState('');
  const confirmation = useRef<TextInput>(null);

  const choice = {
    isReady: password !== '' && passwordConfirm === password,
    onChoose: (channel: OtpChannel) =>
      void dispatch(createPSPasswordAndRequestOtp(codeActivation, login, password, channel)),
  };
  const submit = useFirstChannel(choice);
  const field = { secureTextEntry: true, autoComplete: 'new-password', iconSource: 'icon-password.png' } as const;

  return (
    <StepFrame
      fields={
        <>
          <LabelInput
            {...field}
            autoFocus
            label="Créez un mot de passe"
            value={password}
            onChangeText={setPassword}
            submitBehavior="submit"
            onSubmitEditing={() => confirmation.current?.focus()}
          />
          <LabelInput
            {...field}
            label="Confirmez votre mot de passe"
            inputRef={(input) => {
              confirmation.current = input;
            }}
            value={passwordConfirm}
            onChangeText={setPasswordConfirm}
            onSubmitEditing={submit}
          />
        </>
      }
    >
      <ChannelChoice {...choice} />
    </StepFrame>
  );
}
