import { type Boite, boiteOf, type Conversation, type Piece, visibleTo } from '../messagerie/records';
import type { Professionnel } from '../seed/people';
import { Refusal, type RegionRequest } from './types';

/** An account whose discussions the professional may see: his own unless another one is named. */
export function readAccount({ region, person }: RegionRequest, asked: unknown = person.idTechPs): Professionnel {
  const account = region.people.discussionsOf(person).find(({ idTechPs }) => idTechPs === String(asked));
  if (!account) throw new Refusal(403, { Message: 'Ce compte ne vous a pas délégué ses discussions.' });
  return account;
}

/** One that was delegated to him, discussions or not. */
export function readReached({ region, person }: RegionRequest, asked: unknown = person.idTechPs): Professionnel {
  const account = region.people.reachedBy(person).find(({ idTechPs }) => idTechPs === String(asked));
  if (!account) throw new Refusal(403, { Message: 'Ce compte ne vous a pas été délégué.' });
  return account;
}

interface Held {
  conversation: Conversation;
  boite: Boite;
}

/** A conversation in the inbox of an account. */
export function readHeld(request: RegionRequest, idConversation: unknown, { idTechPs }: Professionnel): Held {
  const conversation = request.region.messagerieOf(request.edition).find(idConversation);
  const boite = conversation && boiteOf(conversation, idTechPs);
  if (!boite) throw new Refusal(403, { Message: 'Cette conversation ne concerne pas ce compte.' });
  return { conversation, boite };
}

/** The same for whoever wants to change something: not after he has left. */
export function readTakenPart(request: RegionRequest, idConversation: unknown, account: Professionnel): Held {
  const held = readHeld(request, idConversation, account);
  if (held.boite.depart !== undefined) throw new Refusal(403, { Message: 'Ce compte a quitté la conversation.' });
  return held;
}

/** A document of a message that the professional sees in one of his inboxes. */
export function readPiece({ region, edition, person }: RegionRequest, idLocalDoc: unknown): Piece {
  const found = region.messagerieOf(edition).findPiece(idLocalDoc);
  const isVisible = region.people.discussionsOf(person).some(({ idTechPs }) => {
    const boite = found && boiteOf(found.conversation, idTechPs);
    return boite && visibleTo(boite, found.conversation).some(({ pieces }) => pieces.includes(found.piece));
  });
  if (!found || !isVisible) throw new Refusal(403, { Message: 'Ce document n’est pas dans vos messages.' });
  return found.piece;
}
