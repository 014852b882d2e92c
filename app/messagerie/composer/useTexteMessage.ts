import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { appState } from '@/platform/appState';
import type { Mention } from '../brouillon/brouillon.types';
import {
  type DisplayedPart,
  generateCommentaireFromDisplayedParts,
  generateDisplayedPartsFromCommentaire,
  getMentions,
} from './displayedParts.rules';

export interface Texte {
  commentaire: string;
  mentions: Mention[];
}

/** The text as it is stored in its message. */
export interface TexteGarde extends Texte {
  /** Identifies the message: it changes when another one is begun. */
  idMessage: string;
  /** The conversation in which it is written. */
  owner: string | null;
}

interface Saisie {
  garde: TexteGarde;
  parts: DisplayedPart[];
}

const read = (garde: TexteGarde): Saisie => ({
  garde,
  parts: generateDisplayedPartsFromCommentaire(garde.commentaire, garde.mentions),
});

/** When another message begins after a sending, what was typed after the sent text stays in the field. */
function follow({ garde: before, parts }: Saisie, garde: TexteGarde): Saisie {
  if (garde.commentaire || garde.owner === null || garde.owner !== before.owner) return read(garde);
  const commentaire = generateCommentaireFromDisplayedParts(parts);
  const added = commentaire.startsWith(before.commentaire) ? commentaire.slice(before.commentaire.length) : '';
  return { garde, parts: generateDisplayedPartsFromCommentaire(added, getMentions(parts)) };
}

/**
 * Holds the text while it is typed, so that no other part of the app renders at each letter. It is stored in its
 * message whenever it could be lost: when somebody pauses, or leaves the field, the composer or the app.
 */
export function useTexteMessage(garde: TexteGarde, onKeep: (idMessage: string, texte: Texte) => void) {
  const [saisie, setSaisie] = useState(() => read(garde));
  const isOther = saisie.garde.idMessage !== garde.idMessage;
  const current = isOther ? follow(saisie, garde) : saisie;
  if (isOther) setSaisie(current);

  // Read through a ref: handlers that changed at each letter would render every button again.
  const latest = useRef(current);
  useLayoutEffect(() => {
    latest.current = current;
  }, [current]);

  const setParts = (parts: DisplayedPart[]) => setSaisie((before) => ({ ...before, parts }));
  const keep = () => {
    const { garde: before, parts } = latest.current;
    const texte = { commentaire: generateCommentaireFromDisplayedParts(parts), mentions: getMentions(parts) };
    if (texte.commentaire === before.commentaire) return;
    const kept = { ...before, ...texte };
    latest.current = { garde: kept, parts };
    // Only `garde` is replaced, not the typed text: the user may have typed a letter since this render.
    setSaisie((now) => ({ ...now, garde: kept }));
    onKeep(before.idMessage, texte);
  };

  const keepLast = useEffectEvent(keep);
  useEffect(() => appState.addListener(() => keepLast()), []);
  // A layout effect ends before the screen's own effects, which close the conversation: the text is stored first.
  useLayoutEffect(() => () => keepLast(), []);

  return { parts: current.parts, setParts, keep };
}
