/*
 * Walks through two invitations in one continuous session: a known but inactive colleague is
 * invited directly, then an absent one is picked from the phone's contacts. The simulated phone
 * supplies the contacts permission, and the simulated world records what was sent and can make a
 * request fail. The steps depend on each other, since the search typed at the start must still be
 * there at the end.
 */
import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { pairWithPin, press, type } from './support/people';
import { openWorld, type World } from './support/world';

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
// `world` stays undefined if opening it fails, and the optional call keeps that first error from
// being followed by another.
afterAll(() => world?.close());

test('a doctor invites an inactive colleague, then an absent one from his contacts', async () => {
  const doctor = COMPTES.KESTRAL.medecin;
  const page = await pairWithPin(world, 1, doctor);
  const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
  const ticked = page.getByRole('checkbox', { name: 'Sélectionner Anatole DORMIX', checked: true });
  await page.getByText(SUJETS.pansement).first().tap();
  await press(page, 'Ajouter des destinataires');
  await type(page, 'Nom, prénom, email', 'dormix');
  await page.getByRole('checkbox', { name: 'Sélectionner Anatole DORMIX' }).tap();
  await press(page, 'Oui');

  await page.getByRole('radio', { name: /^Je ne connais pas/, checked: true }).waitFor();
  await press(page, "Envoyer l'invitation");
  await see("L'invitation a bien été envoyée");
  // An array pattern also fixes the length and order: exactly two sendings, SMS before email.
  expect(await world.readSent('anatole.dormix')).toMatchObject([{ moyen: 'SMS' }, { moyen: 'email' }]);
  await ticked.waitFor();

  await page.getByRole('button', { name: /je souhaite inviter un confrère/i }).tap();
  await press(page, "Envoyer l'invitation");
  await see('Merci de remplir le prénom et nom du confrère');
  await press(page, 'Choisir dans mes contacts');
  await press(page, 'Refuser');
  await press(page, 'Accéder');
  await see(/les réglages de l’application/);
  await press(page, 'OK');

  await world.tellPhone(1, 'allowContacts', { isGranted: true });
  await press(page, 'Choisir dans mes contacts');
  await type(page, 'Nom du contact', 'sido');
  // Waiting for a contact that does not match to disappear proves that the filter has been
  // applied.
  await page.getByText('Anselme Brulotin').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: /0639981234 \(mobile\)/ }).tap();
  expect(await page.getByRole('radio', { checked: true }).count()).toBe(1);
  await press(page, 'Valider');

  // Only the first attempt gets a 500, so the form must keep `06 39 98 12 34` for the second
  // press, which sends it without spaces as `0639981234`.
  await world.disturb({ path: 'SendInvitationConfrere', status: 500, times: 1 });
  await press(page, "Envoyer l'invitation");
  await see(/l'invitation n'a pas été envoyée/);
  expect(await page.getByLabel('Tél. Mobile').inputValue()).toBe('06 39 98 12 34');
  await press(page, "Envoyer l'invitation");
  await ticked.waitFor();
  expect((await world.readSent(doctor.login))[0]).toMatchObject({
    adresse: '0639981234',
    texte: expect.stringContaining('Dr Sidonie Vergoule'),
  });
  expect(await page.getByLabel('Nom, prénom, email', { exact: true }).inputValue()).toBe('dormix');
});
