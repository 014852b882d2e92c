import { isDeepStrictEqual } from 'node:util';

import type { NouvelleConversation } from '@/api/v2/WorkflowClient.types';
import type { Piece } from './records';

type Contenu = Record<string, unknown>;

/** A message that somebody is writing, with the files that will be sent with it. */
export interface DocumentTravail {
  id: string;
  /** The professional who began the message: nobody else may see it. */
  redacteur: string;
  /** The message as the older way of sending saves it. The newer way sends it only at the end. */
  contenu: Contenu;
  /** The files, by identifier. */
  fichiers: Piece[];
  envoi?: { contenu: Contenu; conversation: NouvelleConversation };
}

/** The content of a message without its identifier and dates, which change at each save. */
const whatIsSaid = ({ Id: _id, Date: _date, DateCreation: _creation, ...contenu }: Contenu) => contenu;

/**
 * Sends a message once. If the same one is sent again because its answer was lost, only the answer is repeated. With a
 * changed text or a new file it counts as another message, which must not be lost.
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
