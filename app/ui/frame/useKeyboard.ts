import { useEffect, useState } from 'react';

import { keyboard } from '@/platform/keyboard';

interface KeyboardOptions {
  /** Reports the keyboard just before it appears, rather than afterwards. */
  useWillShow?: boolean;
  useWillHide?: boolean;
}

export function useKeyboard({ useWillShow = true, useWillHide = true }: KeyboardOptions = {}) {
  const [isKeyboardShown, setIsKeyboardShown] = useState(false);

  useEffect(
    () => keyboard.addListener(useWillShow ? 'willShow' : 'didShow', () => setIsKeyboardShown(true)),
    [useWillShow],
  );
  useEffect(
    () => keyboard.addListener(useWillHide ? 'willHide' : 'didHide', () => setIsKeyboardShown(false)),
    [useWillHide],
  );

  const dismiss = () => {
    keyboard.dismiss();
    setIsKeyboardShown(false);
  };
  return { isKeyboardShown, dismiss };
}
