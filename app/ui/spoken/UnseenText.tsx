import { StyleSheet, View } from 'react-native';

import { SpokenText } from './SpokenText';

/** Tells screen readers what everybody else sees at a glance, such as suggestions that have opened beside a field. */
export function UnseenText({ children }: { children: string }) {
  return (
    <View style={styles.unseen}>
      <SpokenText style={styles.text}>{children}</SpokenText>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' },
  text: { color: 'transparent' },
});
