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

const withoutDates = ({ Date: _date, DateCreation: _creation, ...contenu }: Contenu) => contenu;

/** Whoever sends the same again, for want of an answer, gets the answer: the message doesn't leave twice. */
export function sendOnce(
  document: DocumentTravail,
  contenu: Contenu,
  send: (pieces: Piece[]) => NouvelleConversation,
): NouvelleConversation {
  const { envoi, fichiers } = document;
  if (envoi && isDeepStrictEqual(withoutDates(envoi.contenu), withoutDates(contenu))) return envoi.conversation;
  const conversation = send(fichiers);
  document.envoi = { contenu, conversation };
  document.fichiers = [];
  return conversation;
}
