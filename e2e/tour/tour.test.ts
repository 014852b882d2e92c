import { createSeed } from '../../demo/region/seed/seed';
import { openWorld, type World } from '../support/world';
import { walkAccount, walkSettings } from './account';
import { walkFormEngine } from './formEngine';
import { walkForms } from './forms';
import { walkDocuments } from './documents';
import { walkExpertiseClosing, walkExpertiseRequest, walkSupportRequest } from './expertise';
import { walkCareCircle } from './careCircle';
import { listRoutes, report } from './Guide';
import { walkExtendedSearch, walkIdentity } from './identity';
import { TYPED, walkMessaging, walkVorne } from './messaging';
import { walkAgenda, walkTasks } from './planning';
import { walkRecordContent } from './recordContent';
import { walkFilters, walkRecord } from './record';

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

test.each(Object.entries(WALKS))('%s', (_name, walk) => walk(world));

test('the tour has opened every route', () => {
  expect(listRoutes().filter((route) => !report.opened.has(route))).toEqual([]);
});

test('it has met no uncaught error, no request unknown to the region and no serious barrier', () => {
  expect([...report.faults]).toEqual([]);
});

test('the log holds no name, no typed text, no password and no token', () => {
  const { patients, professionnels } = createSeed();
  const names = [...patients.map(({ nomUsuel }) => nomUsuel), ...professionnels.map(({ nom }) => nom)];
  const secret = new RegExp(
    `${[...new Set(names), TYPED, 'Coquelicot', 'eyJ[\\w-]{20}', '(token|artefact)=\\w'].join('|')}`,
    'i',
  );
  expect(report.log.length).toBeGreaterThan(100);
  expect(report.log.filter((line) => secret.test(line))).toEqual([]);
});
