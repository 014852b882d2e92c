import { StyleSheet, Text, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { DumbLoader } from '@/ui/loaders/DumbLoader';
import { middle } from '@/ui/styles/shared';

export function Waiting() {
  return (
    <View style={styles.notice}>
      <DumbLoader isLoading />
    </View>
  );
}

export function Offline() {
  return (
    <View style={styles.notice}>
      <Text style={styles.text}>Non disponible hors-connexion</Text>
    </View>
  );
}

export function Reload({ onPress }: { onPress: () => void }) {
  const { widgetsLoading, widgetsLoadingError } = useCommonSelector(({ portail }) => portail);
  return (
    <View style={styles.notice}>
      {widgetsLoadingError !== '' && <Text style={styles.text}>{widgetsLoadingError}</Text>}
      <DefaultValidateButton
        label="Appuyer pour recharger..."
        disabled={widgetsLoading}
        ignoreFetch
        onPressFn={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { ...middle, flexGrow: 1, gap: 20, padding: 20 },
  text: { fontSize: 16, textAlign: 'center' },
});
