import { openWorld, type World } from './support/world';

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test.each([
  [1, 'VORNE'],
  [2, 'KESTRAL'],
  [3, 'MIRVO'],
  [4, 'DANTEL'],
  [5, 'ZOLVA'],
])('phone %i opens %s on the first step of pairing', async (phone, edition) => {
  const page = await world.openPhone(phone, edition);
  await page.getByRole('heading', { name: 'Activation du compte mobile' }).waitFor();
  const firstStep =
    edition === 'VORNE'
      ? page.getByLabel('Saisissez votre identifiant')
      : page.frameLocator('iframe').getByRole('button', { name: 'Se connecter' });
  await firstStep.waitFor();
});

test.each([
  ['nonsense', { body: '<html>Maintenance</html>' }, 'GetFeaturesConfigurationsMobile', 'toggle feature'],
  ['a list', { body: '[1, 2]' }, 'GetFeaturesConfigurationsMobile', 'toggle feature'],
  ['an error', { status: 500 }, '/configs/front', 'configuration'],
])('a server that answers %s leaves a working app and its message', async (_, fault, path, message) => {
  await world.disturb({ path, ...fault });
  const page = await world.openPhone(6, 'VORNE');
  await page.getByText(`Une erreur s'est produite lors de la récupération de`).getByText(message).waitFor();
  await page.getByRole('textbox').fill('encore-la');
  expect(await page.getByRole('textbox').inputValue()).toBe('encore-la');
});

test('a launch link with junk is ignored', async () => {
  const page = await world.openPhone(7, 'VORNE', '/teleconsultation/?idParticipant=%E0%A4%A');
  await page.getByRole('heading', { name: 'Activation du compte mobile' }).waitFor();
});

test('a build with unknown codes says so in place of a blank page', async () => {
  const page = await world.openPhone(8, 'VORNE&environnement=NULLE');
  await page.getByRole('button', { name: 'Relancer l’application' }).waitFor();
});
