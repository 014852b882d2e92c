/*
 * Starts video calls and lets people into their rooms. A start stores a room, under its
 * conversation or its teleconsultation's id, and returns the room's name; admit then finds the
 * room by that name and issues a token for it, so a start has to come first. All editions share
 * these functions, but VORNE reaches them through operations and a path of its own.
 */
import type { InfoPs } from '@/api/conversation.types';
import { MessagerieClient } from '@/api/v1/MessagerieClient';
import { ConversationClient } from '@/api/v2/ConversationClient';
import { type InfosVisio, VisioClient } from '@/api/v2/VisioClient';
import { announceMessage } from '../messagerie/announce';
import type { Conversation } from '../messagerie/records';
import { createRoom, roomsOf, roomTokensOf } from '../messagerie/rooms';
import { notify } from '../notify';
import { siteOf } from '../region';
import { TELECONSULTATION } from '../seed/knownDocuments';
import type { Professionnel } from '../seed/people';
import { EDITIONS } from '../seed/seed';
import { readAccount, readTakenPart } from './access';
import {
  type Answer,
  answer,
  legacyAnswer,
  readActing,
  readFields,
  Refusal,
  type RegionRequest,
  requireTexts,
} from './types';

/**
 * Writes the call into the conversation, announces that message, then notifies the other members.
 * The message's author is the account that calls, its sender the person who makes the request; the
 * two may differ.
 */
function ring(request: RegionRequest, conversation: Conversation, caller: Professionnel): void {
  const { region, edition, person } = request;
  const { idConversation, membres } = conversation;
  const texte = `Visioconférence lancée : [rejoindre l’appel](${siteOf(region, edition)}/kelpra/visio.aspx)`;
  region.messagerieOf(edition).write(conversation, { auteur: caller.idTechPs, expediteur: person.idTechPs, texte });
  announceMessage(region, conversation, person.idTechPs);
  // VORNE's app joins the title and the text to one sentence; the others show only the text.
  const notification =
    edition === 'VORNE'
      ? { title: caller.libelle, body: 'vous appelle en vidéo' }
      : { title: 'Appel vidéo', body: `${caller.libelle} vous appelle en vidéo` };
  for (const id of membres) {
    const member = region.people.get(id);
    // Both the calling account and the person behind it are left out, so that nobody is rung by
    // their own call. A member who isn't among the region's people is passed over.
    if (!member || member === caller || member === person) continue;
    // The sending isn't awaited: the start answers without waiting for the phones.
    void notify(region, member, { notification, data: { type: 'visio', idConversation } });
  }
}

/** Starts a call. The phones ring only at the first start: later ones are people who join. */
function start(request: RegionRequest): string {
  const asked = readFields(request).infoPsIdentifie as InfoPs | undefined;
  const account = readAccount(request, asked?.idTechPs);
  const { conversation } = readTakenPart(request, request.parameters.idConversation, account);
  // The key is the conversation object itself, not its id. A room found here ends the start before
  // a second message is written.
  const running = roomsOf(request).get(conversation);
  if (running) return running.name;
  const room = createRoom(conversation);
  roomsOf(request).set(conversation, room);
  conversation.isVisioStarted = true;
  ring(request, conversation, account);
  return room.name;
}

function admit(request: RegionRequest): InfosVisio {
  const { region, edition, person, parameters } = request;
  // Rooms aren't stored under their names, so the search goes through the values.
  const room = [...roomsOf(request).values()].find(({ name }) => name === parameters.roomName);
  if (!room) throw new Refusal(404, { Message: 'Cette salle n’existe pas.' });
  // One of the person's discussion accounts has to be a member of the room's conversation. A room
  // without a conversation has no members to compare, and `?? true` then accepts the account.
  const isMember = ({ idTechPs }: Professionnel) => room.conversation?.membres.includes(idTechPs) ?? true;
  if (!region.people.discussionsOf(person).some(isMember)) {
    throw new Refusal(403, { Message: 'Cette salle ne concerne pas ce compte.' });
  }
  // The token names the person, even when it's another of their accounts that is the member.
  const jwtToken = roomTokensOf(request).issue({ room, idTechPs: person.idTechPs });
  // `host` keeps a port that the site's address names; `hostname` would lose it.
  return { jwtToken, server: new URL(siteOf(region, edition)).host, keepAliveRate: 30 };
}

function startTeleconsultation(request: RegionRequest) {
  readActing(request);
  const { IdTeleconsultation: id } = requireTexts(request, 'IdTeleconsultation');
  if (id !== TELECONSULTATION) throw new Refusal(404, { Message: 'Téléconsultation inconnue.' });
  // A second start finds the first one's room under the same id, so both callers get the same name
  // and meet.
  const room = roomsOf(request).get(id) ?? createRoom();
  roomsOf(request).set(id, room);
  return { roomName: room.name };
}

const VORNE: Answer[] = [
  answer('securedServices', ConversationClient.operations.startVisio, start),
  answer('securedServices', MessagerieClient.operations.getInfosVisio, admit),
  legacyAnswer('securedServices', 'POST', '/Teleconsultation/StartVisioPs', startTeleconsultation),
];

const OTHERS: Answer[] = [
  answer('securedServices', VisioClient.operations.startVisio2, start),
  answer('securedServices', VisioClient.operations.getInfosVisio, admit),
  legacyAnswer('securedServices', 'POST', '/StartVisioPs', startTeleconsultation),
];

/**
 * Each answer is copied with its edition, since the entries of OTHERS are used once for every
 * edition but VORNE.
 */
export const visioAnswers: Answer[] = EDITIONS.flatMap((edition) =>
  (edition === 'VORNE' ? VORNE : OTHERS).map((one) => ({ ...one, edition })),
);
