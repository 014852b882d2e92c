import { StyleSheet, Text, View } from 'react-native';

import { fill } from '../styles/shared';
import { width } from '../styles/windowSize';

/** Shown in place of content that needs the network. */
export function OfflineComponent() {
  return (
    <View style={styles.block}>
      <Text style={styles.text}>Non disponible hors-connexion.</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { ...fill, paddingTop: width / 3, paddingHorizontal: 20 },
  text: { textAlign: 'center' },
});
