import { StyleSheet, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { middle, WHITE, whole } from '@/ui/styles/shared';

/** Covers the device's own error page when a page of the sign-in did not load. */
export function SignInFailure({ onRetry }: { onRetry: () => void }) {
  const isOnline = useCommonSelector((state) => state.globalStatus.hasInternetConnection);
  const message = isOnline ? 'La page de connexion ne répond pas.' : 'Non disponible hors-connexion.';
  return (
    <View style={styles.layer}>
      <SpokenText accessibilityLiveRegion="assertive" style={styles.text}>
        {message}
      </SpokenText>
      <DefaultValidateButton label="Réessayer" disabled={false} onPressFn={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...whole, ...middle, padding: 20, backgroundColor: WHITE },
  text: { marginBottom: 24, fontSize: 16, textAlign: 'center' },
});
