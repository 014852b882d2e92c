import { StyleSheet, Text, View } from 'react-native';

import { fill, middle } from '@/ui/styles/shared';

/** Stands where a screen is still to come. */
export function PlaceholderScreen() {
  return (
    <View style={styles.container}>
      <Text style={styles.text}>Cet écran n’est pas encore disponible.</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...fill, ...middle, padding: 20 },
  text: { fontSize: 16, textAlign: 'center' },
});
