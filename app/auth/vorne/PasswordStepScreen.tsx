import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { LabelInput } from '@/ui/fields/LabelInput';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { appStyles } from '@/ui/styles/appStyles';
import { TOUCH_SIZE } from '@/ui/styles/shared';
import { requestChangePassword, requestOtp } from '../pairing/requestOtp';
import type { OtpChannel } from '../services/pairing.types';
import { ChannelChoice, useFirstChannel } from './ChannelChoice';
import { StepFrame } from './StepFrame';
import { stepTexts } from './stepTexts';

const { autoAppairage2 } = getAppConfig();
const FORGOTTEN = 'Mot de passe oublié ?';
const INSTRUCTIONS =
  'Pour choisir un nouveau mot de passe, veuillez suivre les instructions qui viennent de vous être adressées par email.';

export function PasswordStepScreen() {
  const dispatch = useCommonDispatch();
  const login = useCommonSelector((state) => state.userConnectionInfos.login);
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  const [userPassword, setUserPassword] = useState('');
  const [passwordResetSent, setPasswordResetSent] = useState(false);

  const choice = {
    isReady: userPassword !== '',
    onChoose: (channel: OtpChannel) => void dispatch(requestOtp(userPassword, login, channel)),
  };
  const submit = useFirstChannel(choice);
  const askForNewPassword = async () => setPasswordResetSent(await dispatch(requestChangePassword(login)));

  const begin = useEffectEvent(() => autoAppairage2 && void dispatch(requestOtp(autoAppairage2, login, 'mail')));
  useEffect(() => void begin(), []);

  return (
    <StepFrame
      fields={
        <>
          {passwordResetSent && (
            <SpokenText role="status" style={stepTexts.text}>
              {INSTRUCTIONS}
            </SpokenText>
          )}
          <LabelInput
            autoFocus
            secureTextEntry
            autoComplete="current-password"
            label="Saisissez votre mot de passe"
            iconSource="icon-password.png"
            value={userPassword}
            onChangeText={setUserPassword}
            onSubmitEditing={submit}
          />
          <Touchable
            label={FORGOTTEN}
            disabled={isBusy}
            style={styles.forgotten}
            onPress={() => void askForNewPassword()}
          >
            <Text style={[appStyles.textLink, stepTexts.link]}>{FORGOTTEN}</Text>
          </Touchable>
        </>
      }
    >
      <ChannelChoice {...choice} />
    </StepFrame>
  );
}

const styles = StyleSheet.create({
  forgotten: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: TOUCH_SIZE, paddingHorizontal: 10 },
});
