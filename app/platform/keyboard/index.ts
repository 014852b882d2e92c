import { AccessibilityInfo, Keyboard, Platform } from 'react-native';

import type { Keyboard as KeyboardService } from './types';

// Android announces the keyboard only once it has appeared or gone.
const EVENTS = {
  willShow: Platform.OS === 'ios' ? 'keyboardWillShow' : 'keyboardDidShow',
  didShow: 'keyboardDidShow',
  willHide: Platform.OS === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide',
  didHide: 'keyboardDidHide',
} as const;

export const keyboard: KeyboardService = {
  addListener(name, listener) {
    const subscription = Keyboard.addListener(EVENTS[name], () => listener());
    return () => subscription.remove();
  },
  dismiss: () => Keyboard.dismiss(),
  getHeight: () => Keyboard.metrics()?.height ?? 0,
  enter: (view) => AccessibilityInfo.sendAccessibilityEvent(view, 'focus'),
};
