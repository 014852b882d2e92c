/** @jest-environment node */
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import { COMPTES } from '../seed/accounts';
import { EDITIONS } from '../seed/seed';
import { call, openTestRegion, type TestRegion } from '../testing/testRegion';

let region: TestRegion;

beforeAll(async () => {
  region = await openTestRegion();
});
afterAll(() => region.close());

/**
 * Links that aren't pages of the web site: live events, data of other screens, and the meeting page,
 * which needs a room's token.
 */
const NO_PAGES = ['WEBSOCKET_SERVER', 'CARTOGRAPHIE_PS_LIST', 'URL_VISIO_WEB'];

test.each(EDITIONS)('%s: every page that the app opens is there', async (edition) => {
  const links = Object.entries(ENVIRONMENTS[edition].INT().liens).filter(([name]) => !NO_PAGES.includes(name));
  const answers = await Promise.all(
    links.map(async ([name, address]) => {
      const { pathname, search } = new URL(address.includes('://') ? address : `https://${address}`);
      // In a parsed address the braces of "{0}" are percent-encoded, so the placeholder is sought
      // as "%7B0%7D" and 12 serves as a sample identifier.
      const { status, text } = await call(region.base(edition, 'site') + pathname.replace('%7B0%7D', '12') + search);
      // Signing out wants an identity token, and this test has none, so 400 is the right answer
      // for that link.
      const isDocument = name === 'DISCONNECT_QORB' ? status === 400 : status === 200;
      // A good link gives null and a bad one its name, so a failure lists the broken links.
      return isDocument && text.startsWith(pathname.endsWith('.pdf') ? '%PDF' : '<!doctype') ? null : name;
    }),
  );
  expect(answers.filter(Boolean)).toEqual([]);
});

test('a web token opens one page signed in, once, and no address outside the region', async () => {
  const person = region.people.findLogin('VORNE', COMPTES.VORNE.medecin.login);
  const pfx = region.certificateOf(person?.idTechPs ?? '');
  const ask = (targetApplicationUrl: string) => {
    const body = { targetApplicationUrl, idTechPsIdentifie: person?.idTechPs };
    return call(`${region.base('VORNE', 'tokenAccessService')}/GenerateWebToken`, { method: 'POST', pfx, body });
  };
  const target = `${region.base('VORNE', 'site')}/imagerie`;
  const { AuthenticationUrl } = (await ask(target)).json<{ AuthenticationUrl: string }>();
  const opened = await call(AuthenticationUrl);
  expect(opened.headers.location).toBe(target);
  // Only the name and value go back to the server, as from a browser. The attributes after the
  // first semicolon are dropped.
  const Cookie = String(opened.headers['set-cookie']).split(';')[0];
  expect((await call(target, { headers: { Cookie } })).text).toContain('Dr Odilon PILUNE');

  // The first visit took the token, so the second one ends at the error page.
  expect((await call(AuthenticationUrl)).headers.location).toContain('Error.aspx');
  // This address still begins with the whole text of the site's base, so comparing beginnings
  // alone would let it pass.
  expect((await ask(target.replace('/imagerie', '.evil.example/imagerie'))).json().Status).toBe('UnknownApplication');
});
