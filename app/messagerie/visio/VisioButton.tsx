import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { startVisioAction } from './visioActions';

/** Starts a call in the open conversation. The button is green while one is going on. */
export function VisioButton() {
  const dispatch = useCommonDispatch();
  const isAvailable = useCommonSelector((state) => getConfigurationFrontSelector(state)?.common?.visio?.available);
  const isLoading = useCommonSelector(({ visio }) => visio.isLoadingVisio);
  const isStarted = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.isVisioStarted);

  if (!isAvailable) return null;
  if (isLoading) return <ActivityIndicator size="large" color={WHITE} style={styles.button} />;
  return (
    <Touchable
      label={isStarted ? 'Rejoindre la visioconférence' : 'Lancer une visioconférence'}
      onPress={() => void dispatch(startVisioAction(null))}
      style={styles.button}
    >
      <View style={[styles.disc, isStarted && styles.started]}>
        <Glyph solid name="video" size={22} color={isStarted ? 'green' : WHITE} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  disc: { ...middle, width: 38, height: 38, borderRadius: 19 },
  /** The white ground keeps the green icon visible on coloured headers. */
  started: { backgroundColor: WHITE },
});
