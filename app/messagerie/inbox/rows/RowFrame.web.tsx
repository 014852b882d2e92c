/*
 * Draws a row in the browser as one button, with a menu button beside it while the row is pointed
 * at or focused. Holding is timed by hand: pointer down starts a timer, and lifting, leaving or
 * moving too far stops it. The timer and the flag that a hold took place are shared by all rows.
 */
import { type PointerEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

import { createDomStyle } from './createDomStyle';
import { HOLD, type RowFrameProps } from './RowFrameProps';
import { RowMenuButton } from './RowMenuButton';

/** What happens in a row changes nothing around it; a finger that goes sideways moves the row, not the page. */
const own: object = { contain: 'content', touchAction: 'pan-y' };

const styles = StyleSheet.create({
  frame: {
    ...own,
    display: 'flex',
    flexDirection: 'column',
    width: '100%',
    borderWidth: 0,
    borderStyle: 'solid',
  },
});

const getFrameStyle = createDomStyle(styles.frame);

/** One pointer at a time holds a row. */
let holding: { timer: ReturnType<typeof setTimeout>; x: number; y: number } | null = null;
/**
 * Outlives the timer, since the browser still sends a click when a held button is let go; that
 * click must not open the row.
 */
let wasHeld = false;

function release(): void {
  if (holding) clearTimeout(holding.timer);
  holding = null;
}

function follow({ clientX, clientY }: PointerEvent): void {
  // A small tremble is allowed: 6 across and 8 down is exactly 10 and keeps the hold, 8 and 8 is
  // about 11.3 and ends it.
  if (holding && Math.hypot(clientX - holding.x, clientY - holding.y) > 10) release();
}

/** A plain element: a long list is made of hundreds of them. */
export function RowFrame({ label, onTouch, onPress, onHold, style, children }: RowFrameProps) {
  // Focus counts as pointing too. On blur it stays true if focus goes to the next sibling, the
  // menu button, which would otherwise vanish before the keyboard could use it.
  const [isPointed, setIsPointed] = useState(false);
  const leave = () => {
    release();
    setIsPointed(false);
  };

  return (
    <>
      <button
        type="button"
        aria-label={label}
        {...getFrameStyle(style)}
        onPointerDown={({ clientX: x, clientY: y, button }) => {
          onTouch();
          release();
          wasHeld = false;
          // Only the main button starts a hold; the context menu event deals with the secondary
          // one.
          if (button !== 0) return;
          const hold = () => {
            wasHeld = true;
            onHold();
          };
          holding = { timer: setTimeout(hold, HOLD), x, y };
        }}
        onPointerMove={follow}
        onPointerUp={release}
        onPointerCancel={release}
        onPointerEnter={({ pointerType }) => setIsPointed(pointerType === 'mouse')}
        onPointerLeave={leave}
        onFocus={() => setIsPointed(true)}
        onBlur={({ currentTarget, relatedTarget }) =>
          setIsPointed(currentTarget.nextElementSibling === relatedTarget && relatedTarget !== null)
        }
        onClick={() => wasHeld || onPress()}
        onContextMenu={(event) => {
          event.preventDefault();
          // Stops a running timer, which would otherwise call `onHold` a second time.
          release();
          onHold();
        }}
      >
        {children}
      </button>
      {isPointed && <RowMenuButton onPress={onHold} onPointedChange={setIsPointed} />}
    </>
  );
}
