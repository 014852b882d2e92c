import type { EditionCode } from '@/core/config/types';
import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { choosePin, expectInbox, press, signIn, typePin } from './support/people';
import { openWorld, type World } from './support/world';

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a nurse signs in, chooses a PIN, accepts the terms, and enters with the PIN, also without network', async () => {
  const page = await world.openPhone(1, 'KESTRAL');
  // A link to another site opens beside the sign-in page, which stays.
  await page.context().route('https://aide.region.example/', (route) => route.fulfill({ body: 'Aide' }));
  const opened = page.context().waitForEvent('page');
  await page.frameLocator('iframe').getByRole('link', { name: 'Aide' }).click();
  await (await opened).getByText('Aide').waitFor();
  await (await opened).close();
  await signIn(page, COMPTES.KESTRAL.infirmiere);

  await typePin(page, 'Entrez un code secret', '4711');
  await typePin(page, 'Confirmez votre code secret', '4712');
  await page.getByRole('heading', { name: 'Your entries did not match' }).waitFor();
  await typePin(page, 'Your entries did not match', '4711');
  await typePin(page, 'Confirmez votre code secret', '4711');

  const accept = page.getByRole('button', { name: 'Valider' });
  await page.getByRole('heading', { name: 'CGU' }).waitFor();
  expect(await accept.isDisabled()).toBe(true);
  await page.getByRole('checkbox', { name: "J'accepte les CGU" }).click();
  await accept.click();
  await expectInbox(page);

  await page.reload();
  await typePin(page, 'Veuillez entrer votre code secret', '4712');
  await typePin(page, 'Code pin erroné', '4711');
  await expectInbox(page);

  await world.tellPhone(1, 'network', { isConnected: false });
  // The PIN is typed before the part of the app behind the first screen is loaded.
  await page.route(/behindFirstScreen/, (route) => setTimeout(() => void route.continue(), 3000));
  await page.reload();
  await typePin(page, 'Veuillez entrer votre code secret', '4711');
  await expectInbox(page);

  // What the app couldn't ask at its start is loaded when the network is back.
  const live = page.waitForRequest(/socket\.io/);
  await world.tellPhone(1, 'network', { isConnected: true });
  await page.getByText(SUJETS.pansement).waitFor();
  await live;
});

test.each<[number, EditionCode]>([
  [2, 'MIRVO'],
  [3, 'DANTEL'],
  [4, 'ZOLVA'],
])('phone %i, %s: only the sign-in page hands over tokens', async (phone, edition) => {
  const page = await world.openPhone(phone, edition);
  await page.frameLocator('iframe').getByLabel('Identifiant').waitFor();
  await page.evaluate(() => window.postMessage(JSON.stringify({ access_token: 'a', id_token: 'b' }), '*'));
  await signIn(page, COMPTES[edition as 'MIRVO'].medecin);
  await choosePin(page, '0000');
  await expectInbox(page);
});

test('without network or certificate the pairing goes on where it stopped', async () => {
  await world.tellPhone(5, 'network', { isConnected: false });
  const page = await world.openPhone(5, 'KESTRAL');
  await page.getByText('Non disponible hors-connexion.').waitFor();
  await world.tellPhone(5, 'network', { isConnected: true });
  await press(page, 'Réessayer');
  await signIn(page, COMPTES.KESTRAL.medecin);

  await world.disturb({ path: '/Certificate', times: 1, cut: true });
  await choosePin(page, '1234');
  await page.getByText("Il y a eu une erreur lors de l'association").waitFor();
  await page.getByRole('heading', { name: 'Entrez un code secret' }).waitFor();
  // Going back leads to a new sign-in, because the last one has ended.
  await page.keyboard.press('Escape');
  await signIn(page, COMPTES.KESTRAL.medecin);
  // The sign-in has expired when the PIN is chosen after a pause.
  await world.disturb({ path: '/Certificate', times: 1, status: 401 });
  await choosePin(page, '1235');
  await page.getByText('Votre connexion a expiré.').waitFor();
  await signIn(page, COMPTES.KESTRAL.medecin);
  await choosePin(page, '1235');
  await expectInbox(page);
});

test('a certificate that ends tomorrow leads back to the sign-in, and the next one lasts', async () => {
  const page = await world.openPhone(6, 'KESTRAL');
  await signIn(page, COMPTES.KESTRAL.remplacant);
  await choosePin(page, '1234');
  await press(page, 'Se reconnecter');
  await page.frameLocator('iframe').getByLabel('Identifiant').waitFor();
  // There is no screen to go back to: the old pairing is forgotten.
  await page.keyboard.press('Escape');
  await signIn(page, COMPTES.KESTRAL.remplacant);
  await choosePin(page, '1234');
  await expectInbox(page);
});

test('a face opens the app in place of the PIN', async () => {
  await world.tellPhone(7, 'biometrics', { sensor: 'FaceID' });
  const page = await world.openPhone(7, 'KESTRAL');
  await signIn(page, COMPTES.KESTRAL.secretaire);
  await choosePin(page, '1234');
  await page.getByText('Souhaitez-vous utiliser le lecteur FaceID de votre téléphone').waitFor();
  await press(page, 'Oui');
  await page.reload();
  await press(page, 'Reconnaître');
  await expectInbox(page);
});
