import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { BORDER_GREY, fill, WHITE } from '@/ui/styles/shared';

interface SettingsFormProps {
  canValidate: boolean;
  onValidate: () => void;
  children: ReactNode;
}

/** A form whose button stays below the scrolled fields, so that the keyboard doesn't hide it. */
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
  // This edge shows on a small phone that there are more lines below.
  scroll: { borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  content: { gap: 6, padding: 15 },
  button: { alignSelf: 'center', marginVertical: 10 },
});
