import { StyleSheet, Text } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { isBegun } from '../brouillon/brouillon.rules';
import { isStandBySelector } from '../conversation/loadConversation';
import { findParticipant } from '../conversation/people';
import { NouveauMessageConversation } from './NouveauMessageConversation';

/**
 * Shows what the user was writing when he lost the right to write: a colleague may have left the conversation in his
 * name, or its inbox is no longer delegated to him. Otherwise nobody could read that text again.
 */
export function MessageRetenu() {
  const isRetained = useCommonSelector(
    ({ envoiMessage, messagerie: { selectedConversation: open } }) =>
      open !== null && !findParticipant(open) && isBegun(envoiMessage),
  );
  // Without network the conversation can't be read either: the message can be sent once it is loaded.
  const isUnread = useCommonSelector(isStandBySelector);
  if (!isRetained) return null;
  const obstacle = isUnread ? 'tant que la conversation n’est pas chargée' : 'ici';
  return (
    <>
      <Text style={styles.notice}>{`Ce message ne peut pas être envoyé ${obstacle}, mais vous pouvez le copier.`}</Text>
      <NouveauMessageConversation canWrite={false} />
    </>
  );
}

const styles = StyleSheet.create({
  notice: { padding: 8, fontStyle: 'italic', textAlign: 'center', backgroundColor: '#eceff1' },
});
