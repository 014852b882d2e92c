import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { DestinataireConversation } from '@/api/conversation.types';
import { writeCount } from '@/core/helpers/texts';
import { textMatch } from '@/core/helpers/textMatch';
import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { UnseenText } from '@/ui/spoken/UnseenText';
import { BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import type { Mentionne } from './displayedParts.rules';
import { useIsCramped } from './useIsCramped';
import { VignettePsConversation } from '@/annuaire/vignette/VignettePsConversation';

interface MenuTagPsProps {
  membres: readonly DestinataireConversation[];
  menuPsFilter: string;
  onSelection: (membre: Mentionne) => void;
  onSelectAll: () => void;
}

type Mentionnable = DestinataireConversation & Mentionne;

const isMentionnable = (membre: DestinataireConversation): membre is Mentionnable =>
  Boolean(membre.idTechPs && membre.libelle);

/** Some answers give the profession as a record, others as a text. */
function getProfession({ profession }: { profession?: string | { nom?: string } | null }): string | undefined {
  return typeof profession === 'string' ? profession : profession?.nom;
}

/** The members whose name contains the typed letters. */
export function MenuTagPs({ membres, menuPsFilter, onSelection, onSelectAll }: MenuTagPsProps) {
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const isCramped = useIsCramped();

  const shown = membres
    .filter(isMentionnable)
    .filter((membre) => !isSameId(membre.idTechPs, idTechPs) && textMatch(membre, menuPsFilter, 'libelle'));

  return (
    <ScrollView keyboardShouldPersistTaps="always" style={[styles.menu, { maxHeight: isCramped ? 120 : 200 }]}>
      {/* A typed name mentions nobody until it is chosen here: who can't see the menu must hear of it. */}
      <UnseenText>{writeCount(shown.length + 1, 'mention proposée', 'mentions proposées')}</UnseenText>
      {shown.map((membre) => (
        <Touchable
          key={membre.idTechPs + membre.libelle}
          label={`Mentionner ${membre.libelle}`}
          onPress={() => onSelection(membre)}
          style={styles.line}
        >
          <VignettePsConversation ps={membre} size={30} withInitial />
          <View style={fill}>
            <Text numberOfLines={1}>{membre.libelle}</Text>
            {membre.profession && (
              <Text numberOfLines={1} style={styles.profession}>
                {getProfession(membre)}
              </Text>
            )}
          </View>
        </Touchable>
      ))}
      <Touchable label="Mentionner tous les destinataires" onPress={onSelectAll} style={styles.line}>
        <View style={styles.disc}>
          <Glyph name="user-friends" size={14} color={WHITE} />
        </View>
        <Text>Tous les destinataires</Text>
      </Touchable>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  menu: {
    flexGrow: 0,
    flexShrink: 1,
    width: '100%',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: BORDER_GREY,
    backgroundColor: WHITE,
  },
  line: { ...row, alignItems: 'center', gap: 10, minHeight: TOUCH_SIZE, paddingVertical: 4, paddingHorizontal: 10 },
  profession: { fontSize: 12, color: TEXT_GREY },
  disc: { ...middle, width: 30, height: 30, borderRadius: 15, backgroundColor: '#bdbdbd' },
});
