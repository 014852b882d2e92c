import { ActivityIndicator, Image, StyleSheet, Text, View } from 'react-native';

import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import { _isAfficherTypePieceDansBoiteReception } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable, type TouchableProps } from '@/ui/buttons/Touchable';
import { OpeningIcon } from '@/ui/icons/OpeningIcon';
import { Picture } from '@/ui/icons/Picture';
import { ACCENT_COLOR, appStyles } from '@/ui/styles/appStyles';
import { BORDER_GREY, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { ConvDocDotMenu } from './ConvDocDotMenu';
import { BEING_PROCESSED, getDocumentKey, getOpeningKey, nameDocument } from './document.rules';
import { openConversationDocument, readDocument } from './documentActions';
import { useVignette } from './useVignette';

interface LienDocumentProps extends Pick<TouchableProps, 'onLongPress' | 'delayLongPress' | 'disabled'> {
  doc: ConversationDocument;
  /** The row of the inbox that shows the document; without it, the open conversation does. */
  conv?: ConversationLight;
  showImage?: boolean;
  /** Marks the conversation as read when the document is opened. */
  marquerCommeLu?: boolean;
}

type FormProps = Omit<LienDocumentProps, 'showImage' | 'marquerCommeLu'> & { onPress: () => void };

/** A document of a conversation, as a link or a thumbnail, with its menu. */
export function LienDocument({ doc, conv, showImage, marquerCommeLu, ...touch }: LienDocumentProps) {
  const dispatch = useCommonDispatch();
  const open = () => {
    if (marquerCommeLu) dispatch(readDocument(doc, conv));
    else void dispatch(openConversationDocument(doc, conv));
  };
  const isThumbnail = showImage && Boolean(doc.nomDocument);
  const Form = isThumbnail ? Thumbnail : Link;

  return (
    <View style={[styles.line, isThumbnail && styles.top]}>
      {!conv && !isThumbnail && <Picture name="boiteReception/iconPjMessage.png" size={22} style={styles.icon} />}
      {doc.nomDocument ? (
        <>
          <Form key={getDocumentKey(doc)} {...touch} doc={doc} conv={conv} onPress={open} />
          <ConvDocDotMenu doc={doc} conversation={conv} />
        </>
      ) : (
        <Text numberOfLines={conv && 1} style={styles.pending}>
          {BEING_PROCESSED}
        </Text>
      )}
    </View>
  );
}

function Link({ doc, conv, ...touch }: FormProps) {
  const isByType = useCommonSelector(_isAfficherTypePieceDansBoiteReception);
  const isUnread = useCommonSelector(({ messagerie: { selectedConversation: open } }) => !conv && open && !open.estLue);
  const name = nameDocument(doc, isByType && conv !== undefined);
  return (
    <Touchable {...touch} accessibilityRole="link" label={name} style={styles.link}>
      <Text numberOfLines={conv && 1} style={[styles.name, conv && styles.inInbox, isUnread && styles.unread]}>
        {name}
      </Text>
      <OpeningIcon opening={getOpeningKey(doc)} size={20} color="#0000ff" />
    </Touchable>
  );
}

function Thumbnail({ doc, conv: _conv, ...touch }: FormProps) {
  const uri = useVignette(doc);
  return (
    <Touchable
      {...touch}
      accessibilityRole="link"
      label={nameDocument(doc)}
      style={[styles.frame, !uri && styles.empty]}
    >
      {uri ? <Image source={{ uri }} resizeMode="contain" style={StyleSheet.absoluteFill} /> : null}
      <OpeningIcon opening={getOpeningKey(doc)} size={36} color={ACCENT_COLOR} style={styles.overPhoto}>
        {uri === undefined && <ActivityIndicator color={ACCENT_COLOR} />}
        {uri === null && <Picture name="fileType/image.png" size={80} />}
      </OpeningIcon>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE, pointerEvents: 'box-none' },
  top: { alignItems: 'flex-start' },
  icon: { marginRight: 8 },
  // Lets a long name without blanks break over several lines.
  link: { ...row, alignItems: 'center', gap: 6, flexShrink: 1, minWidth: 0, minHeight: TOUCH_SIZE },
  name: { ...StyleSheet.flatten(appStyles.textLink), minWidth: 0, fontSize: 15 },
  inInbox: { fontSize: 18, fontWeight: 'bold' },
  unread: { fontWeight: 'bold' },
  pending: { flexShrink: 1, fontSize: 15, fontStyle: 'italic', color: TEXT_GREY, pointerEvents: 'none' },
  /** The frame has its size before the picture is loaded, so that the thread doesn't jump. */
  frame: { ...middle, flexShrink: 1, width: 200, height: 250 },
  overPhoto: { padding: 8, borderRadius: 26, backgroundColor: WHITE },
  empty: { borderWidth: 1, borderColor: BORDER_GREY, borderRadius: 8 },
});
