import { ScrollView, StyleSheet } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { HtmlText } from '@/ui/html/HtmlText';
import { WHITE } from '@/ui/styles/shared';

/** Shows a note, or the comment of a task, on a whole screen. */
export function ConsultNoteScreen({ route }: ScreenProps<'ConsultNote'>) {
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <HtmlText html={route.params.text ?? ''} fontSize={20} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: WHITE }, content: { padding: 10 } });
