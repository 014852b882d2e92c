/*
 * Draws a group as a line with three separate parts: a chevron that unfolds the members, the name
 * that selects the group, and whatever the parent puts at the end. Unfolding is local to the row
 * and has no effect on the selection.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { PsGroupeSuggestion } from '@/api/professionnel.types';
import { COLORS } from '@/core/config/colors';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, BORDER_GREY, fill, middle, PALE_GREY, row } from '@/ui/styles/shared';
import { getNameLine, joinDashed, type PsSuggestion } from '../lists/listes.rules';
import { addMembres } from '../presence/presence.rules';

interface VueGroupeProps {
  groupe: PsGroupeSuggestion;
  /**
   * Receives the group exactly as it came in the props, not the version that `addMembres` returns
   * for display.
   */
  addGroupe: (groupe: PsGroupeSuggestion) => void;
  /** Shown at the end of the row. */
  children: ReactNode;
}

const getLibelleMembre = (membre: PsSuggestion) => joinDashed(getNameLine(membre), membre.specialite);

/** A favourite group, which can be unfolded to show its members. */
export function VueGroupe({ groupe, addGroupe, children }: VueGroupeProps) {
  // This state lives as long as the row is mounted, so a group that is mounted anew starts folded.
  const [isUnfolded, setIsUnfolded] = useState(false);
  // The members are worked out at each render from the group received, which leaves a single
  // source for them.
  const { nom, description, membres } = addMembres(groupe);

  // An empty description has to give null: with `&&` the empty string itself would become a child
  // of the view, and React Native accepts strings only inside a text. The index can serve as key
  // because the lines of members hold no state. A group without members shows a sentence in place
  // of the heading.
  return (
    <View style={styles.groupe}>
      <View style={styles.line}>
        <Touchable
          label={`Membres du groupe ${nom}`}
          aria-expanded={isUnfolded}
          onPress={() => setIsUnfolded(!isUnfolded)}
          style={styles.chevron}
        >
          <Glyph name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={16} color={COLORS.PRIMARY_COLOR} />
        </Touchable>
        <Touchable label={nom} onPress={() => addGroupe(groupe)} style={styles.title}>
          <Text numberOfLines={1} style={styles.name}>
            {nom}
          </Text>
        </Touchable>
        {children}
      </View>
      {isUnfolded && (
        <View style={styles.panel}>
          {description ? <Text style={[styles.text, styles.description]}>{description}</Text> : null}
          {membres.length > 0 ? (
            <Text style={[styles.text, styles.heading]}>Membres du groupe</Text>
          ) : (
            <Text style={styles.text}>{"Aucun membre n'a été ajouté à ce groupe."}</Text>
          )}
          {membres.map((membre, index) => (
            <Text key={index} numberOfLines={1} style={styles.text}>
              {getLibelleMembre(membre)}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  groupe: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: BORDER_GREY },
  line: { ...row, alignItems: 'center' },
  chevron: { ...middle, width: 52, height: 50 },
  title: { ...fill, justifyContent: 'center', minHeight: 50 },
  name: { fontSize: 15, color: BLACK },
  panel: { gap: 4, padding: 10, backgroundColor: PALE_GREY },
  text: { fontStyle: 'italic', textAlign: 'center', color: BLACK },
  description: { paddingBottom: 6, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  heading: { fontWeight: 'bold', textDecorationLine: 'underline' },
});
