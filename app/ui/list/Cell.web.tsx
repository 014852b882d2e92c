import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

import { useLateLayout } from './useLateLayout';

type Parent = HTMLElement & { moveBefore?: (node: Node, next: Node | null) => void };

const PAUSE = 100;

const timers = new WeakMap<Parent, ReturnType<typeof setTimeout>>();

/** Puts the cells in the order in which they are seen. `moveBefore`, unlike `insertBefore`, keeps a row's focus. */
function sortCells(parent: Parent): void {
  const getTop = (cell: Element) => parseFloat((cell as HTMLElement).style.top);
  const cells = Array.from(parent.children).sort((one, other) => getTop(one) - getTop(other));
  for (const [position, cell] of cells.entries()) {
    const present = parent.children[position];
    if (present !== cell) parent.moveBefore?.(cell, present);
  }
}

function sortSoon(parent: Parent): void {
  // React may also move cells whose row stays the same: the order is checked after each move.
  if (!timers.has(parent)) new MutationObserver(() => sortSoon(parent)).observe(parent, { childList: true });
  clearTimeout(timers.get(parent));
  timers.set(parent, setTimeout(sortCells, PAUSE, parent));
}

/**
 * FlashList reuses its cells in any order, but in a browser the keyboard and the screen reader follow the document: it
 * is sorted after each change.
 */
export function Cell({ ref, index, ...props }: ViewProps & { ref: Ref<View | null>; index: number }) {
  const view = useRef<View>(null);
  useImperativeHandle<View | null, View | null>(ref, () => view.current, []);
  useEffect(() => {
    const cell: unknown = view.current;
    const parent = cell instanceof HTMLElement && cell.parentElement;
    if (parent) sortSoon(parent);
  }, [index]);
  return <View ref={view} {...props} onLayout={useLateLayout(props.onLayout)} />;
}
