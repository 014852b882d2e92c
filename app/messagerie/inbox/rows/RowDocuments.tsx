import { StyleSheet, Text, View } from 'react-native';

import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import { Glyph } from '@/ui/icons/Glyph';
import { row as line, TOUCH_SIZE } from '@/ui/styles/shared';
import { getDocumentKey } from '../../documents/document.rules';
import { LienDocument } from '../../documents/LienDocument';
import type { RowLook } from './conversationRowStyles';

interface RowDocumentsProps {
  row: ConversationLight;
  documents: readonly ConversationDocument[];
  look: RowLook;
  date: string;
  isMuted: boolean;
  disabled: boolean;
  onLongPress: () => void;
  delayLongPress: number;
}

/**
 * The links to a row's documents, on its first line. They lie over the row's button rather than in it, because each
 * link is a control of its own.
 */
export function RowDocuments({ row, documents, look, date, isMuted, ...touch }: RowDocumentsProps) {
  return (
    <View style={styles.overRow}>
      <View style={styles.links}>
        {documents.map((doc) => (
          <LienDocument
            key={getDocumentKey(doc)}
            {...touch}
            doc={doc}
            conv={row}
            marquerCommeLu={documents.length === 1}
          />
        ))}
      </View>
      <View aria-hidden style={styles.date}>
        {isMuted && <Glyph solid name="bell-slash" size={16} color="#9e9e9e" />}
        <Text numberOfLines={1} style={look.date}>
          {date}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  overRow: { ...line, position: 'absolute', top: 0, right: 10, left: 40, pointerEvents: 'box-none' },
  links: { flex: 1, pointerEvents: 'box-none' },
  date: { ...line, alignItems: 'center', height: TOUCH_SIZE, pointerEvents: 'none' },
});
