import { StyleSheet, Text, View } from 'react-native';

import {
  _isFormulaireAvailable,
  _isSollicitationEquipe,
  _isTeleExpertise,
  isNimbra,
} from '../../../core/config/featureSwitchboard';
import { useCommonSelector } from '../../../core/store/hooks';
import type { RootState } from '../../../shell/store/RootState';
import { middle } from '../../../ui/styles/shared';
import { NouveauMessageConversation } from '../composer/NouveauMessageConversation';
import { findParticipant } from '../people';
import { getClosedNotice } from './chat.rules';
import { InactiveBanner } from './InactiveBanner';

/** With the coordination module the form stands beside the chat and closes nothing. */
function closedNoticeSelector({ messagerie }: RootState): string | null {
  const isBeside = isNimbra && (_isTeleExpertise() || _isSollicitationEquipe());
  if (isBeside || !_isFormulaireAvailable()) return null;
  return getClosedNotice(messagerie.selectedConversation?.donneesSollicitation);
}

/** Under the thread: where a member answers. Whoever has left only reads. */
export function BasConversation() {
  const isParticipant = useCommonSelector(
    ({ messagerie }) => findParticipant(messagerie.selectedConversation) !== undefined,
  );
  const notice = useCommonSelector(closedNoticeSelector);
  if (!isParticipant) return null;
  return (
    <>
      <InactiveBanner />
      {notice ? (
        <View style={styles.closed}>
          <Text style={styles.notice}>{notice}</Text>
        </View>
      ) : (
        <NouveauMessageConversation />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  closed: { ...middle, minHeight: 50, padding: 8, backgroundColor: '#eceff1' },
  notice: { fontStyle: 'italic', textAlign: 'center' },
});
