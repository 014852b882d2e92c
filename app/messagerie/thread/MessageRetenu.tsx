import { StyleSheet, Text } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { isBegun } from '../brouillon/brouillon.rules';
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
  if (!isRetained) return null;
  return (
    <>
      <Text style={styles.notice}>Ce message ne peut pas être envoyé ici, mais vous pouvez le copier.</Text>
      <NouveauMessageConversation canWrite={false} />
    </>
  );
}

const styles = StyleSheet.create({
  notice: { padding: 8, fontStyle: 'italic', textAlign: 'center', backgroundColor: '#eceff1' },
});
