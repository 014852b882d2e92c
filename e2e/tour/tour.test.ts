/*
 * Runs all the walks against one shared world, then judges what they left behind. The walks add to
 * a common report, and the tests after them read it for unopened routes, faults and leaked texts,
 * so those tests mean something only after the walks have run in the same process.
 */
import { openWorld, type World } from '../support/world';
import { walkAccount, walkSettings } from './account';
import { walkFormEngine } from './formEngine';
import { walkForms } from './forms';
import { walkDocuments } from './documents';
import { walkExpertiseClosing, walkExpertiseRequest, walkSupportRequest } from './expertise';
import { walkCareCircle } from './careCircle';
import { listRoutes, report } from './Guide';
import { walkExtendedSearch, walkIdentity } from './identity';
import { walkMessaging, walkVorne } from './messaging';
import { walkAgenda, walkTasks } from './planning';
import { walkRecordContent } from './recordContent';
import { walkFilters, walkRecord } from './record';
import { findLeaks } from './secrets';

const WALKS = {
  walkCareCircle,
  walkExpertiseRequest,
  walkExpertiseClosing,
  walkSupportRequest,
  walkRecordContent,
  walkVorne,
  walkTasks,
  walkAgenda,
  walkMessaging,
  walkAccount,
  walkSettings,
  walkRecord,
  walkFilters,
  walkIdentity,
  walkExtendedSearch,
  walkFormEngine,
  walkForms,
  walkDocuments,
};

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
afterAll(() => world.close());

// The key of each entry becomes the name of its test, so a failure tells which walk broke.
test.each(Object.entries(WALKS))('%s', (_name, walk) => walk(world));

test('the tour has opened every route', () => {
  // Comparing the list itself with an empty one makes a failure name the routes that were missed.
  expect(listRoutes().filter((route) => !report.opened.has(route))).toEqual([]);
});

test('it has met no uncaught error, no request unknown to the region and no serious barrier', () => {
  expect([...report.faults]).toEqual([]);
});

test('the log holds nothing that was typed, sent or received, no name, no number and no secret', () => {
  // An empty log would pass the leak check below without proving anything.
  expect(report.log.length).toBeGreaterThan(100);
  expect(findLeaks(report.log.join('\n'), report.told)).toEqual([]);
});

test('the phones store it enciphered, but for who is connected', async () => {
  const read = "JSON.stringify(Object.entries(localStorage).filter(([name]) => !name.endsWith(':infoPsConnecte')))";
  // A closed page can no longer run the script, so only open ones are read.
  const phones = report.pages.filter((page) => !page.isClosed());
  const stored = (await Promise.all(phones.map((page) => page.evaluate<string>(read)))).join('\n');
  // Any short name occurs by chance among millions of encrypted letters.
  const readable = stored.replace(/(?<![\w.+/])[\w+/]{16,}=*(?![\w.+/])/g, '');
  // Shows that storage was really read and that removing long encoded runs left the readable names
  // in place.
  expect(readable).toContain('offlineOwner');
  expect(findLeaks(readable, report.told)).toEqual([]);
});
