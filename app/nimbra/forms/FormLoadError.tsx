import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getFormLabel } from '@/core/config/featureSwitchboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { BLACK, fill, middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

interface FormLoadErrorProps {
  isLoading: boolean;
  onRetry: () => void;
}

export function FormLoadError({ isLoading, onRetry }: FormLoadErrorProps) {
  return (
    <View style={styles.place}>
      <SpokenText style={styles.message}>
        {`Une erreur est survenue durant le chargement du ${getFormLabel().toLowerCase()}. Veuillez réessayer ultérieurement ou contacter votre administrateur si cela se reproduit.`}
      </SpokenText>
      <Touchable
        label="Réessayer"
        disabled={isLoading}
        onPress={onRetry}
        style={[styles.button, isLoading && styles.disabled]}
      >
        <Text style={styles.retry}>Réessayer</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { ...fill, ...middle, gap: 20, padding: 20 },
  message: { fontSize: 16, textAlign: 'center', color: BLACK },
  button: {
    ...middle,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 24,
    borderRadius: 5,
    backgroundColor: COLORS.PRIMARY_COLOR,
  },
  disabled: { backgroundColor: 'lightgrey' },
  retry: { fontSize: 16, color: WHITE },
});
