import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { BORDER_GREY, fill, WHITE } from '@/ui/styles/shared';

interface SettingsFormProps {
  canValidate: boolean;
  onValidate: () => void;
  children: ReactNode;
}

/** The button stands under what scrolls, so that it stays above the keyboard. */
export function SettingsForm({ canValidate, onValidate, children }: SettingsFormProps) {
  return (
    <View style={styles.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      <DefaultValidateButton
        label=" Valider "
        accessibilityLabel="Valider"
        ignoreFetch
        disabled={!canValidate}
        onPressFn={onValidate}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  // On a small phone this edge tells that more lines lie beneath.
  scroll: { borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  content: { gap: 6, padding: 15 },
  button: { alignSelf: 'center', marginVertical: 10 },
});
