import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { ACCENT_COLOR, appStyles } from '@/ui/styles/appStyles';
import { useOpenConversation } from '../conversation/useOpenConversation';
import { WithFormulaire } from '../demande/WithFormulaire';
import { BasConversation } from './BasConversation';
import { EnteteConversation } from './EnteteConversation';
import { ListeEchanges } from './ListeEchanges';
import { useLeaveQuestion } from './useLeaveQuestion';

/** Shows a conversation between professionals, which is opened before its screen is. */
export function ConversationScreen() {
  useOpenConversation();
  useLeaveQuestion();
  const isKnown = useCommonSelector(
    ({ envoiMessage, messagerie }) => messagerie.selectedConversation !== null || envoiMessage.idConversation !== null,
  );
  const isLoadingVisio = useCommonSelector(({ visio }) => visio.isLoadingVisio);

  if (!isKnown) {
    return (
      <View style={appStyles.centeredContainer}>
        <ActivityIndicator size="large" color={ACCENT_COLOR} />
      </View>
    );
  }
  return (
    <View style={appStyles.container}>
      <WithFormulaire>
        <EnteteConversation />
        <ListeEchanges style={styles.thread} />
        <BasConversation />
      </WithFormulaire>
      <BlockScreenWithLoaderComponent isLoading={isLoadingVisio} />
    </View>
  );
}

const styles = StyleSheet.create({ thread: { flex: 1, backgroundColor: '#eceff1' } });
