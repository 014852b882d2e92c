import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { createSeed } from '../demo/region/seed/seed';
import { findPatient, openRecord } from './support/patients';
import { expectInView } from './support/expectInView';
import { expectInbox, openDrawer, pairWithPassword, pairWithPin, press, type } from './support/people';
import { tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

const { patients } = createSeed();
const firstPatient = (edition: string) => patients.filter((patient) => patient.edition === edition)[0];

const PNG = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

let world: World;
let page: Page;

const see = (text: string | RegExp, phone = page) => phone.getByText(text).filter({ visible: true }).first().waitFor();
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const objet = () => page.getByRole('textbox', { name: 'Objet' });
const texte = () => page.getByRole('textbox', { name: 'Rédiger un message...' });
const tick = (name: string) => page.getByRole('checkbox', { name: `Sélectionner ${name}` });

const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();

async function begin(entry: string): Promise<void> {
  await press(page, 'Nouveau');
  await press(page, entry);
}

async function find(name: string): Promise<void> {
  const field = page.getByRole('textbox', { name: /^Nom, / });
  await field.fill(name.split(' ').at(-1) ?? '');
  await field.press('Enter');
  await page.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
  await tick(name).tap();
}

async function chooseRecipient(name: string): Promise<void> {
  await button(/^À : /).tap();
  await find(name);
  await press(page, 'VALIDER');
}

async function attach(source: string, name: string, mimeType: string): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await press(page, source);
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(PNG, 'base64') });
  await button(`Supprimer ${name.split('.')[0]}`).waitFor();
}

/** Presses "Envoyer", and gives what was sent. */
async function send(path: string): Promise<unknown> {
  const request = page.waitForRequest((one) => one.url().endsWith(`/workflows/create/${path}`));
  await press(page, 'Envoyer');
  return (await request).postDataJSON();
}

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor starts a conversation about a patient, which outlasts a failure and reaches his colleague', async () => {
  const collegue = await pairWithPin(world, 2, COMPTES.KESTRAL.infirmiere);
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  const { prenom, nomUsuel, ippr } = firstPatient('KESTRAL');

  await begin('Démarrer une conversation');
  await texte().fill('TA < 10 ');
  // The header's arrow and the phone's own button ask before they throw the text away.
  for (const leave of [goBack, () => page.keyboard.press('Escape')]) {
    await leave();
    await see(/^Voulez-vous quitter cet écran/);
    await press(page, 'Annuler');
  }
  await chooseRecipient('Zélie NOIZEL');
  await press(page, 'Patient');
  await page.getByRole('textbox', { name: 'Rechercher un patient' }).fill(nomUsuel);
  await button(new RegExp(`^${prenom} ${nomUsuel}`)).tap();
  expect(await objet().inputValue()).toBe(`${prenom} ${nomUsuel}`);
  await page.getByRole('checkbox', { name: /^Partager sur le dossier régional/ }).waitFor();

  await texte().press('End');
  await page.keyboard.type('@noi');
  await button(/^Mentionner .*NOIZEL/).tap();
  await page.getByRole('checkbox', { name: 'Question' }).tap();
  await attach('Joindre une photo', 'talon.png', 'image/png');

  await world.disturb({ path: 'create/conversation', cut: true, late: true, times: 1 });
  await objet().fill('Talon rouge depuis hier');
  const first = await send('conversation');
  expect(first).toMatchObject({ sujet: 'Talon rouge depuis hier', importance: 'Question', ippr });
  expect(first).toHaveProperty('message', expect.stringMatching(/^TA < 10 @tagps_\d+$/));
  await see(/peut-être déjà envoyé/);

  // The next sending fails after the user has left the screen.
  let cut = () => {};
  const hasLeft = new Promise<void>((resolve) => (cut = resolve));
  await page.route('**/create/conversation', (route) => hasLeft.then(() => route.abort()), { times: 1 });
  await send('conversation');
  await goBack();
  await objet().waitFor({ state: 'detached' });
  cut();
  await press(page, 'Reprendre');
  await see(/^TA < 10 @Zélie NOIZEL/);
  await button('Supprimer talon').waitFor();
  expect(await send('conversation')).toEqual(first);

  await button('Ajouter des destinataires').waitFor();
  await see(/^TA < 10 @?Zélie NOIZEL/);
  await page.getByRole('link', { name: /talon/ }).waitFor();
  await see(new RegExp(nomUsuel));
  expect(await texte().inputValue()).toBe('');
  await see('Talon rouge depuis hier', collegue);
  expect(await collegue.getByText('Talon rouge depuis hier').count()).toBe(1);
  await collegue.getByText('Talon rouge depuis hier').tap();
  await collegue.getByRole('textbox', { name: 'Rédiger un message...' }).fill('Je passe à midi.');
  await press(collegue, 'Envoyer');
  await expectInView(page.getByText('Je passe à midi.', { exact: true }));

  // The same people are chosen again: the user continues the existing conversation.
  await goBack();
  await begin('Démarrer une conversation');
  await chooseRecipient('Zélie NOIZEL');
  await button(/conversations existantes avec ces participants/).tap();
  await button(new RegExp(SUJETS.pansement)).tap();
  await button('Ajouter des destinataires').waitFor();
  await goBack();
  await expectInbox(page);
});

