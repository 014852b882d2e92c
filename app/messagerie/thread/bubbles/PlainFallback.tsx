import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { Fallback } from '@/ui/frame/Fallback';
import { BLACK, WHITE } from '@/ui/styles/shared';
import { entrySelector } from '../../conversation/threadSelectors';

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/** Shows the bare text of a message or event that fails to render, and says that something may be missing. */
export function PlainFallback({ id, children }: { id: string; children: ReactNode }) {
  const entry = useCommonSelector((state) => entrySelector(state, id));
  const auteur = entry?._type === 'ech' ? textOf(entry.auteur?.libelle) : '';
  const plain = (
    <View style={styles.plain}>
      <Text selectable style={styles.text}>
        {textOf(entry?.commentaire)}
      </Text>
      <Text style={styles.small}>{[auteur, 'Ce message n’a pas pu être affiché en entier.'].join('\n').trim()}</Text>
    </View>
  );
  return (
    <Fallback record={entry} fallback={plain}>
      {children}
    </Fallback>
  );
}

const styles = StyleSheet.create({
  plain: { gap: 4, marginTop: 8, marginHorizontal: 8, padding: 12, borderRadius: 12, backgroundColor: WHITE },
  text: { fontSize: 15, lineHeight: 20, color: BLACK },
  small: { fontSize: 12, color: '#455a64' },
});
