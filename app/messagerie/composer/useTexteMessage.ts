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

/** A text as the message that it belongs to holds it. */
export interface TexteGarde extends Texte {
  /** Tells the message from the ones before and after it. */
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

/** Another message has taken the place: after a sending, what was written beyond the text that left stays. */
function follow({ garde: before, parts }: Saisie, garde: TexteGarde): Saisie {
  if (garde.commentaire || garde.owner === null || garde.owner !== before.owner) return read(garde);
  const commentaire = generateCommentaireFromDisplayedParts(parts);
  const added = commentaire.startsWith(before.commentaire) ? commentaire.slice(before.commentaire.length) : '';
  return { garde, parts: generateDisplayedPartsFromCommentaire(added, getMentions(parts)) };
}

/**
 * The text while it is typed: no other part of the app works on a letter. Its message gets it where it could be lost:
 * on leaving the field, the composer or the app.
 */
export function useTexteMessage(garde: TexteGarde, onKeep: (idMessage: string, texte: Texte) => void) {
  const [saisie, setSaisie] = useState(() => read(garde));
  const isOther = saisie.garde.idMessage !== garde.idMessage;
  const current = isOther ? follow(saisie, garde) : saisie;
  if (isOther) setSaisie(current);

  // Handlers that followed each letter would draw every button again.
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
    // A letter may be on its way to the next drawing.
    setSaisie((now) => ({ ...now, garde: kept }));
    onKeep(before.idMessage, texte);
  };

  const keepLast = useEffectEvent(keep);
  useEffect(() => appState.addListener(() => keepLast()), []);
  // Before the effects of the screen, which closes the conversation when it goes.
  useLayoutEffect(() => () => keepLast(), []);

  return { parts: current.parts, setParts, keep };
}
