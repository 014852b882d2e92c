import { readName } from '@/core/helpers/typed';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch } from '@/core/store/hooks';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { TextStep } from './TextStep';

/** Asks for the activation code. The server checks it later, together with the new password. */
export function ActivationCodeStepScreen() {
  const dispatch = useCommonDispatch();
  const keepCode = (codeActivation: string) => {
    dispatch(setUserConnectionInfos({ codeActivation }));
    NavigationService.navigate('DefinePasswordStep');
  };
  return <TextStep label="Saisissez votre code d'activation" read={readName} onNext={keepCode} />;
}
