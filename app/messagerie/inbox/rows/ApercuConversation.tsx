import { memo, useState } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { conversationSelector } from '../../boites/messagerieSelectors';
import { getLook } from './conversationRowStyles';
import { openConversationFromRow } from './openRow';
import { PatientFollow } from './PatientFollow';
import { describeRow, getRowView } from './row.rules';
import { RowContent } from './RowContent';
import { RowFrame } from './RowFrame';
import { getRowGesture } from './rowGestures';
import type { ListSettings } from './rowSettings';
import type { Swipe } from './swipe';
import { SwipePanel } from './SwipePanel';
import { useRelativeDate } from './useRelativeDate';

interface ApercuConversationProps {
  conversationKey: string;
  /** Rows show their last activity; otherwise when they were read. */
  triDateDerniereActivite: boolean;
  settings: ListSettings;
  swipe: Swipe;
  /** Opens the menu of a row. */
  onHold: (conversationKey: string) => void;
}

/** Kept as it is while the list around it changes: a live event draws the row that it touches. */
export const ApercuConversation = memo(function ApercuConversation(props: ApercuConversationProps) {
  const { conversationKey, triDateDerniereActivite, settings, swipe, onHold } = props;
  const dispatch = useCommonDispatch();
  const row = useCommonSelector((state) => conversationSelector(state, conversationKey));
  const documents = useCommonSelector(
    ({ messagerie }) => row && messagerie.listeDocumentsConversations[row.idConversation],
  );
  const date = useRelativeDate(triDateDerniereActivite ? row?.date : row?.dateLecture);
  const [offset, setOffset] = useState(0);
  if (!row) return null;

  const view = getRowView(row, documents, settings);
  const isFollowable = settings.isFollowable && Boolean(row.patientIppr);
  const look = getLook(row);
  const isAside = offset !== 0;

  const act = (name: string) =>
    name === 'menu' ? onHold(conversationKey) : dispatch(getRowGesture(row, name === 'right' ? name : 'left').run());

  return (
    <>
      {isAside && <SwipePanel offset={offset} {...getRowGesture(row, offset > 0 ? 'right' : 'left')} />}
      <RowFrame
        label={describeRow(row, view, date)}
        actions={[
          { name: 'right', label: getRowGesture(row, 'right').lines.join(' ') },
          { name: 'left', label: getRowGesture(row, 'left').lines.join(' ') },
          { name: 'menu', label: 'Autres actions' },
        ]}
        onAction={act}
        onTouch={() => swipe.touch({ setOffset, onSwipe: act })}
        onPress={() => void (swipe.isRecent() || dispatch(openConversationFromRow(row)))}
        onHold={() => onHold(conversationKey)}
        style={isAside ? [look.frame, { transform: [{ translateX: offset }] }] : look.frame}
      >
        <RowContent
          row={row}
          view={view}
          look={look}
          date={date}
          isFolder={settings.isFolder}
          isFollowable={isFollowable}
        />
      </RowFrame>
      {isFollowable && !isAside && <PatientFollow key={row.patientIppr} row={row} />}
    </>
  );
});
