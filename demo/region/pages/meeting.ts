/*
 * Serves the meeting page of each edition, where GET joins a room and POST hangs up. Both handlers
 * run behind guarded, which lets through only a guest whose token leads to a room that is still
 * open. They share room.present, a map from token to name: enter fills it, leave empties it, and
 * the last departure closes the room and tells the members of the conversation.
 */
import type { EditionCode } from '@/core/config/types';
import type { Answer, RegionRequest, Reply } from '../answers/types';
import { type Room, roomsOf, roomTokensOf } from '../messagerie/rooms';
import { EDITIONS } from '../seed/seed';
import { escape, form, page } from './html';
import { pageAnswer, pathOf } from './links';

const title = 'Visioconférence';

interface Guest {
  room: Room;
  token: string;
  name: string;
  idTechPs: string;
}

/** Reads the room, the token and the person from the address. Its two forms use different names for them. */
function readGuest(request: RegionRequest): Guest | undefined {
  const { roomName, tokenVisio, token = tokenVisio, libelleUser, name = libelleUser } = request.parameters;
  const admitted = roomTokensOf(request).read(token);
  // A token may still be readable after its room was closed, so the room must also be among the
  // open ones.
  const isOpen = admitted && [...roomsOf(request).values()].includes(admitted.room);
  return isOpen && admitted.room.name === roomName ? { ...admitted, token, name: name ?? '' } : undefined;
}

const guarded =
  (show: (request: RegionRequest, guest: Guest) => Reply) =>
  (request: RegionRequest): Reply => {
    const guest = readGuest(request);
    if (guest) return show(request, guest);
    return page({ title, status: 403, body: '<p role="alert">Ce lien ne donne pas accès à cette salle.</p>' });
  };

/** A script that shows without a reload who comes and goes. */
const WATCH = `setInterval(async () => {
  const fresh = new DOMParser().parseFromString(await (await fetch(location.href)).text(), 'text/html');
  document.querySelector('ul').replaceChildren(...fresh.querySelectorAll('li'));
}, 2000)`;

function enter(_request: RegionRequest, { room, token, name }: Guest): Reply {
  // The script of the page fetches it again every two seconds, which runs this line each time.
  // Because the token is the key, the repeats overwrite one entry.
  room.present.set(token, name);
  const present = [...new Set(room.present.values())].map((one) => `<li>${escape(one)}</li>`);
  const body = `<p>Salle <b>${escape(room.name)}</b>. Cette démonstration n’a ni image ni son.</p>
<p>Vous êtes ${escape(name)}.</p><h2>Présents</h2><ul>${present.join('')}</ul>${form([], 'Raccrocher')}`;
  return page({ title, body, script: WATCH });
}

function leave(request: RegionRequest, { room, token, idTechPs }: Guest): Reply {
  const tokens = roomTokensOf(request);
  // If somebody has joined twice, leaving one page removes him from both.
  for (const held of room.present.keys()) {
    // A token that can no longer be read counts as the leaver's own, so a stale entry doesn't keep
    // the room open.
    if (held !== token && (tokens.read(held)?.idTechPs ?? idTechPs) !== idTechPs) continue;
    room.present.delete(held);
    // Without its token, the next fetch of a page left open can't put the person back.
    tokens.take(held);
  }
  const { conversation } = room;
  if (room.present.size === 0 && conversation) {
    roomsOf(request).delete(conversation);
    conversation.isVisioStarted = false;
    request.region.live.to(conversation.membres).emit('visio-close', room.name, conversation.idConversation, idTechPs);
  }
  return page({ title, body: '<p>Vous avez raccroché. Vous pouvez fermer cette page.</p>' });
}

function pagesOf(edition: EditionCode): Answer[] {
  const start = pathOf(edition, 'URL_VISIO_WEB') ?? '';
  const path = edition === 'DANTEL' ? `${start}join/{roomName}` : start;
  return [pageAnswer(edition, 'GET', path, guarded(enter)), pageAnswer(edition, 'POST', path, guarded(leave))];
}

export const meetingPages: Answer[] = EDITIONS.flatMap(pagesOf);
