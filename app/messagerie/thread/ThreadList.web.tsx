import {
  type CSSProperties,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';

import type { ThreadListProps } from './ThreadListProps';
import { createSteadyView, getDistance } from './steadyView';

// Whatever is drawn makes each typed letter a little slower.
const FIRST = 14;
const STEP = 14;

/**
 * The platform's list begins at the bottom by turning itself and each row upside down: browsers then draw every row as
 * a layer of its own with each typed letter, and screen readers begin at the end.
 */
export function ThreadList({ ref, ids, isTopDown, renderItem, onMove, onTouch, onEndReached }: ThreadListProps) {
  const scroller = useRef<HTMLDivElement>(null);
  /** Beyond the oldest row. */
  const end = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  /** Rows are drawn from the newest one to this one. */
  const [last, setLast] = useState(ids[FIRST - 1]);
  const count = Math.min(ids.length, Math.max(FIRST, ids.indexOf(last) + 1));
  const shown = ids.slice(0, count);
  if (!isTopDown) shown.reverse();

  const [steady] = useState(createSteadyView);
  useLayoutEffect(
    () =>
      scroller.current && content.current && !isTopDown ? steady.watch(scroller.current, content.current) : undefined,
    [isTopDown, steady],
  );
  // At once: a scroll event before the next frame would hold the rows where they have moved to.
  useLayoutEffect(() => steady.restore());

  const jump = useRef<{ id: string; block: ScrollLogicalPosition }>(null);
  const settle = () => {
    const row = jump.current && content.current?.children[shown.indexOf(jump.current.id)];
    if (!row) return;
    row.scrollIntoView({ block: jump.current?.block });
    jump.current = null;
    steady.hold();
  };
  useLayoutEffect(settle);
  useImperativeHandle(ref, () => ({
    scrollToNewest: () => scroller.current?.scrollTo({ top: scroller.current.scrollHeight, behavior: 'smooth' }),
    scrollTo(id, place) {
      jump.current = { id, block: place === 'middle' ? 'center' : 'end' };
      const index = ids.indexOf(id);
      if (index < count) settle();
      else setLast(ids[Math.min(ids.length, index + STEP) - 1]);
    },
  }));

  /** Draws more rows, and once all are drawn asks for more. */
  const extend = useEffectEvent(() => {
    if (count < ids.length) setLast(ids[Math.min(ids.length, count + STEP) - 1]);
    else onEndReached();
  });
  // Anew for each list: the new rows may not fill the view either.
  useEffect(() => {
    const isNear = ([{ isIntersecting }]: IntersectionObserverEntry[]) => isIntersecting && extend();
    const observer = new IntersectionObserver(isNear, { root: scroller.current, rootMargin: '50% 0px' });
    if (end.current) observer.observe(end.current);
    return () => observer.disconnect();
  }, [count, ids]);

  const onScroll = () => {
    if (!scroller.current) return;
    onMove(getDistance(scroller.current), scroller.current.clientHeight);
  };
  return (
    <div
      ref={scroller}
      onScroll={onScroll}
      onWheel={onTouch}
      onPointerDown={onTouch}
      onKeyDown={onTouch}
      style={SCROLLER}
    >
      {!isTopDown && <div ref={end} />}
      <div ref={content} style={isTopDown ? TOP_DOWN : BOTTOM_UP}>
        {shown.map((id) => (
          <div key={id}>{renderItem(id)}</div>
        ))}
      </div>
      {isTopDown && <div ref={end} />}
    </div>
  );
}

const SCROLLER: CSSProperties = {
  display: 'flex',
  flex: 1,
  flexDirection: 'column',
  minHeight: 0,
  overflowY: 'auto',
  overflowAnchor: 'none',
  contain: 'strict',
};
/** A few messages stand at the bottom. */
const BOTTOM_UP: CSSProperties = { marginTop: 'auto', padding: '8px 0' };
const TOP_DOWN: CSSProperties = { padding: '8px 0' };
