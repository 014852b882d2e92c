import { type FocusEvent, type MouseEvent, type PointerEvent, useState } from 'react';

/**
 * Tells whether the mouse or the keyboard's focus is on something, which then shows a menu button: browsers have no
 * accessibility actions. Its view takes the handlers; `onContextMenu` is called in place of the browser's own menu.
 */
export function usePointing(onContextMenu?: () => void) {
  const [isPointed, setIsPointed] = useState(false);
  const handlers = {
    onPointerEnter: ({ pointerType }: PointerEvent) => setIsPointed(pointerType === 'mouse'),
    onPointerLeave: () => setIsPointed(false),
    onFocus: ({ target }: FocusEvent) => target.matches(':focus-visible') && setIsPointed(true),
    onBlur: ({ currentTarget, relatedTarget }: FocusEvent) =>
      currentTarget.contains(relatedTarget) || setIsPointed(currentTarget.matches(':hover') && isPointed),
    ...(onContextMenu && {
      onContextMenu: (event: MouseEvent) => {
        event.preventDefault();
        onContextMenu();
      },
    }),
  };
  return { isPointed, handlers };
}
