import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import { TYPING_PAUSE, useDelayed } from '@/core/useDelayed';
import {
  type DisplayedPart,
  getMentionFilter,
  insertTagPsAtCursorPosition,
  type Mentionne,
} from './displayedParts.rules';
import { TextInputWithTagPs } from './TextInputWithTagPs';
import type { Focusable } from './TextInputWithTagPsProps';
import { type Texte, type TexteGarde, useTexteMessage } from './useTexteMessage';

export interface ChampMessageHandle {
  /** Stores the typed text in its message. */
  keep: () => void;
  /** Replaces the typed beginning of a name by a mention. */
  mention: (membre: Mentionne) => void;
}

interface ChampMessageProps {
  ref: Ref<ChampMessageHandle>;
  texte: TexteGarde;
  onKeepTexte: (idMessage: string, texte: Texte) => void;
  onEmptyChange: (isEmpty: boolean) => void;
  /** Called with the letters typed after an "@"; with null when no name is being typed. */
  onMentioning: (filter: string | null) => void;
  isSending: boolean;
}

/** How long to wait after a letter before looking for a mention, in milliseconds. */
const REST = 20;

/**
 * Finds out whether the user is typing a name to mention, a moment after the text or the cursor has changed. The cursor
 * is kept in a ref, so that moving it renders nothing.
 */
function useMentioning(parts: DisplayedPart[], onMentioning: ChampMessageProps['onMentioning']) {
  const cursor = useRef<number | null>(null);
  const filter = useRef<string | null>(null);
  const written = useRef(parts);
  const { delay } = useDelayed(REST);

  const lookSoon = () =>
    delay(() => {
      filter.current = getMentionFilter(written.current, cursor.current, filter.current);
      onMentioning(filter.current);
    });
  const onWritten = useEffectEvent(lookSoon);
  useEffect(() => {
    written.current = parts;
    onWritten();
  }, [parts]);

  const setCursorPosition = (position: number) => {
    if (position === cursor.current) return;
    cursor.current = position;
    lookSoon();
  };
  return { cursor, setCursorPosition };
}

/** The text field of a message: the only part of the composer that renders at each letter. */
export function ChampMessage(props: ChampMessageProps) {
  const { ref, texte, onKeepTexte, onEmptyChange, onMentioning, isSending } = props;
  const { parts, setParts, keep } = useTexteMessage(texte, onKeepTexte);
  const field = useRef<Focusable>(null);

  const isEmpty = parts.length === 0;
  useEffect(() => onEmptyChange(isEmpty), [isEmpty, onEmptyChange]);

  // A tapped notification may open another conversation before the field is left: the text is stored at each pause.
  const onPause = useEffectEvent(keep);
  useEffect(() => {
    // While a message is being sent, newly typed letters aren't stored: they belong to the next message.
    if (isSending) return;
    const timer = setTimeout(() => onPause(), TYPING_PAUSE);
    return () => clearTimeout(timer);
  }, [isSending, parts]);

  const { cursor, setCursorPosition } = useMentioning(parts, onMentioning);

  useImperativeHandle(ref, () => ({
    keep,
    mention(membre) {
      const inserted = insertTagPsAtCursorPosition(cursor.current ?? 0, membre, parts);
      if (inserted) setParts(inserted);
      field.current?.focus();
    },
  }));

  return (
    <TextInputWithTagPs
      ref={field}
      displayedParts={parts}
      setDisplayedParts={setParts}
      setCursorPosition={setCursorPosition}
      envoiEnCours={isSending}
      onBlur={keep}
    />
  );
}
