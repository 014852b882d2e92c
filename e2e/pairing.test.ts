import { COMPTES } from '../demo/region/seed/accounts';
import { enterCode, expectInbox, pairWithPassword, press, type } from './support/people';
import { setVisible } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin, secretaire, sms } = COMPTES.VORNE;

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor pairs his phone, opens the app again with his password, and gives the phone back', async () => {
  const page = await world.openPhone(1, 'VORNE');
  await type(page, 'Saisissez votre identifiant', medecin.login);
  await type(page, 'Saisissez votre mot de passe', medecin.password);
  await page.getByText("à l'adresse : odilon.pilune@courriel.example").waitFor();
  await enterCode(world, page, medecin.login);
  await expectInbox(page);

  await page.reload();
  await type(page, 'Saisissez votre mot de passe', 'Coquelicot8');
  const refusal = page.getByRole('alertdialog', { name: 'Mot de passe incorrect' });
  await refusal.getByRole('button').click();
  // The refused password is selected a moment after its field gets the focus back.
  await page.waitForFunction(() => {
    const { selectionStart, selectionEnd } = document.activeElement as HTMLInputElement;
    return selectionStart === 0 && selectionEnd === 'Coquelicot8'.length;
  });
  await page.keyboard.type(medecin.password);
  await page.keyboard.press('Enter');
  await expectInbox(page);

  await page.reload();
  await page.getByRole('button', { name: 'Réinitialiser mon compte' }).click();
  await press(page, 'Oui');
  await page.getByLabel('Saisissez votre identifiant').waitFor();
  await page.reload();
  await page.getByLabel('Saisissez votre identifiant').waitFor();
});

test('whatever the servers do, each step says it, keeps what was typed and can be tried again', async () => {
  const page = await world.openPhone(2, 'VORNE');
  const login = page.getByLabel('Saisissez votre identifiant');
  const lookUpFailed = page.getByText('Une erreur est survenue lors de la récupération des informations de connexion.');
  await login.fill(secretaire.login);
  for (const fault of [{ status: 500 }, { body: '<html>' }]) {
    await world.disturb({ path: 'GetPsConnexionInfosKalyra', times: 1, ...fault });
    await press(page, 'Suivant');
    await lookUpFailed.waitFor();
    await lookUpFailed.waitFor({ state: 'detached' });
  }
  expect(await login.inputValue()).toBe(secretaire.login);
  await press(page, 'Suivant');

  await page.getByLabel('Saisissez votre mot de passe').fill(secretaire.password);
  await world.tellPhone(2, 'network', { isConnected: false });
  await press(page, 'SMS');
  await page.getByText('Une erreur technique est survenue.').waitFor();
  await world.tellPhone(2, 'network', { isConnected: true });
  await press(page, 'SMS');
  await page.getByText('au numéro :').waitFor();

  // The code was accepted, but no certificate came: only a new code helps.
  await world.disturb({ path: 'CreateProtectedCertificateFromArtefact', times: 1, cut: true });
  await enterCode(world, page, secretaire.login);
  await page.getByText("Il y a eu une erreur lors de l'association").waitFor();
  await press(page, 'Suivant');
  await page.getByText('Ce code a déjà été utilisé. Veuillez en demander un nouveau.').waitFor();
  await page.goBack();
  await press(page, 'Email');
  await page.getByText("à l'adresse :").waitFor();

  // The phone is paired, but the server doesn't answer: from now on the password opens it.
  await world.disturb({ path: 'professionnels/connecte', times: 1, status: 500 });
  await enterCode(world, page, secretaire.login);
  await type(page, 'Saisissez votre mot de passe', secretaire.password);
  await expectInbox(page);
});

