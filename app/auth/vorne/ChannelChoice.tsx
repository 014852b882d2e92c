import { Text, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { appStyles } from '@/ui/styles/appStyles';
import type { OtpChannel } from '../services/pairing.types';
import { stepTexts } from './stepTexts';

interface ChannelChoiceProps {
  /** Whether the form above is complete. */
  isReady: boolean;
  onChoose: (channel: OtpChannel) => void;
}

/** Offers to send the one-time code by e-mail or by SMS, as far as the account has an address for it. */
export function ChannelChoice({ isReady, onChoose }: ChannelChoiceProps) {
  const { hasEmail, hasSms } = useCommonSelector((state) => state.userConnectionInfos);
  return (
    <View>
      <Text style={stepTexts.text}>Recevoir mon code à usage unique par :</Text>
      <View style={appStyles.otpButtonsContainer}>
        <DefaultValidateButton label="Email" disabled={!isReady || !hasEmail} onPressFn={() => onChoose('mail')} />
        <DefaultValidateButton label="SMS" disabled={!isReady || !hasSms} onPressFn={() => onChoose('sms')} />
      </View>
    </View>
  );
}

/** For the keyboard's submit key: chooses the first channel that the account has. */
export function useFirstChannel({ isReady, onChoose }: ChannelChoiceProps): () => void {
  const { hasEmail, hasSms } = useCommonSelector((state) => state.userConnectionInfos);
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  return () => {
    if (isReady && !isBusy && (hasEmail || hasSms)) onChoose(hasEmail ? 'mail' : 'sms');
  };
}
