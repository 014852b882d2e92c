/*
 * Follows documents, mails, patient exchanges and video calls on three phones, one of VORNE and
 * two of KESTRAL, with a fourth paired in the last test. World and phones are shared, so a test
 * ends by going back, or by a reload and a new login where screens are left over. Slow, empty or
 * failing answers are set on the world before the step that meets them, and lifted during the test
 * or after it. Requests, windows and downloads are listened for before the press that causes them.
 */
import type { Locator, Page } from 'playwright-core';

import { COLLEGUES, COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { A_LIRE } from '../demo/region/seed/knownDocuments';
import { expectInView } from './support/expectInView';
import { expectInbox, pairWithPassword, pairWithPin, PIN, press, searchInbox, typePin } from './support/people';
import { hold, tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

let world: World;
let vorne: Page;
let doctor: Page;
let nurse: Page;

const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const fieldOf = (page: Page) => page.getByRole('textbox', { name: 'Rédiger un message...' });
/**
 * Only clicks; a test that needs the inbox to be there waits for it itself.
 */
const goBack = (page: Page) => link(page, 'Retour').last().click();

async function logIn(page: Page): Promise<void> {
  await typePin(page, 'Veuillez entrer votre code secret', PIN);
  await expectInbox(page);
}

async function open(page: Page, sujet: string): Promise<void> {
  // Searching first brings the row into the list wherever it stands among the conversations.
  await searchInbox(page, sujet);
  await page.getByRole('button', { name: sujet }).first().click();
}

/** Gives the window that a press opens. */
async function windowOf(control: Locator): Promise<Page> {
  // Both start together with the wait first, so a window that opens at once is not missed.
  const [opened] = await Promise.all([control.page().context().waitForEvent('page'), control.click()]);
  return opened;
}

/** Records the formats in which documents are requested from now on. */
function watchDownloads(page: Page): string[] {
  const formats: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('GetMultiDoc')) formats.push(...(request.postDataJSON() as { format: string[] }).format);
  });
  // The listener goes on filling this same array after the return, so it is to be read once the
  // awaited requests were made.
  return formats;
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  // One after the other: three phones that open their certificates together would be too slow on a busy machine.
  vorne = await pairWithPassword(world, 1, COMPTES.VORNE.medecin);
  doctor = await pairWithPin(world, 2, COMPTES.KESTRAL.medecin);
  nurse = await pairWithPin(world, 3, COLLEGUES.KESTRAL);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a letter is read page by page, and a viewer that fails says so unless it was left', async () => {
  const unread = vorne.getByRole('button', { name: /^non lu, important, résultat/ });
  const asked = vorne.waitForRequest(/GetMultiDoc$/);
  await unread.getByText('resultats@').tap();
  expect((await asked).postDataJSON()).toMatchObject({ typeConversation: 'Resultat' });
  await vorne.getByLabel('Page 1', { exact: true }).waitFor();
  await goBack(vorne);
  await expectInbox(vorne);
  // The name of the row begins with "non lu", so its disappearance means that the letter now
  // counts as read.
  await unread.waitFor({ state: 'detached' });

  await searchInbox(vorne, A_LIRE.cinqDocuments);
  await link(vorne, 'Urines.pdf').waitFor();
  // A successful answer that holds no document must be reported like a failure.
  await world.disturb({ path: 'GetMultiDoc', body: '[]' });
  await link(vorne, 'Urines.pdf').tap();
  await vorne.getByRole('alertdialog', { name: 'Erreur lors de la récupération du document' }).waitFor();
  await press(vorne, 'OK');
  await world.calm();

  // The error is held back for 1.5 s, which leaves time to go back before it comes.
  await world.disturb({ path: 'GetMultiDoc', status: 500, delay: 1500 });
  const late = vorne.waitForResponse(/GetMultiDoc/);
  await link(vorne, 'Urines.pdf').tap();
  await goBack(vorne);
  // The first answer must be over before the next wait begins, or that wait would take it for its
  // own. The failure itself stays set for the second try.
  await late;

  const covered = vorne.waitForResponse(/GetMultiDoc/);
  await link(vorne, 'Urines.pdf').tap();
  await world.tellPhone(1, 'push', { notification: {}, data: { type: 'visio', idConversation: '1' } });
  await button(vorne, 'Refuser').waitFor();
  // This time the viewer is still open, but under a ringing call, when its error arrives. The
  // dialog has to be there once the call is refused.
  await covered;
  await tapOnceRead(button(vorne, 'Refuser'));
  await vorne.getByRole('alertdialog', { name: 'Erreur lors de la récupération du document' }).waitFor();
  await press(vorne, 'OK');
  await world.calm();

  await searchInbox(vorne, A_LIRE.onzePages);
  // Opens the link from the keyboard, where the other steps tap it.
  await link(vorne, `${A_LIRE.onzePages}.pdf`).press('Enter');
  await vorne.getByText('Page 1 sur 11').waitFor();
  expect(await vorne.getByRole('alertdialog').count()).toBe(0);
  // A swipe counts once the page is drawn and the viewer has slid in.
  await vorne.getByLabel('Page 1', { exact: true }).waitFor();
  // A trial click runs the checks but presses nothing. One of them is that the button has stopped
  // moving, so it waits for the end of the slide.
  await button(vorne, 'Page suivante').click({ trial: true });
  await vorne.mouse.move(330, 400);
  await vorne.mouse.down();
  // From x = 330 to x = 40 the pointer goes 290 pixels to the left in eight moves, which reads as
  // a drag to the next page rather than a jump.
  await vorne.mouse.move(40, 400, { steps: 8 });
  await vorne.mouse.up();
  await vorne.getByText('Page 2 sur 11').waitFor();
  await press(vorne, 'Page suivante');
  await vorne.getByText('Page 3 sur 11').waitFor();
  const page = await vorne.getByLabel('Page 3', { exact: true }).elementHandle();
  await vorne.mouse.dblclick(120, 300, { delay: 30 });
  // The double click must enlarge the page beyond 1000 pixels. A missing picture counts as 0 wide,
  // so the wait times out instead of passing.
  await vorne.waitForFunction((picture) => (picture?.getBoundingClientRect().width ?? 0) > 1000, page);
  await goBack(vorne);
});

