import { openWorld, type World } from './support/world';

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
afterAll(() => world.close());

test('a new phone opens on the first step of pairing', async () => {
  const page = await world.openPhone(1, 'VORNE');
  await page.getByRole('heading', { name: 'Activation du compte mobile' }).waitFor();
});
