import { useEffect } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { alert } from '@/platform/alert';
import { setShowPopupLeave } from '../boites/messagerieSlice';
import { leaveConversation } from '../conversation/conversationActions';

const QUESTION =
  'Vous ne recevrez plus les nouveaux messages. Vous ne pourrez plus éditer de synthèse de cette conversation.';

/** Asks for a confirmation before the user leaves the conversation. */
export function useLeaveQuestion(): void {
  const dispatch = useCommonDispatch();
  const isAsked = useCommonSelector(({ messagerie }) => messagerie.showPopupLeave);

  useEffect(() => {
    if (!isAsked) return;
    const stay = () => dispatch(setShowPopupLeave(false));
    // A notification can open another conversation while the alert is shown. The answer must not apply to that one.
    let isMeant = true;
    const leave = () => void (isMeant && dispatch(leaveConversation(true)));
    alert(
      '',
      QUESTION,
      [
        { text: 'Non', style: 'cancel', onPress: stay },
        { text: 'Oui', onPress: leave },
      ],
      // Closing the question without an answer means "no": otherwise the menu couldn't ask it again.
      { cancelable: true, onDismiss: stay },
    );
    return () => {
      isMeant = false;
    };
  }, [dispatch, isAsked]);
}