test('a photo shows as a thumbnail that is asked for once, a letter opens in one window and is forwarded', async () => {
  // Recording starts before the thread is opened, so the request for the thumbnail is counted too.
  const formats = watchDownloads(doctor);
  await doctor.getByText(SUJETS.pansement).first().click();
  const photo = link(doctor, 'Photo du pansement.png');
  await photo.locator('img').waitFor({ state: 'attached' });
  // Holding the photo must bring up its menu without opening it; a request for its original would
  // show in the formats compared below.
  await hold(photo);
  await button(doctor, 'Copier').waitFor();
  await press(doctor, 'Copier');

  // With the answer 700 ms away, the second click falls while the first is still waiting for the
  // document.
  await world.disturb({ path: 'GetMultiDoc', delay: 700 });
  const note = link(doctor, 'Liste du matériel.txt');
  const opening = windowOf(note);
  await note.click();
  const viewer = await opening;
  await viewer.getByText('Compresses stériles').waitFor();
  // One thumbnail for the photo and one original for the letter: the second click asked for
  // nothing more.
  expect(formats).toEqual(['VIGNETTE', 'ORIGINAL']);
  await viewer.close();

  // Goes through the parent of the link, so that the button belongs to this document and not to
  // another in the thread.
  await note.locator('..').getByRole('button', { name: 'Actions du document' }).tap();
  await expectInView(button(doctor, 'Transférer à…'));
  await press(doctor, 'Transférer à…');
  await doctor.getByRole('heading', { name: 'Nouvel envoi de document' }).waitFor();
  for (const copy of ['Envoyer une copie dans mon logiciel métier', 'Envoyer une copie vers mon dossier patient']) {
    // Leaves the form that the previous choice opened, as each entry of the menu leads to a form
    // with the letter attached.
    await goBack(doctor);
    await note.locator('..').getByRole('button', { name: 'Actions du document' }).tap();
    await press(doctor, copy);
    await doctor.getByRole('button', { name: /^Supprimer Liste du matériel/ }).waitFor();
  }
  await doctor.reload();
  await logIn(doctor);
});

