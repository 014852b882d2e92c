import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';

import { getMentionFilter, insertTagPsAtCursorPosition, type Mentionne } from './displayedParts.rules';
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
}

/** A burst of letters is looked at once. */
const REST = 20;

/** The only part of the composer that works on each letter. */
export function ChampMessage(props: ChampMessageProps) {
  const { ref, texte, onKeepTexte, onEmptyChange, onMentioning, isSending } = props;
  const { parts, setParts, keep } = useTexteMessage(texte, onKeepTexte);
  const [cursorPosition, setCursorPosition] = useState<number | null>(null);
  const field = useRef<Focusable>(null);
  const filter = useRef<string | null>(null);

  const isEmpty = parts.length === 0;
  useEffect(() => onEmptyChange(isEmpty), [isEmpty, onEmptyChange]);

  useEffect(() => {
    const timer = setTimeout(() => {
      filter.current = getMentionFilter(parts, cursorPosition, filter.current);
      onMentioning(filter.current);
    }, REST);
    return () => clearTimeout(timer);
  }, [parts, cursorPosition, onMentioning]);

  useImperativeHandle(ref, () => ({
    keep,
    mention(membre) {
      const inserted = insertTagPsAtCursorPosition(cursorPosition ?? 0, membre, parts);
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
