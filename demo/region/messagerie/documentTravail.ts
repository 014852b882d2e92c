import { isDeepStrictEqual } from 'node:util';

import type { NouvelleConversation } from '@/api/v2/WorkflowClient.types';
import type { Piece } from './records';

type Contenu = Record<string, unknown>;

/** A message that somebody is writing, with the files that will leave with it. */
export interface DocumentTravail {
  id: string;
  /** Whose certificate began it: nobody else sees it. */
  redacteur: string;
  /** What the older road saves of the message; the newer one gives all of it when it sends. */
  contenu: Contenu;
  /** By the identifier that the document keeps once it has left. */
  fichiers: Piece[];
  envoi?: { contenu: Contenu; conversation: NouvelleConversation };
}

/** Each save renews the dates, and the first one can't know the identifier yet. */
const whatIsSaid = ({ Id: _id, Date: _date, DateCreation: _creation, ...contenu }: Contenu) => contenu;

/**
 * Whoever sends the same again, for want of an answer, gets the answer: the message doesn't leave twice. What he has
 * changed or attached since is another message, or it would be lost.
 */
export function sendOnce(
  document: DocumentTravail,
  contenu: Contenu,
  send: (pieces: Piece[]) => NouvelleConversation,
): NouvelleConversation {
  const { envoi, fichiers } = document;
  if (envoi && fichiers.length === 0 && isDeepStrictEqual(whatIsSaid(envoi.contenu), whatIsSaid(contenu))) {
    return envoi.conversation;
  }
  const conversation = send(fichiers);
  document.envoi = { contenu, conversation };
  document.fichiers = [];
  return conversation;
}
