import { ScrollView, StyleSheet, View } from 'react-native';

import { _isStatut } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import { Glyph } from '@/ui/icons/Glyph';
import { row } from '@/ui/styles/shared';
import { VignettePsOnline } from '@/annuaire/vignette/VignettePsOnline';
import { VignettePsConversation } from '@/annuaire/vignette/VignettePsConversation';
import { getKey, type Membre } from '../conversation/people';
import { openConversationHeaderSelector } from '../conversation/threadSelectors';

/** Who reads what is written here. */
export function Membres() {
  const membres: Membre[] | null | undefined = useCommonSelector(
    (state) => openConversationHeaderSelector(state)?.listeDestinataires,
  );
  const isShared = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.estPartagee);
  const isInactive = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.areMembersInactive);
  const hasStatut = useCommonSelector(_isStatut);
  if (!membres?.length) return null;

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    >
      {!isShared && (
        <View role="img" accessible accessibilityLabel="Conversation non partagée">
          <Glyph name="lock" size={18} />
        </View>
      )}
      {isInactive && (
        <View role="img" accessible accessibilityLabel="Destinataires inactifs">
          <Glyph name="clock" size={18} />
        </View>
      )}
      {membres.map((membre) =>
        // Until the presence is known nobody is called inactive.
        hasStatut && membre.statut === undefined ? (
          <VignettePsConversation key={getKey(membre)} ps={membre} withInitial />
        ) : (
          <VignettePsOnline key={getKey(membre)} ps={membre} withInitial={hasStatut} />
        ),
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: { ...row, flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 6 },
});
