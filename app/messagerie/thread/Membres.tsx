import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { _isStatut } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { useTouch } from '@/ui/buttons/useTouch';
import { Glyph } from '@/ui/icons/Glyph';
import { Picture } from '@/ui/icons/Picture';
import { row, TOUCH_SIZE } from '@/ui/styles/shared';
import { VignettePsOnline } from '@/annuaire/vignette/VignettePsOnline';
import { VignettePsConversation } from '@/annuaire/vignette/VignettePsConversation';
import { isLocalConversation } from '../brouillon/documentTravail.rules';
import { findParticipant, getKey, type Membre } from '../conversation/people';
import { openConversationHeaderSelector } from '../conversation/threadSelectors';

const openPicker = () => NavigationService.push({ name: 'ChoixDestinataires', params: { ajoutDest: true } });

/** The members of the conversation. */
export function Membres() {
  const membres: Membre[] | null | undefined = useCommonSelector(
    (state) => openConversationHeaderSelector(state)?.listeDestinataires,
  );
  const isShared = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.estPartagee);
  const isInactive = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.areMembersInactive);
  const hasStatut = useCommonSelector(_isStatut);
  const canAdd = useCommonSelector(
    ({ messagerie: { selectedConversation: open } }) =>
      !isLocalConversation(open?.idConversation) && findParticipant(open) !== undefined,
  );
  const press = useTouch(openPicker);
  if (!membres?.length) return null;

  const avatars = membres.map((membre) =>
    // Until the presence is known, nobody is shown as inactive.
    hasStatut && membre.statut === undefined ? (
      <VignettePsConversation key={getKey(membre)} ps={membre} withInitial />
    ) : (
      <VignettePsOnline key={getKey(membre)} ps={membre} withInitial={hasStatut} />
    ),
  );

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
      {canAdd ? (
        // A touch anywhere on the members opens the list for adding people. Screen readers and keyboards get one button
        // for that, after the members' names.
        <Pressable accessible={false} tabIndex={-1} onPress={press} style={styles.group}>
          {avatars}
          <Touchable label="Ajouter des destinataires" drawnSize={28} onPress={openPicker}>
            <Picture name="conversation/icon-ajout-destinataire.png" size={28} />
          </Touchable>
        </Pressable>
      ) : (
        avatars
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: {
    ...row,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 6,
  },
  group: { ...row, alignItems: 'center', gap: 8, minHeight: TOUCH_SIZE },
});
