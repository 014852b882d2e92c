/** @jest-environment node */
import type { InfosVisio } from '@/api/v2/VisioClient';
import type { EditionCode } from '@/core/config/types';
import { pathOf } from './pages/links';
import { COLLEGUES, COMPTES } from './seed/accounts';
import { SUJETS } from './seed/knownConversations';
import { TELECONSULTATION } from './seed/knownDocuments';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

let region: TestRegion;
// Both rows of the table share this region. They work on different editions, so the room of one
// doesn't meet the other.
beforeAll(async () => {
  region = await openTestRegion({ conversations: 20, messages: 2 });
});
afterAll(() => region.close());

/**
 * Gives the professional's identifier and a function that sends requests with his certificate. A
 * request with a body becomes a POST, one without a GET.
 */
function appOf(edition: EditionCode, { login }: { login: string }) {
  const idTechPs = region.people.findLogin(edition, login)?.idTechPs ?? '';
  const pfx = region.certificateOf(idTechPs);
  const ask = (path: string, body?: object) =>
    call(region.base(edition, 'securedServices') + path, { method: body ? 'POST' : 'GET', body, pfx });
  return { idTechPs, ask };
}

/**
 * Each row holds the edition, the service in the start address, the prefixes for GetInfosVisio and
 * StartVisioPs, and the end of the link to the site. The token is appended to that end, so it must
 * finish with "=". For room r1 and token t the second row gives "join/r1?name=Dr%20A&token=t".
 */
const WAYS = [
  ['VORNE', 'conversations', '/api/Messagerie', '/Teleconsultation', '?roomName={room}&libelleUser=Dr%20A&tokenVisio='],
  ['DANTEL', 'visio', '/api/v2/visio', '', 'join/{room}?name=Dr%20A&token='],
] as const;

test.each(WAYS)(
  '%s: a room lets in its members until the last one hangs up',
  async (edition, service, infos, prefix, form) => {
    const [member, stranger] = [COLLEGUES[edition], COMPTES[edition].medecin].map((one) => appOf(edition, one));
    // This is the region's own object, not an answer from a server, so later expectations see its
    // messages and its isVisioStarted change.
    const conversation = region
      .messagerieOf(edition)
      .heldBy(member.idTechPs)
      .find(({ sujet }) => sujet === SUJETS.sansLui);
    const start = ({ ask, idTechPs }: typeof member) =>
      ask(`/api/v2/${service}/Chat/${conversation?.idConversation}/start-visio`, { infoPsIdentifie: { idTechPs } });
    const askInfos = ({ ask }: typeof member, room: string) => ask(`${infos}/GetInfosVisio?roomName=${room}`);
    const visit = (room: string, token: string, method = 'GET') =>
      call(region.base(edition, 'site') + pathOf(edition, 'URL_VISIO_WEB') + form.replace('{room}', room) + token, {
        method,
      });

    expect((await start(stranger)).status).toBe(403);
    const { text: room } = await start(member);
    // A second start joins the room that is already open: same name, and still a single message
    // with the link.
    expect((await start(member)).text).toBe(room);
    expect(conversation?.messages.filter(({ texte }) => texte.includes('/visio'))).toHaveLength(1);
    expect((await askInfos(stranger, room)).status).toBe(403);

    const startOf = (IdTeleconsultation: string) => member.ask(`${prefix}/StartVisioPs`, { IdTeleconsultation });
    expect((await startOf('tc-0')).status).toBe(404);
    // A second room, opened by the same member, gives the next check a token that is valid but
    // belongs elsewhere.
    const { roomName: otherRoom } = (await startOf(TELECONSULTATION)).json<{ roomName: string }>();

    const { jwtToken } = (await askInfos(member, room)).json<InfosVisio>();
    // A missing token and the token of another room are both refused, so a token opens just its
    // own room.
    expect([(await visit(room, '')).status, (await visit(otherRoom, jwtToken)).status]).toEqual([403, 403]);
    expect((await visit(room, jwtToken)).text).toContain('<li>Dr A</li>');
    // The POST hangs up. Nobody else has entered, so the room closes, and the token that worked a
    // moment ago gets 403.
    await visit(room, jwtToken, 'POST');
    expect(conversation?.isVisioStarted).toBe(false);
    expect((await visit(room, jwtToken)).status).toBe(403);
  },
);
