import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch } from '@/core/store/hooks';
import { alert } from '@/platform/alert';
import { biometrics, type BiometricSensor } from '@/platform/biometrics';
import { keychain } from '@/platform/keychain';
import { logError, logFailure } from '@/platform/log';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { LabelInput } from '@/ui/fields/LabelInput';
import { Picture } from '@/ui/icons/Picture';
import { connectUser, INVALID_CREDENTIALS } from '../connection/connectUser';
import { askForBiometrics, hasDeclinedBiometrics } from '../pin/askForBiometrics';
import { ResetAccount } from '../pin/ResetAccount';
import { recognise } from './recognise';
import { StepFrame } from './StepFrame';

const { autoLogin, messages } = getAppConfig();
const USERNAME = 'kalyrauser';

interface Biometry {
  found: BiometricSensor | null;
  /** The password in the keychain, which biometrics unlock. */
  stored?: string;
}

async function readBiometry(): Promise<Biometry> {
  const found = (await hasDeclinedBiometrics()) ? null : await biometrics.getSensor();
  return { found, stored: found ? (await keychain.getGenericPassword())?.password : undefined };
}

/** Deletes a stored password that no longer opens the certificate: the user types it from the next start on. */
async function forgetRefused(reason: unknown): Promise<void> {
  if (reason === INVALID_CREDENTIALS) await keychain.clearGenericPassword();
}

/** Opens a paired device with the account's password. */
export function LoginScreen() {
  const dispatch = useCommonDispatch();
  const field = useRef<TextInput>(null);
  const [password, setPassword] = useState(autoLogin ?? '');
  /**
   * The sensor that the app offers to use after a login with the password. It is a promise, because the device may
   * still be looking for the sensor at that moment.
   */
  const offered = useRef<Promise<BiometricSensor | null>>(Promise.resolve(null));

  const keepPassword = () => keychain.setGenericPassword(USERNAME, password).catch(logFailure('setGenericPassword'));

  const onValiderPress = async () => {
    try {
      await dispatch(connectUser(password));
    } catch {
      alert('Mot de passe incorrect', undefined, [{ text: 'OK', onPress: () => field.current?.focus() }]);
      return;
    }
    const sensor = await offered.current;
    if (sensor) askForBiometrics(sensor, () => void keepPassword());
  };

  const touchIdLogin = async (stored: string): Promise<boolean> => {
    const outcome = await recognise();
    if (outcome === 'recognised') await dispatch(connectUser(stored)).catch(forgetRefused);
    if (outcome === 'failed') setPassword('');
    return outcome === 'failed';
  };

  const begin = useEffectEvent(async ({ found, stored }: Biometry) =>
    !stored || (await touchIdLogin(stored)) ? found : null,
  );
  const validate = useEffectEvent(onValiderPress);

  useEffect(() => {
    if (autoLogin) {
      void validate();
      return;
    }
    offered.current = readBiometry()
      .then((biometry) => begin(biometry))
      .catch((error: unknown) => {
        logError('LoginScreen', error);
        return null;
      });
  }, []);

  return (
    <StepFrame
      logo={<Picture name="vorne/logo.png" size={70} label={messages.appName} style={styles.logo} />}
      fields={
        <LabelInput
          autoFocus
          // After a refusal the next key replaces the whole password.
          selectTextOnFocus
          secureTextEntry
          inputRef={(input) => {
            field.current = input;
          }}
          autoComplete="current-password"
          label="Saisissez votre mot de passe"
          iconSource="icon-password.png"
          value={password}
          onChangeText={setPassword}
          onSubmitEditing={() => void onValiderPress()}
        />
      }
    >
      <DefaultValidateButton
        label=" Valider "
        disabled={!password}
        style={styles.button}
        onPressFn={() => void onValiderPress()}
      />
      <ResetAccount />
    </StepFrame>
  );
}

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', marginTop: 32 },
  button: { alignSelf: 'center', marginBottom: 20 },
});
