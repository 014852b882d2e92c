import { StyleSheet, Text, View } from 'react-native';

import { Touchable } from '../buttons/Touchable';
import { SpokenText } from '../spoken/SpokenText';
import { BLACK, fill, middle, row, TOUCH_SIZE } from '../styles/shared';

interface RetryNoticeProps {
  text?: string;
  onRetry?: () => void;
}

/** A line above content that is still shown, to say that its reload has failed. */
export function RetryNotice({ text = 'Les données n’ont pas pu être actualisées.', onRetry }: RetryNoticeProps) {
  return (
    <View style={styles.notice}>
      <SpokenText style={styles.text}>{text}</SpokenText>
      {onRetry && (
        <Touchable label="Réessayer" onPress={() => onRetry()} style={styles.button}>
          <Text style={styles.retry}>Réessayer</Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { ...row, alignItems: 'center', paddingLeft: 15, backgroundColor: '#fff3cd' },
  text: { ...fill, paddingVertical: 6, color: BLACK },
  button: { ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 15 },
  retry: { fontWeight: 'bold', color: BLACK },
});
