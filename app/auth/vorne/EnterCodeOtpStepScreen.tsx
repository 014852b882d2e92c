import { Text } from 'react-native';

import { readNumber } from '@/core/helpers/typed';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { associateDeviceOtp } from '../pairing/associateDevice';
import { useGoOnOncePaired } from '../pin/useGoOnOncePaired';
import { describeSentTo } from './sentTo.rules';
import { stepTexts } from './stepTexts';
import { TextStep } from './TextStep';

/** The last step of pairing asks for the one-time code. */
export function EnterCodeOtpStepScreen() {
  const dispatch = useCommonDispatch();
  const { otpRequestId, otpRequestSentTo, password } = useCommonSelector((state) => state.userConnectionInfos);
  useGoOnOncePaired(otpRequestId === null);

  return (
    <TextStep
      label="Saisissez votre code"
      keyboardType="numeric"
      autoComplete="one-time-code"
      read={readNumber}
      onNext={(code) => void dispatch(associateDeviceOtp(code, otpRequestId, password ?? ''))}
      intro={
        <Text style={stepTexts.text}>
          {`Saisissez le code que vous venez de recevoir${describeSentTo(otpRequestSentTo)}`}
        </Text>
      }
    />
  );
}
