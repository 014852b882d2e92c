import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { fill, middle, TOUCH_SIZE } from '@/ui/styles/shared';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';

/** Shown in place of a thread that could not be loaded. */
export function ThreadFailure() {
  const dispatch = useCommonDispatch();
  const [isLoading, setIsLoading] = useState(false);

  const retry = async () => {
    setIsLoading(true);
    await dispatch(loadCurrentConversationDetail());
    setIsLoading(false);
  };
  return (
    <View accessibilityLiveRegion="polite" style={styles.container}>
      <Text style={styles.text}>Les messages n’ont pas pu être chargés.</Text>
      {isLoading ? (
        <ActivityIndicator color={ACCENT_COLOR} />
      ) : (
        <Touchable label="Réessayer" onPress={() => void retry()} style={styles.button}>
          <Text style={styles.retry}>Réessayer</Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...fill, ...middle, gap: 15, padding: 20 },
  text: { fontSize: 16, textAlign: 'center' },
  button: { ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 24, borderRadius: 22, borderWidth: 1 },
  retry: { fontSize: 16, fontWeight: 'bold' },
});
