import { type CSSProperties, useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { useWindowDimensions } from 'react-native';

import { BLACK, BORDER_GREY, WHITE } from '@/ui/styles/shared';
import { findChange, generateDisplayedPartsFromChangedText, getDisplayedText, partTypes } from './displayedParts.rules';
import { BESIDE_KEYBOARD, PLACEHOLDER, type TextInputWithTagPsProps } from './TextInputWithTagPsProps';
import { useIsCramped } from './useIsCramped';

/** A character without width, which gives an empty last line its height. */
const END = '\u200B';

/**
 * A text field that highlights mentions. A browser's field has a single style: its own text is invisible and lies
 * exactly over a copy that shows the mentions.
 */
export function TextInputWithTagPs(props: TextInputWithTagPsProps) {
  const { ref, displayedParts, setDisplayedParts, setCursorPosition, envoiEnCours, onBlur } = props;
  const maxHeight = useIsCramped() ? BESIDE_KEYBOARD : 2 * BESIDE_KEYBOARD;
  const { width } = useWindowDimensions();
  const text = getDisplayedText(displayedParts);
  const field = useRef<HTMLTextAreaElement>(null);
  const copy = useRef<HTMLDivElement>(null);
  const room = useRef<HTMLDivElement>(null);
  const typed = useRef(text);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }), []);

  const follow = () => {
    if (field.current && copy.current) copy.current.style.transform = `translateY(${-field.current.scrollTop}px)`;
  };

  useLayoutEffect(() => {
    const element = field.current;
    if (!element) return;
    if (typed.current !== text) {
      // When a mention was inserted or deleted, the browser has moved the cursor to the end: it is put back.
      const { start, inserted } = findChange(typed.current, text);
      typed.current = text;
      if (document.activeElement === element) {
        element.setSelectionRange(start + inserted.length, start + inserted.length);
      }
      setCursorPosition(start + inserted.length);
    }
  });

  // The field's height is measured only when the number of lines may have changed.
  useLayoutEffect(() => {
    // While another screen covers this one, the copy has no height.
    if (room.current && copy.current?.offsetHeight) room.current.style.height = `${copy.current.offsetHeight}px`;
  }, [text, width]);

  // Browsers scroll to the cursor while somebody types, but not when the field becomes smaller.
  useEffect(() => {
    const element = field.current;
    if (!element) return;
    const observer = new ResizeObserver(() => {
      if (element.selectionEnd === element.value.length) element.scrollTop = element.scrollHeight;
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  return (
    <div style={{ ...frame, maxHeight }}>
      <div ref={room} />
      <div style={inside}>
        <div ref={copy} aria-hidden style={shared}>
          {displayedParts.map(({ partType, text: piece }, index) => (
            <span key={index} style={partType === partTypes.TAGPS ? mention : undefined}>
              {piece}
            </span>
          ))}
          {END}
        </div>
        <textarea
          ref={field}
          aria-label={PLACEHOLDER}
          placeholder={PLACEHOLDER}
          value={text}
          readOnly={envoiEnCours}
          onChange={({ target }) => {
            typed.current = target.value;
            setDisplayedParts(generateDisplayedPartsFromChangedText(target.value, displayedParts));
            setCursorPosition(target.selectionStart);
          }}
          onSelect={({ currentTarget }) => setCursorPosition(currentTarget.selectionStart)}
          onScroll={follow}
          onBlur={onBlur}
          style={text ? { ...input, color: 'transparent' } : input}
        />
      </div>
    </div>
  );
}

const frame: CSSProperties = {
  position: 'relative',
  flex: 1,
  minWidth: 0,
  boxSizing: 'border-box',
  overflow: 'hidden',
  border: `1px solid ${BORDER_GREY}`,
  borderRadius: 10,
  background: WHITE,
};

const inside: CSSProperties = { position: 'absolute', inset: 0, contain: 'strict' };

/** Styles that decide where each letter stands: the field and its copy must share them. */
const shared: CSSProperties = {
  boxSizing: 'border-box',
  padding: '11px 10px',
  font: '16px/20px -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif',
  letterSpacing: 0,
  whiteSpace: 'pre-wrap',
  overflowWrap: 'break-word',
  color: BLACK,
};

const input: CSSProperties = {
  ...shared,
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  margin: 0,
  border: 0,
  outline: 'none',
  resize: 'none',
  background: 'none',
  caretColor: BLACK,
  // A scroll bar would make the field's text narrower than its copy.
  scrollbarWidth: 'none',
};

/** A mention looks bold by its shadow: really bold letters would be wider than those of the field. */
const mention: CSSProperties = { color: 'blue', textShadow: '0.3px 0 blue' };
