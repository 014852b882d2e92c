import { type Boite, boiteOf, type Conversation, type Piece, visibleTo } from '../messagerie/records';
import type { Professionnel } from '../seed/people';
import { Refusal, type RegionRequest } from './types';

/** An account whose conversations the professional may see; by default his own. */
export function readAccount({ region, person }: RegionRequest, asked: unknown = person.idTechPs): Professionnel {
  const account = region.people.discussionsOf(person).find(({ idTechPs }) => idTechPs === String(asked));
  if (!account) throw new Refusal(403, { Message: 'Ce compte ne vous a pas délégué ses discussions.' });
  return account;
}

/** The professional's own account, or one that was delegated to him, even without its conversations. */
export function readReached({ region, person }: RegionRequest, asked: unknown = person.idTechPs): Professionnel {
  const account = region.people.reachedBy(person).find(({ idTechPs }) => idTechPs === String(asked));
  if (!account) throw new Refusal(403, { Message: 'Ce compte ne vous a pas été délégué.' });
  return account;
}

interface Held {
  conversation: Conversation;
  boite: Boite;
}

/** Finds a conversation in the inbox of an account, and refuses the request if it isn't there. */
export function readHeld(request: RegionRequest, idConversation: unknown, { idTechPs }: Professionnel): Held {
  const conversation = request.region.messagerieOf(request.edition).find(idConversation);
  const boite = conversation && boiteOf(conversation, idTechPs);
  if (!boite) throw new Refusal(403, { Message: 'Cette conversation ne concerne pas ce compte.' });
  return { conversation, boite };
}

/** Like `readHeld`, for changes: somebody who has left the conversation is refused. */
export function readTakenPart(request: RegionRequest, idConversation: unknown, account: Professionnel): Held {
  const held = readHeld(request, idConversation, account);
  if (held.boite.depart !== undefined) throw new Refusal(403, { Message: 'Ce compte a quitté la conversation.' });
  return held;
}

/** Finds a document in the messages that the professional may see. */
export function readPiece({ region, edition, person }: RegionRequest, idLocalDoc: unknown): Piece {
  const found = region.messagerieOf(edition).findPiece(idLocalDoc);
  const isVisible = region.people.discussionsOf(person).some(({ idTechPs }) => {
    const boite = found && boiteOf(found.conversation, idTechPs);
    return boite && visibleTo(boite, found.conversation).some(({ pieces }) => pieces.includes(found.piece));
  });
  if (!found || !isVisible) throw new Refusal(403, { Message: 'Ce document n’est pas dans vos messages.' });
  return found.piece;
}
