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
  /** Gives the text to its message. */
  keep: () => void;
  /** Puts a mention in place of what was typed of the name. */
  mention: (membre: Mentionne) => void;
}

interface ChampMessageProps {
  ref: Ref<ChampMessageHandle>;
  texte: TexteGarde;
  onKeepTexte: (idMessage: string, texte: Texte) => void;
  onEmptyChange: (isEmpty: boolean) => void;
  /** What has been typed of a member's name behind an "@"; null when nobody is being mentioned. */
  onMentioning: (filter: string | null) => void;
  isSending: boolean;
  /** The message gets the text at each pause in the typing too. */
  isKeptAtPauses?: boolean;
}

/** A burst of letters is looked at once. */
const REST = 20;

/** Tells, once text and cursor rest, whether a name is being typed. A cursor that moves draws nothing again. */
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

/** The only part of the composer that works on each letter. */
export function ChampMessage(props: ChampMessageProps) {
  const { ref, texte, onKeepTexte, onEmptyChange, onMentioning, isSending, isKeptAtPauses } = props;
  const { parts, setParts, keep } = useTexteMessage(texte, onKeepTexte);
  const field = useRef<Focusable>(null);

  const isEmpty = parts.length === 0;
  useEffect(() => onEmptyChange(isEmpty), [isEmpty, onEmptyChange]);

  const onPause = useEffectEvent(keep);
  useEffect(() => {
    if (!isKeptAtPauses) return;
    const timer = setTimeout(() => onPause(), TYPING_PAUSE);
    return () => clearTimeout(timer);
  }, [isKeptAtPauses, parts]);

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