test('a letter is answered from its row, but not to a sender whom no conversation reaches', async () => {
  await searchInbox(doctor, A_LIRE.onzePages);
  // Once the other rows are gone, the button below can only be that of the row searched for.
  await doctor.getByText(SUJETS.pansement).first().waitFor({ state: 'detached' });
  await button(doctor, 'Actions du document').tap();
  await press(doctor, 'Répondre');
  await button(doctor, `Supprimer ${A_LIRE.onzePages}`).waitFor();
  expect(await doctor.getByRole('button', { name: /^À : / }).innerText()).not.toContain('resultats@');
  // The answer already names the document it is about.
  expect(await doctor.getByRole('textbox').last().inputValue()).toContain(`En réponse au document ${A_LIRE.onzePages}`);
  await goBack(doctor);
});

test('a web page is saved, never shown, and a document in the works is no link', async () => {
  await open(doctor, A_LIRE.piecesJointes);
  await doctor.getByText("Une erreur s'est produite lors de la récupération des documents.").waitFor();
  await doctor.getByText('Document en cours de traitement…').waitFor({ state: 'attached' });
  const [download] = await Promise.all([doctor.waitForEvent('download'), link(doctor, 'Invitation.html').click()]);
  expect(download.suggestedFilename()).toBe('Invitation.html');
  // The app is still the only page, so the file was saved without a window being opened for it.
  expect(doctor.context().pages()).toHaveLength(1);

  const meeting = await windowOf(doctor.getByText('Rejoindre la téléconsultation', { exact: true }));
  await meeting.getByText(/Vous êtes .*/).waitFor();
  await meeting.close();
  await doctor.getByText('Lancement de la téléconsultation').waitFor();
  await doctor.reload();
  await logIn(doctor);
});

test('a mail reads as it was written and is answered; a hostile one does nothing', async () => {
  // The frame is looked up anew at each use, so this one serves for both mails.
  const body = vorne.frameLocator('iframe[title="Contenu du mail"]');
  await world.disturb({ path: '/api/v2/conversations/MSS', status: 500 });
  await open(vorne, A_LIRE.mailLong);
  await button(vorne, 'Réessayer').waitFor();
  await world.calm();
  await press(vorne, 'Réessayer');
  await body.getByText('Cher confrère, voici les résultats de la semaine pour votre patient. TA < 10').waitFor();
  expect(await body.getByRole('row').nth(1).getByRole('cell').count()).toBe(8);
  expect(await body.locator('sup').innerText()).toBe('9');
  // An image that failed to load has a natural width of 0, so 48 shows that the logo really came.
  expect(await body.getByAltText('Logo du laboratoire').evaluate((logo: HTMLImageElement) => logo.naturalWidth)).toBe(
    48,
  );
  // The click scrolls the cell into view, whether it is drawn as a header or a plain cell. Moving
  // across the table must not take the reply buttons out of sight.
  await body
    .getByRole('columnheader', { name: 'Dimanche' })
    .or(body.getByRole('cell', { name: 'Dimanche' }))
    .click();
  await expectInView(button(vorne, 'Répondre à tous'));

  const asked: string[] = [];
  // Listens on the whole context, so requests from windows opened by a mail are recorded as well.
  vorne.context().on('request', (request) => asked.push(request.url()));
  // Answers in place of the site, so the test needs no network.
  await vorne.context().route('https://laboratoire.example/**', (route) => route.fulfill({ body: 'Bienvenue' }));
  const site = await windowOf(body.getByRole('link', { name: 'Notre site' }));
  await site.getByText('Bienvenue').waitFor();
  await site.close();
  await goBack(vorne);

  await open(vorne, A_LIRE.mailHostile);
  await body.getByText('Offre unique').waitFor();
  await body.getByRole('link', { name: 'Suivi du colis' }).waitFor();
  // A link with a script, a relative address or inline data must lead nowhere when it is clicked.
  for (const text of ['Lien à script', 'Lien relatif', 'Lien de données']) await body.getByText(text).click();
  await press(vorne, 'Répondre');
  // The typed value of an input is not part of the page's text, so the values themselves are
  // searched for the subject.
  await vorne.waitForFunction(
    (subject) => Array.from(document.querySelectorAll('input')).some(({ value }) => value === subject),
    `RE: ${A_LIRE.mailHostile}`,
  );
  // Checked after the clicks and the reply, so whatever the mail might have requested would be in
  // the list by now.
  expect(asked.filter((address) => /piege|GenerateWebToken/.test(address))).toEqual([]);
  expect(await vorne.title()).not.toBe('piege');
});

