import { useEffect, useEffectEvent } from 'react';

import { alert } from '@/platform/alert';

interface DefaultAlertProps {
  message: string;
  titre?: string;
  onClickYes?: () => void;
  onClickNo?: () => void;
  /** Called when the alert is closed without an answer. */
  onDismiss?: () => void;
}

/** Opens a question in the system's alert when it mounts, and again only when the question itself changes. */
export function DefaultAlert({ message, titre = '', onClickYes, onClickNo, onDismiss }: DefaultAlertProps) {
  const answerYes = useEffectEvent(() => onClickYes?.());
  const answerNo = useEffectEvent(() => onClickNo?.());
  const dismiss = useEffectEvent(() => onDismiss?.());

  useEffect(() => {
    alert(
      titre,
      message,
      [
        { text: 'Non', style: 'cancel', onPress: () => answerNo() },
        { text: 'Oui', onPress: () => answerYes() },
      ],
      { cancelable: true, onDismiss: () => dismiss() },
    );
  }, [titre, message]);

  return null;
}
