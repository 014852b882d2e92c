import { Pressable, StyleSheet, Text, View } from 'react-native';

interface Props {
  onRestart: () => void;
}

/** Shown when the app itself has failed: it uses no other part of the app. */
export function FailureScreen({ onRestart }: Props) {
  return (
    <View style={styles.container} accessibilityRole="alert">
      <Text style={styles.title}>Une erreur inattendue est survenue</Text>
      <Text style={styles.text}>Vos messages envoyés sont conservés. Vous pouvez relancer l’application.</Text>
      <Pressable accessibilityRole="button" style={styles.button} onPress={onRestart}>
        <Text style={styles.label}>Relancer l’application</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: 'white' },
  title: { fontSize: 20, fontWeight: 'bold', textAlign: 'center' },
  text: { fontSize: 16, marginVertical: 16, textAlign: 'center' },
  button: {
    minHeight: 44,
    paddingHorizontal: 24,
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: '#1f4e79',
  },
  label: { color: 'white', fontSize: 16, fontWeight: 'bold' },
});
