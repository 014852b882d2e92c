import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import { MenuButton } from '@/ui/menu/MenuButton';
import { nameDocument } from './document.rules';
import { useMenuEntries } from './useMenuEntries';

interface ConvDocDotMenuProps {
  doc: ConversationDocument;
  /** The row of the inbox that shows the document; without it, the open conversation does. */
  conversation?: ConversationLight;
}

/** The menu button beside a document. */
export function ConvDocDotMenu({ doc, conversation }: ConvDocDotMenuProps) {
  const entries = useMenuEntries(conversation, doc);
  if (entries.length === 0) return null;
  return <MenuButton label="Actions du document" accessibilityHint={nameDocument(doc)} entries={entries} />;
}