test('a patient is written to in an exchange that says whether he may answer', async () => {
  await searchInbox(doctor, A_LIRE.sansReponse);
  await doctor.getByRole('button', { name: /échange avec un patient.*Venez à jeun/ }).click();
  await doctor.getByText('je ne permets pas à ce patient de me répondre').waitFor();
  await fieldOf(doctor).fill('Et sans café.');
  // Text on the screen alone would not prove that the message was taken, so a successful answer is
  // awaited too.
  await Promise.all([
    doctor.waitForResponse((answer) => answer.ok() && /conversations\/Chat/.test(answer.url())),
    press(doctor, 'Envoyer'),
  ]);
  await doctor.getByText('Et sans café.', { exact: true }).last().waitFor();
  await goBack(doctor);
});

test('a call rings on a locked phone, is joined after the login, and ends with its last member', async () => {
  await open(doctor, SUJETS.pansement);
  await fieldOf(doctor).fill('Je vous appelle');
  // The app listens to notifications only after it has asked for the one that may have started it.
  await Promise.all([nurse.waitForResponse(/~phone\/launch/), nurse.reload()]);

  await world.disturb({ path: 'GetInfosVisio', status: 500 });
  await press(doctor, 'Lancer une visioconférence');
  await doctor.getByText('Une erreur est survenue durant le lancement de la visioconférence.').waitFor();
  // A call that cannot be started must not cost the draft.
  expect(await fieldOf(doctor).inputValue()).toBe('Je vous appelle');
  await world.calm();
  // The button may offer to start a call or to join one, and either wording is accepted.
  const calling = await windowOf(doctor.getByRole('button', { name: /la visioconférence|une visioconférence/ }));

  await nurse.getByText('vous appelle en vidéo').waitFor();
  await tapOnceRead(button(nurse, 'Décrocher'));
  await nurse.getByText('Connectez vous pour pouvoir rejoindre la conversation vidéo.').waitFor();
  // The meeting opens by itself after the login, so the wait has to begin before the PIN is typed.
  const joining = nurse.context().waitForEvent('page');
  await logIn(nurse);
  const joined = await joining;
  // Index 1 is the second entry of the list: each side must show two members, not just itself.
  for (const meeting of [calling, joined]) await meeting.getByRole('listitem').nth(1).waitFor();
  // The app and one meeting; a third page would mean that the call was joined twice.
  expect(nurse.context().pages()).toHaveLength(2);

  await button(doctor, 'Rejoindre la visioconférence').waitFor();
  for (const meeting of [calling, joined]) await button(meeting, 'Raccrocher').click();
  // The offer to join turns back into an offer to start only when both have hung up.
  await button(doctor, 'Lancer une visioconférence').waitFor();
});

test('DANTEL reaches its meeting page by its own form of address', async () => {
  const page = await pairWithPin(world, 4, COMPTES.DANTEL.medecin, 'DANTEL');
  await open(page, SUJETS.pansement);
  const meeting = await windowOf(button(page, 'Lancer une visioconférence'));
  await meeting.getByRole('listitem').getByText(COMPTES.DANTEL.medecin.prenom).waitFor();
  // The address itself is checked, since the name shown on the page does not tell which form was
  // used to reach it.
  expect(meeting.url()).toContain('join/salle-');
});
