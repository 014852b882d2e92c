import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { Touchable } from '../buttons/Touchable';
import { SpokenText } from '../spoken/SpokenText';
import { BLACK, middle, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';

export type ListStatus = 'loading' | 'failed' | 'ready';

export type ListTexts = Record<'loading' | 'failed' | 'empty', string>;

interface ListStateProps {
  status: ListStatus;
  texts?: Partial<ListTexts>;
  onRetry?: () => void;
}

export const TEXTS: ListTexts = {
  loading: 'Chargement…',
  failed: 'La liste n’a pas pu être chargée.',
  empty: 'Aucun élément pour le moment…',
};

/** Stands in place of rows: loading, failed or empty. "Empty" is shown only once an answer has come. */
export function ListState({ status, texts, onRetry }: ListStateProps) {
  const state = status === 'ready' ? 'empty' : status;
  const text = texts?.[state] ?? TEXTS[state];
  return (
    <View accessibilityLiveRegion={state === 'failed' ? undefined : 'polite'} style={styles.state}>
      {state === 'loading' && <ActivityIndicator aria-hidden color={TEXT_GREY} />}
      {state === 'failed' ? (
        <SpokenText style={styles.text}>{text}</SpokenText>
      ) : (
        <Text style={styles.text}>{text}</Text>
      )}
      {state === 'failed' && onRetry && (
        <Touchable label="Réessayer" onPress={() => onRetry()} style={styles.button}>
          <Text style={[styles.text, styles.retry]}>Réessayer</Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  state: { ...middle, gap: 15, paddingVertical: 60, paddingHorizontal: 20 },
  text: { fontSize: 16, textAlign: 'center', color: BLACK },
  button: {
    ...middle,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 24,
    borderRadius: TOUCH_SIZE / 2,
    borderWidth: 1,
    borderColor: '#333',
  },
  retry: { fontWeight: 'bold' },
});
