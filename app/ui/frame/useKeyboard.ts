import { useEffect, useState } from 'react';

import { keyboard } from '@/platform/keyboard';

interface KeyboardOptions {
  /** Told just before the keyboard shows, rather than once it has. */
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
