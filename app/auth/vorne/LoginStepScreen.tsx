import { useEffect } from 'react';
import { Text } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { readName } from '@/core/helpers/typed';
import { useCommonDispatch } from '@/core/store/hooks';
import { appStyles } from '@/ui/styles/appStyles';
import { enterLogin } from '../pairing/enterLogin';
import { stepTexts } from './stepTexts';
import { TextStep } from './TextStep';

const { liens, autoAppairage1 } = getAppConfig();

export function LoginStepScreen() {
  const dispatch = useCommonDispatch();

  useEffect(() => {
    if (autoAppairage1) void dispatch(enterLogin(autoAppairage1));
  }, [dispatch]);

  return (
    <TextStep
      label="Saisissez votre identifiant"
      icon="icon-user.png"
      autoComplete="username"
      read={readName}
      onNext={(login) => void dispatch(enterLogin(login))}
    >
      <Text style={stepTexts.text}>Vous avez un compte Brevane mais vous ne connaissez pas votre identifiant ?</Text>
      <Text style={stepTexts.text}>
        {'Rendez-vous sur '}
        <Text style={appStyles.textLink}>{liens.IDENTIFIANTS}</Text>
        {' depuis votre ordinateur'}
      </Text>
    </TextStep>
  );
}
