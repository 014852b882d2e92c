import { StyleSheet, Text, View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { isPage } from '@/platform/http/guardAnswers';
import { appStyles } from '@/ui/styles/appStyles';

/** The message may be a text or the body of the server's refusal. A gateway answers with a page, which says nothing. */
function describe(message: unknown): string {
  if (!message || isPage(message)) return 'Une erreur est arrivée';
  if (typeof message === 'string') return message;
  const { Message } = message as { Message?: unknown };
  return Message ? String(Message) : JSON.stringify(message);
}

/** Explains why something of the patient area can't be shown. */
export function NotFoundScreen({ route }: ScreenProps<'NotFound'>) {
  const message = route.params?.message;
  return (
    <View style={appStyles.container}>
      <Text style={styles.text}>{describe(message)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ text: { marginTop: 60, paddingHorizontal: 20, fontSize: 16, textAlign: 'center' } });
