import { Alert } from 'react-native';

import { appState } from '../appState';
import { startGlance } from './glance';
import type { ShowAlert } from './types';

export type { AlertButton } from './types';

/** The alerts without an answer, the newest last: Android closes an alert when another one opens. */
let unanswered: (() => void)[] = [];
let stopWaiting: (() => void) | undefined;

/** Shows the newest alert once the app is in front: Android forgets an alert that opens in the background. */
function showNewest(): void {
  stopWaiting?.();
  stopWaiting = undefined;
  if (appState.getCurrent() === 'background') stopWaiting = appState.addListener(showNewest);
  else unanswered.at(-1)?.();
}

export const alert: ShowAlert = (title, text, buttons = [{ text: 'OK' }], options = {}) => {
  const isNewest = () => unanswered.at(-1) === show;
  const answer = (run?: () => void) => {
    const wasNewest = isNewest();
    unanswered = unanswered.filter((other) => other !== show);
    const former = unanswered.at(-1);
    run?.();
    // Shows the former alert again, unless the answer has opened a new one.
    if (wasNewest && former && former === unanswered.at(-1)) showNewest();
  };
  const show = () => {
    const isTooEarly = startGlance();
    // Android closes the alert with any touch of a button. An iPhone takes no touches while its alert opens.
    const press = (run?: () => void) => (isTooEarly() ? showNewest() : answer(run));
    Alert.alert(
      title,
      text,
      buttons.map((button) => ({ ...button, onPress: () => press(button.onPress) })),
      { ...options, onDismiss: () => isNewest() && answer(options.onDismiss) },
    );
  };
  unanswered.push(show);
  showNewest();
};
