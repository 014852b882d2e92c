import { StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { middle } from '@/ui/styles/shared';
import { loadConversations } from '../boites/inboxActions';
import { conversationsListStateSelector } from '../boites/messagerieSelectors';

/** In place of rows. Only an answer of the server says that there are none. */
export function ListState() {
  const dispatch = useCommonDispatch();
  const state = useCommonSelector(conversationsListStateSelector);
  return (
    <View accessibilityLiveRegion="polite" style={styles.state}>
      {state === 'loading' && <Text style={styles.text}>Chargement des messages…</Text>}
      {state === 'failed' && (
        <>
          <Text style={styles.text}>Les messages n’ont pas pu être chargés.</Text>
          <Touchable label="Réessayer" onPress={() => void dispatch(loadConversations())} style={styles.button}>
            <Text style={styles.retry}>Réessayer</Text>
          </Touchable>
        </>
      )}
      {state === 'empty' && <Text style={styles.text}>Aucun élément pour le moment…</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  state: { ...middle, gap: 15, paddingVertical: 60, paddingHorizontal: 20 },
  text: { fontSize: 16, textAlign: 'center' },
  button: { ...middle, minHeight: 44, paddingHorizontal: 24, borderRadius: 22, borderWidth: 1, borderColor: '#333' },
  retry: { fontSize: 16, fontWeight: 'bold' },
});