test("from a patient's record, he goes on in an existing conversation and comes back to the record", async () => {
  await openRecord(page, findPatient('complet'));
  await begin('Démarrer une conversation');
  await button(/conversations existantes avec ces participants/).tap();
  await button(/Talon rouge depuis hier/).tap();
  await button('Ajouter des destinataires').waitFor();
  await goBack();
  await page.getByRole('tab', { name: /Documents/ }).waitFor();
});

test('a secretary writes a secure mail for her doctor, then to a patient by his INS', async () => {
  const collegue = await pairWithPassword(world, 4, COMPTES.VORNE.sms);
  page = await pairWithPassword(world, 3, COMPTES.VORNE.secretaire);

  await begin('Rédiger un mail sécurisé');
  await button(/^De : /).tap();
  expect(await page.getByRole('radio', { name: /TISOL/ }).isDisabled()).toBe(true);
  await page.getByRole('radio', { name: /PILUNE/ }).tap();
  await button(/^À : /).tap();
  await page.getByRole('textbox', { name: /^Nom, / }).fill('sanzarob');
  await tapOnceRead(page.getByRole('group', { name: 'Propositions' }).getByRole('button', { name: 'Lucien SANZAROB' }));
  await see(/il ne dispose pas d'une adresse MSSanté/);
  await find('Firmin TISOL');
  await see(/il ne dispose pas d'une adresse MSSanté/);
  await find('Apolline MOUFY');
  await press(page, 'VALIDER');
  await press(page, 'Envoyer');
  await see('Envoyer ce mail sans objet ni contenu ?');
  await press(page, 'Non');

  // A pasted text must load nothing, and a pause in the typing must not move the caret.
  const fetched: string[] = [];
  page.on('request', (request) => request.url().includes('espion') && fetched.push(request.url()));
  await texte().tap();
  await page.keyboard.type('K+ < 3');
  await texte().evaluate((editor) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/html', '<b>urgent</b><img src="/espion" onerror="fetch(`/espion`)">');
    editor.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  });
  await page.keyboard.press('Home');
  await page.keyboard.type('Vu ', { delay: 250 });
  expect(await texte().innerText()).toMatch(/^Vu\sK\+ < 3urgent$/);
  await attach('Joindre un fichier', 'bilan.pdf', 'application/pdf');
  await button('Envoyer').tap({ trial: true });
  expect(await objet().inputValue()).toBe('Document en pièce jointe');
  await objet().fill('Kaliémie de ce matin');
  await texte().press('End');
  await page.keyboard.type('!');
  expect(await send('mss')).toMatchObject({
    sujet: 'Kaliémie de ce matin',
    message: expect.stringMatching(/^<br>Vu.*K\+ &lt; 3<b>urgent.*!/),
    destinataires: ['apolline.moufy@vorne.mssante.example'],
  });
  expect(fetched).toEqual([]);
  await see('Votre mail sécurisé santé a bien été envoyé');
  await collegue.getByRole('button', { name: /PILUNE.*Kaliémie de ce matin/ }).waitFor();

  const { ins, libelle } = firstPatient('VORNE');
  await begin('Echanger avec un usager');
  await objet().fill('Votre rendez-vous');
  await texte().fill('Mardi à 10 h');
  await type(page, 'INS', ins.slice(0, -1));
  expect(await button('Envoyer').isDisabled()).toBe(true);
  await type(page, 'INS', ins);
  await see(/Cet INS correspond à/);
  await send('mss-patient');
  await see('Votre message a bien été envoyé à votre destinataire');
  await openDrawer(page, /^Tous les messages/);
  await button(new RegExp(`${libelle}.*Votre rendez-vous`)).waitFor();
});