test('an account is activated with its code; one without e-mail gets its codes by SMS only', async () => {
  const { inactif, nouveau } = COMPTES.VORNE;
  const { login } = nouveau;
  const page = await world.openPhone(3, 'VORNE');
  await type(page, 'Saisissez votre identifiant', inactif.login);
  const opened = page.context().waitForEvent('page');
  await press(page, 'Activer mon accès');
  await (await opened).getByLabel('Votre identifiant').waitFor();
  await (await opened).close();

  await type(page, 'Saisissez votre identifiant', login);
  await type(page, "Saisissez votre code d'activation", 'BRUYERE-4821');
  await type(page, 'Créez un mot de passe', 'Bruyere-9');
  await page.keyboard.type('Bruyere-8');
  expect(await page.getByRole('button', { name: 'Email' }).isDisabled()).toBe(true);
  // The account is already active: the second try only asks for the code.
  await world.disturb({ path: 'RequestOtpMail', times: 1, status: 500 });
  await type(page, 'Confirmez votre mot de passe', 'Bruyere-9');
  await page.getByText('Une erreur technique est survenue.').waitFor();
  await press(page, 'Email');
  await enterCode(world, page, login);
  await expectInbox(page);

  const other = await world.openPhone(4, 'VORNE');
  await type(other, 'Saisissez votre identifiant', sms.login);
  await other.getByLabel('Saisissez votre mot de passe').fill(sms.password);
  expect(await other.getByRole('button', { name: 'Email' }).isDisabled()).toBe(true);
  await other.keyboard.press('Enter');
  await other.getByText('au numéro :').waitFor();
});

test('a newcomer accepts the terms on the web, and may write a mail as soon as he has an address', async () => {
  const { login, password } = COMPTES.VORNE.charte;
  const page = await world.openPhone(6, 'VORNE');
  await type(page, 'Saisissez votre identifiant', login);
  const opened = page.context().waitForEvent('page');
  await type(page, 'Saisissez votre mot de passe', password);
  const terms = await opened;
  await terms.getByRole('button', { name: 'J’accepte' }).click();
  await terms.getByText('Merci.').waitFor();
  await terms.close();
  await press(page, 'Email');
  await enterCode(world, page, login);
  await expectInbox(page);

  const write = async () => {
    await press(page, 'Nouveau');
    await press(page, 'Rédiger un mail sécurisé');
  };
  await write();
  const opening = page.context().waitForEvent('page');
  await press(page, 'Valider');
  const association = await opening;
  // While it opens a page, the browser calls no listener.
  await setVisible(page, false);
  await association.getByRole('button', { name: 'Activer mon adresse' }).click();
  await association.getByText('noe.givrou@vorne.mssante.example').waitFor();
  // Closing the page in front may already bring the app back.
  const renewed = page.waitForResponse(/professionnels\/connecte/);
  await association.close();
  await setVisible(page, true);
  await renewed;
  await write();
  await page.getByRole('textbox', { name: 'Objet' }).waitFor();
});

test('a finger opens the app once its owner wants it, and the password still does', async () => {
  const { login, password } = COMPTES.VORNE.medecin;
  await world.tellPhone(5, 'biometrics', { sensor: "d'empreinte" });
  const page = await world.openPhone(5, 'VORNE');
  await type(page, 'Saisissez votre identifiant', login);
  await type(page, 'Saisissez votre mot de passe', password);
  await enterCode(world, page, login);
  await expectInbox(page);

  await page.reload();
  await type(page, 'Saisissez votre mot de passe', password);
  await page.getByText("Souhaitez-vous utiliser le lecteur d'empreinte de votre téléphone").waitFor();
  await press(page, 'Oui');
  // The app stores the password a moment after the answer.
  await page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const opening = indexedDB.open('keychain');
        opening.onsuccess = () => {
          const look = () => {
            const kept = opening.result.transaction('entries').objectStore('entries').count('VORNE:genericPassword');
            kept.onsuccess = () => (kept.result > 0 ? resolve() : setTimeout(look, 50));
          };
          look();
        };
      }),
  );
  await page.reload();
  await press(page, 'Reconnaître');
  await expectInbox(page);

  await page.reload();
  await press(page, 'Ne pas reconnaître');
  await page.getByText('il vous reste 2 tentatives.').waitFor();
  await press(page, 'Annuler');
  await type(page, 'Saisissez votre mot de passe', password);
  await expectInbox(page);
});

test('a logout from the drawer leaves the device paired, also without network', async () => {
  const page = await pairWithPassword(world, 9, medecin);
  await world.tellPhone(9, 'network', { isConnected: false });
  await press(page, 'Ouvrir le menu');
  await page.getByText('Déconnexion').click();
  await page.getByLabel('Saisissez votre mot de passe').waitFor();
  await world.tellPhone(9, 'network', { isConnected: true });
  await type(page, 'Saisissez votre mot de passe', medecin.password);
  await expectInbox(page);
});
