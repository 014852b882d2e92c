/*
 * Shows the chosen recipients as a wrapping band of tags, each with its own way to be removed. The
 * list belongs to the parent; the only thing remembered here is its former length, which tells an
 * addition from a removal.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { BLACK, BORDER_GREY, row } from '@/ui/styles/shared';
import { generateLabelForPS } from '../nomenclature/generateLabelForPS';
import { getIdTechPs } from '../presence/presence.rules';
import { Tag } from '../search/Tag';
import type { ChosenPs } from './picker.types';

interface PSSelectedProps<Chosen> {
  selected: readonly Chosen[];
  removeDestinataire: (ps: Chosen) => void;
}

function getLabel(ps: ChosenPs): string {
  const { nomPrenom, profession } = generateLabelForPS(ps);
  // The trim matters when both parts are empty: the joined text is then a single space, which
  // becomes an empty string and lets `||` move on to the email.
  return `${nomPrenom} ${profession}`.trim() || (ps.email ?? '');
}

/** The chosen recipients. The last one is scrolled into view, to show that he was added. */
export function PSSelected<Chosen extends ChosenPs>({ selected, removeDestinataire }: PSSelectedProps<Chosen>) {
  const { height } = useWindowDimensions();
  const chips = useRef<ScrollView>(null);
  // It starts at 0, so a band that mounts with recipients also scrolls to its end.
  const count = useRef(0);
  useEffect(() => {
    // Going from 2 to 3 recipients scrolls, going from 3 to 2 only updates the count. Waiting for
    // the next frame gives the new tag time to be laid out, so that the end includes it.
    if (selected.length > count.current) requestAnimationFrame(() => chips.current?.scrollToEnd());
    count.current = selected.length;
  }, [selected.length]);

  return (
    <View role="group" aria-label="Destinataires choisis" style={[styles.band, { maxHeight: height / 5 }]}>
      <Text style={styles.label}> À : </Text>
      <ScrollView ref={chips} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.chips}>
        {selected.map((ps, index) => (
          <Tag
            key={`${getIdTechPs(ps)} ${index}`}
            libelle={getLabel(ps)}
            backgroundColor="GREY"
            closeOutside
            closeFunction={ps.forceSelected ? undefined : () => removeDestinataire(ps)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { ...row, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  label: { flexShrink: 0, marginTop: 12, marginLeft: 4, color: BLACK },
  chips: { ...row, flexWrap: 'wrap', columnGap: 10, rowGap: 8, padding: 6, paddingRight: 10 },
});
