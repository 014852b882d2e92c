import { StyleSheet, Text, View } from 'react-native';

import type { ConversationDocument } from '@/api/conversation.types';
import { Picture } from '@/ui/icons/Picture';
import { BLACK, row } from '@/ui/styles/shared';

/** The name of a document that came with a message. */
export function DocumentLine({ document: { nomDocument } }: { document: ConversationDocument }) {
  return (
    <View style={styles.line}>
      <Picture name="boiteReception/iconPjMessage.png" size={20} style={styles.icon} />
      <Text style={[styles.name, !nomDocument && styles.pending]}>
        {nomDocument ?? 'Document en cours de traitement…'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'center', gap: 8, minHeight: 30 },
  icon: { flexShrink: 0 },
  // A name without blanks breaks rather than leave the bubble.
  name: { flexShrink: 1, minWidth: 0, fontSize: 15, fontWeight: '500', color: BLACK },
  pending: { fontWeight: 'normal', fontStyle: 'italic' },
});
