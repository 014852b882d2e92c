import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { Picture } from '@/ui/icons/Picture';
import { useBackCloses } from '@/ui/overlays/useBackCloses';
import { BLACK, middle, shadow, TEXT_GREY, TOUCH_SIZE, WHITE, whole } from '@/ui/styles/shared';
import { canReadBoiteSelector } from '../boites/messagerieSelectors';
import { listSections, type MenuPlusEntry, startFromMenu } from './menuPlus';

interface MenuBoutonPlusProps {
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
}

/** The "+" button over the inbox, with the menu that starts every new message. */
export function MenuBoutonPlus({ isOpen, onOpenChange }: MenuBoutonPlusProps) {
  const dispatch = useCommonDispatch();
  const canWrite = useCommonSelector(canReadBoiteSelector);
  useBackCloses(isOpen, () => onOpenChange(false));
  if (!canWrite) return null;

  const choose = (entry: MenuPlusEntry) => {
    onOpenChange(false);
    void dispatch(startFromMenu(entry));
  };

  return (
    <>
      {isOpen && <Menu onChoose={choose} onClose={() => onOpenChange(false)} />}
      <Touchable
        label="Nouveau"
        aria-expanded={isOpen}
        activeOpacity={0.8}
        onPress={() => onOpenChange(!isOpen)}
        style={styles.plus}
      >
        <Glyph name="plus" size={30} color={WHITE} />
      </Touchable>
    </>
  );
}

function Menu({ onChoose, onClose }: { onChoose: (entry: MenuPlusEntry) => void; onClose: () => void }) {
  const [sections] = useState(listSections);
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.grown}>
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.content}>
        {sections.map(({ picture, description, entries }) => (
          <View key={picture} style={styles.section}>
            <Picture name={picture} size={44} />
            <Text style={styles.description}> {description}</Text>
            {entries.map((entry) => (
              <Touchable
                key={entry.type}
                label={entry.label.trim()}
                onPress={() => onChoose(entry)}
                style={styles.entry}
              >
                <Text style={styles.label}>{entry.label}</Text>
              </Touchable>
            ))}
          </View>
        ))}
      </Pressable>
    </ScrollView>
  );
}

const TAB_BAR = 50;

const styles = StyleSheet.create({
  plus: {
    ...middle,
    ...shadow(0.3, 4, 0, 2, 6),
    position: 'absolute',
    right: 10,
    bottom: TAB_BAR + 10,
    width: 60,
    height: 60,
    borderRadius: 30,
    backgroundColor: COLORS.PRIMARY_DARKER_COLOR,
  },
  screen: { ...whole, backgroundColor: '#e6e6e6' },
  grown: { flexGrow: 1 },
  // Leaves room below the last entry, so that it can be scrolled above the button.
  content: { ...middle, flexGrow: 1, gap: 18, paddingTop: 12, paddingBottom: TAB_BAR + 75 },
  section: { alignItems: 'center', gap: 8 },
  description: { paddingHorizontal: 16, fontStyle: 'italic', textAlign: 'center', color: TEXT_GREY },
  entry: { ...middle, width: 280, minHeight: TOUCH_SIZE, borderRadius: TOUCH_SIZE / 2, backgroundColor: WHITE },
  label: { fontWeight: 'bold', color: BLACK },
});
