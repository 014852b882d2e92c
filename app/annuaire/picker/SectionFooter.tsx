/*
 * Closes a section of the list with what applies to it: a notice that it is empty, a button to
 * fold or unfold it, and an invitation for a colleague who wasn't found. The folding state belongs
 * to the parent, which receives the press through `onFold`.
 */
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { BLACK, BORDER_GREY, middle, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { inviteColleague } from './pickerActions';
import type { Section } from './sections.rules';

interface SectionFooterProps {
  section: Section;
  isEmpty: boolean;
  isUnfolded: boolean;
  /** Missing when the section is shown as a whole. */
  onFold?: () => void;
  offersInvitation: boolean;
}

/**
 * The space after the line break is deliberate in effect: once the break is taken out for the
 * accessibility label, it still separates "recherche," from "je".
 */
const INVITATION = 'Personne ne correspond à ma recherche,\n je souhaite inviter un confrère.';

export function SectionFooter({ section, isEmpty, isUnfolded, onFold, offersInvitation }: SectionFooterProps) {
  const dispatch = useCommonDispatch();
  // The caption names what a press will do, not the present state. The label adds the section, as
  // in "Voir plus de résultats (services)", because several sections can show the same caption at
  // once.
  const caption = isUnfolded ? 'Voir moins de résultats' : 'Voir plus de résultats';

  // The section's key is put straight into the French sentence, so renaming a key changes the
  // displayed text. The groups get no separating line.
  return (
    <View>
      {isEmpty && <Text style={styles.empty}>{`Il n'y a pas de ${section} à afficher`}</Text>}
      {onFold && (
        <Touchable label={`${caption} (${section})`} onPress={onFold} style={styles.button}>
          <Text style={styles.fold}>{caption}</Text>
        </Touchable>
      )}
      {offersInvitation && (
        <Touchable
          label={INVITATION.replace('\n', '')}
          onPress={() => void dispatch(inviteColleague())}
          style={styles.button}
        >
          <Text style={styles.invitation}>{INVITATION}</Text>
        </Touchable>
      )}
      {section !== 'groupes' && <View style={styles.separator} />}
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { padding: 8, fontStyle: 'italic', textAlign: 'center', color: TEXT_GREY },
  button: { ...middle, minHeight: TOUCH_SIZE, padding: 8 },
  fold: { textDecorationLine: 'underline', color: BLACK },
  invitation: {
    fontSize: 13,
    fontWeight: 'bold',
    textAlign: 'center',
    textTransform: 'uppercase',
    color: COLORS.PRIMARY_DARKER4_COLOR,
  },
  separator: { alignSelf: 'center', width: '30%', height: 1, marginTop: 6, backgroundColor: BORDER_GREY },
});
