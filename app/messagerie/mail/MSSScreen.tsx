import { ActivityIndicator, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { ACCENT_COLOR, appStyles } from '@/ui/styles/appStyles';
import { isStandBySelector } from '../conversation/loadConversation';
import { useOpenConversation } from '../conversation/useOpenConversation';
import { ThreadFailure } from '../thread/ThreadFailure';
import { MailVisionneuse } from './MailVisionneuse';

/** Shows a secure mail, which is opened before its screen is. */
export function MSSScreen() {
  useOpenConversation();
  const conv = useCommonSelector(({ messagerie }) => messagerie.selectedConversation);
  const hasFailed = useCommonSelector(isStandBySelector);

  if (!conv) {
    return (
      <View style={appStyles.centeredContainer}>
        <ActivityIndicator size="large" color={ACCENT_COLOR} />
      </View>
    );
  }
  return <View style={appStyles.container}>{hasFailed ? <ThreadFailure /> : <MailVisionneuse conv={conv} />}</View>;
}
