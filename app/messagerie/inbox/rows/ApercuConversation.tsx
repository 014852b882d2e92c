import { memo } from 'react';
import { Pressable, Text } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

import type { ConversationLight } from '@/api/conversation.types';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { useRelativeDate } from '@/core/useRelativeDate';
import { usePointing } from '@/platform/pointing';
import { Touchable } from '@/ui/buttons/Touchable';
import { useTouch } from '@/ui/buttons/useTouch';
import { Fallback } from '@/ui/frame/Fallback';
import { getDocumentsKey } from '../../boites/inbox.rules';
import { conversationSelector } from '../../boites/messagerieSelectors';
import { openRow } from '../../documents/documentActions';
import { conversationRowStyles as styles, getLook } from './conversationRowStyles';
import { PatientFollow } from './PatientFollow';
import { describeRow, getRowView, showsDocuments } from './row.rules';
import { RowContent } from './RowContent';
import { RowDocuments } from './RowDocuments';
import { getRowGesture } from './rowGestures';
import { RowMenuButton } from './RowMenuButton';
import { rowSettingsSelector } from './rowSettings';
import { SwipePanel } from './SwipePanel';
import { useSwipe } from './useSwipe';

interface ApercuConversationProps {
  conversationKey: string;
  /** Whether rows show the date of the last activity; otherwise they show when they were read. */
  triDateDerniereActivite: boolean;
  /** Called when a row is held, to open its menu. */
  onHold: (conversationKey: string) => void;
}

/** How long a row is held before its menu opens, in milliseconds. */
const HOLD = 1000;

/** A row of the inbox. It reads its own record, so that a change of another row doesn't render it. */
export const ApercuConversation = memo(function ApercuConversation(props: ApercuConversationProps) {
  const row = useCommonSelector((state) => conversationSelector(state, props.conversationKey));
  if (!row) return null;
  return (
    <Fallback record={row} fallback={<PlainRow row={row} />}>
      <Row {...props} row={row} />
    </Fallback>
  );
});

function Row(props: ApercuConversationProps & { row: ConversationLight }) {
  const { row, conversationKey, triDateDerniereActivite, onHold } = props;
  const dispatch = useCommonDispatch();
  const settings = useCommonSelector(rowSettingsSelector);
  const documents = useCommonSelector(({ messagerie }) => messagerie.listeDocumentsConversations[getDocumentsKey(row)]);
  const date = useRelativeDate(triDateDerniereActivite ? row.date : row.dateLecture, 'hour');

  const openMenu = () => onHold(conversationKey);
  const act = (name: string) =>
    name === 'left' || name === 'right' ? dispatch(getRowGesture(row, name).run()) : openMenu();
  const { gesture, style, offset, isAside } = useSwipe(conversationKey, act);
  const { isPointed, handlers } = usePointing(openMenu);
  // In a browser, the end of a swipe also counts as a click: that click is ignored.
  const press = useTouch(() => void (isAside || dispatch(openRow(row))));

  const view = getRowView(row, documents, settings);
  const isFollowable = settings.isFollowable && Boolean(row.patientIppr);
  const hasLinks = showsDocuments(row, documents);
  const look = getLook(row);

  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <Animated.View style={style} {...handlers}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={describeRow(row, view, date)}
          accessibilityActions={[
            { name: 'right', label: getRowGesture(row, 'right').lines.join(' ') },
            { name: 'left', label: getRowGesture(row, 'left').lines.join(' ') },
            { name: 'menu', label: 'Autres actions' },
          ]}
          onAccessibilityAction={({ nativeEvent }) => act(nativeEvent.actionName)}
          onPress={press}
          onLongPress={openMenu}
          delayLongPress={HOLD}
          style={({ pressed }) => [look.frame, hasLinks && styles.withLinks, pressed && !isAside && styles.pressed]}
        >
          <RowContent
            row={row}
            view={view}
            look={look}
            date={date}
            isFolder={settings.isFolder}
            isFollowable={isFollowable}
            hasLinks={hasLinks}
          />
        </Pressable>
        {hasLinks && (
          <RowDocuments
            row={row}
            documents={documents}
            look={look}
            date={date}
            isMuted={view.isMuted}
            disabled={isAside}
            onLongPress={openMenu}
            delayLongPress={HOLD}
          />
        )}
        {isPointed && !isAside && <RowMenuButton onPress={openMenu} />}
        {isFollowable && <PatientFollow key={row.patientIppr} row={row} isDisabled={isAside} />}
        {isAside && <SwipePanel row={row} direction="right" offset={offset} />}
        {isAside && <SwipePanel row={row} direction="left" offset={offset} />}
      </Animated.View>
    </GestureDetector>
  );
}

/** A row that fails to render shows its bare texts, and can still be opened. */
function PlainRow({ row }: { row: ConversationLight }) {
  const dispatch = useCommonDispatch();
  const text = [row.titre, row.sousTitre].filter((part) => part && typeof part === 'string').join('\n') || 'Message';
  return (
    <Touchable label={text} onPress={() => void dispatch(openRow(row))} style={styles.row}>
      <Text numberOfLines={3} style={styles.sousTitre}>
        {text}
      </Text>
    </Touchable>
  );
}
