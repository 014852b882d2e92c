import type { Ref } from 'react';
import { ScrollView, StyleSheet, Text, View, type ViewProps } from 'react-native';

import { writeCount } from '@/core/helpers/texts';
import { Touchable } from '@/ui/buttons/Touchable';
import type { ListStatus } from '@/ui/list/ListState';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { UnseenText } from '@/ui/spoken/UnseenText';
import { BLACK, BORDER_GREY, shadow, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

export interface Suggestion {
  label: string;
  detail?: string;
  onPress: () => void;
}

interface SuggestionListProps extends Pick<ViewProps, 'onBlur' | 'onFocus' | 'style'> {
  /** The suggestions. A line separates two sections. */
  sections: Suggestion[][];
  status: ListStatus;
  /** Receives the first suggestion. */
  firstRef: Ref<View>;
}

const TEXTS: Record<ListStatus, string> = {
  loading: 'Chargement…',
  failed: 'Les propositions n’ont pas pu être chargées.',
  ready: 'Aucune proposition',
};

// In a browser a press takes the focus from the field as it begins, which would close the list before the press ends.
const KEEP_FOCUS = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };

export function SuggestionList({ sections, status, firstRef, style, ...focus }: SuggestionListProps) {
  const filled = sections.filter((section) => section.length > 0);
  return (
    <View {...KEEP_FOCUS} {...focus} role="group" aria-label="Propositions" style={[styles.list, style]}>
      {/* A typed place or profession counts only once it is chosen here: who can't see the list must hear of it. */}
      {filled.length > 0 && <UnseenText>{writeCount(filled.flat().length, 'proposition')}</UnseenText>}
      <ScrollView keyboardShouldPersistTaps="always">
        {filled.length === 0 &&
          (status === 'loading' ? (
            <Text style={styles.state}>{TEXTS.loading}</Text>
          ) : (
            <SpokenText style={styles.state}>{TEXTS[status]}</SpokenText>
          ))}
        {filled.map((section, position) => (
          <View key={position} style={position > 0 && styles.following}>
            {section.map(({ label, detail, onPress }, index) => (
              <Touchable
                isSudden
                key={`${index} ${label} ${detail}`}
                ref={position + index === 0 ? firstRef : undefined}
                label={[label, detail]}
                onPress={onPress}
                style={styles.line}
              >
                <Text numberOfLines={detail ? 1 : 2} style={styles.label}>
                  {label}
                </Text>
                {detail ? (
                  <Text numberOfLines={1} style={styles.detail}>
                    {detail}
                  </Text>
                ) : null}
              </Touchable>
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  list: {
    ...shadow(0.3, 6, 0, 2, 6),
    position: 'absolute',
    zIndex: 1,
    width: '45%',
    minWidth: 260,
    maxHeight: 175,
    borderRadius: 4,
    backgroundColor: WHITE,
  },
  following: { borderTopWidth: 1, borderTopColor: BORDER_GREY },
  line: { justifyContent: 'center', minHeight: TOUCH_SIZE, paddingHorizontal: 10 },
  label: { fontSize: 14, color: BLACK },
  detail: { fontSize: 12, fontStyle: 'italic', color: TEXT_GREY },
  state: { padding: 12, fontStyle: 'italic', color: TEXT_GREY },
});
