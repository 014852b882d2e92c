import { Text, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { appStyles } from '@/ui/styles/appStyles';
import type { OtpChannel } from '../services/pairing.types';
import { stepTexts } from './stepTexts';

interface ChannelChoiceProps {
  /** The form above is complete. */
  isReady: boolean;
  onChoose: (channel: OtpChannel) => void;
}

/** Where the one-time code is to be sent: what the account has no address for can't be chosen. */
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

/** Does what the button of the account's first channel would do, for the keyboard's submit key. */
export function useFirstChannel({ isReady, onChoose }: ChannelChoiceProps): () => void {
  const { hasEmail, hasSms } = useCommonSelector((state) => state.userConnectionInfos);
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  return () => {
    if (isReady && !isBusy && (hasEmail || hasSms)) onChoose(hasEmail ? 'mail' : 'sms');
  };
}
