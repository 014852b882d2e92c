import { type CSSProperties, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { shallowEqual } from 'react-redux';

import { ListFooter } from './ListFooter';
import { ListState } from './ListState';
import { RefreshButton } from './RefreshButton';
import { type RowListProps, ROWS_ON_A_PHONE } from './RowListProps';
import { getSpan, type Span } from './span.rules';

/** Of a row that was never drawn. */
const USUAL_HEIGHT = 80;
const FIRST: Span = { start: 0, end: ROWS_ON_A_PHONE, above: 0, below: 0 };

/** The platform's list wraps and watches each row; in a browser that delays the first ones. */
export function RowList(props: RowListProps) {
  const scroller = useRef<HTMLDivElement>(null);
  return (
    <div ref={scroller} style={SCROLLER}>
      <RefreshButton />
      {props.keys.length > 0 ? <NearRows {...props} scroller={scroller} /> : <ListState />}
      <ListFooter />
    </div>
  );
}

/** Draws the rows in view and those within two screens of it. */
function NearRows({
  keys,
  renderItem,
  onEndReached,
  scroller,
}: RowListProps & { scroller: RefObject<HTMLElement | null> }) {
  const drawn = useRef<HTMLDivElement>(null);
  const heights = useRef(new Map<string, number>());
  /** How many rows there were when the end was last told. */
  const told = useRef(0);
  const [span, setSpan] = useState(FIRST);
  const shown = keys.slice(span.start, span.end);

  const follow = useEffectEvent(({ scrollTop, clientHeight }: HTMLElement) => {
    // Under another screen nothing has a height.
    if (clientHeight === 0 || !drawn.current) return;
    for (const [index, cell] of Array.from(drawn.current.children).entries()) {
      heights.current.set(shown[index], (cell as HTMLElement).offsetHeight);
    }
    const all = keys.map((key) => heights.current.get(key) ?? USUAL_HEIGHT);
    const next = getSpan(all, scrollTop - 2 * clientHeight, scrollTop + 3 * clientHeight);
    if (!shallowEqual(next, span)) setSpan(next);

    const isNearEnd = all.reduce((sum, height) => sum + height) < scrollTop + 1.5 * clientHeight;
    if (isNearEnd && told.current !== keys.length) onEndReached();
    told.current = isNearEnd ? keys.length : 0;
  });

  // Anew for each list, in the frame after the one that shows its first rows.
  useEffect(() => {
    const element = scroller.current;
    if (!element) return undefined;
    const onMove = () => follow(element);
    let frame = 0;
    const observer = new ResizeObserver(() => (frame = requestAnimationFrame(onMove)));
    observer.observe(element);
    element.addEventListener('scroll', onMove, { passive: true });
    return () => {
      observer.disconnect();
      cancelAnimationFrame(frame);
      element.removeEventListener('scroll', onMove);
    };
  }, [keys, scroller]);

  return (
    <>
      <div style={{ ...ROOM, height: span.above }} />
      <div ref={drawn}>
        {shown.map((key) => (
          <div key={key} style={CELL}>
            {renderItem(key)}
          </div>
        ))}
      </div>
      <div style={{ ...ROOM, height: span.below }} />
    </>
  );
}

const SCROLLER: CSSProperties = { flex: 1, minHeight: 0, overflowX: 'hidden', overflowY: 'auto', contain: 'strict' };
/** The browser keeps a row in its place when another one comes above it. */
const ROOM: CSSProperties = { overflowAnchor: 'none' };
const CELL: CSSProperties = { position: 'relative' };
