/*
 * Drives a real page through drafts cut short by notifications, calls and failed sends, and checks
 * that nothing typed or attached is lost. The `begin…` helpers each write one kind of draft,
 * `interrupt` or `fail` disturbs it, and `send` or `wireOf` gives the request body to compare. All
 * of them act on the shared `page`, read at the moment of the call, so a test can point them at
 * another phone by reassigning it. Before each test the page is reloaded and unlocked, and must
 * show the inbox.
 */
import type { Page, Request } from 'playwright-core';

import { COLLEGUES, COMPTES } from '../demo/region/seed/accounts';
import { EXPERTS } from '../demo/region/seed/experts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { findPatient } from './support/patients';
import { expectInbox, openTab, pairWithPin, PIN, press, typePin } from './support/people';
import { setVisible, tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

/**
 * `notify` splits this object: `number` picks the phone that gets the push and must be the one
 * given to `pairWithPin`, while the rest tells the region which account is meant. A test on
 * another phone has to pass its own object.
 */
const DOCTOR = { number: 1, edition: 'KESTRAL', login: COMPTES.KESTRAL.medecin.login };
const PNG = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
const FILE = { name: 'talon.png', mimeType: 'image/png', buffer: Buffer.from(PNG, 'base64') };
/**
 * The `<` is deliberate input: if a draft came back or went out with `&lt;` in its place, the
 * exact comparisons below would fail.
 */
const TEXT = 'TA < 10';
const patient = findPatient('complet');

let world: World;
let page: Page;
let nurse: Page;

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
/**
 * The default is evaluated at each call, so `texte()` follows `page` when it is reassigned; the
 * nurse's phone is passed explicitly.
 */
const texte = (phone = page) => phone.getByRole('textbox', { name: 'Rédiger un message...' });
const objet = () => page.getByRole('textbox', { name: 'Objet' });
/**
 * More than one screen can hold such a link, so the last one in the document is taken.
 */
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
/**
 * A route can be in the document without being on the screen, hence the filter on visible matches.
 */
const shown = (route: string) => page.getByTestId(`route-${route}`).filter({ visible: true });

/** A notification reaches the phone; `isOpened` taps it. */
async function notify(cible: string, { number, ...person } = DOCTOR, isOpened = true): Promise<void> {
  const { message } = await world.tellRegion<{ message: object }>('/notifications', { ...person, cible });
  // Spreading `false` adds nothing, so an unopened push carries no `notification` key, while a
  // tapped one gets an empty object there and `isOpened: true`.
  await world.tellPhone(number, 'push', { ...message, ...(isOpened && { notification: {} }), isOpened });
}

/** A conversation and a task are tapped and a call rings, then the doctor goes back to what he was doing. */
async function interrupt(doctor = DOCTOR): Promise<void> {
  // Each screen must be in front before the next notification is sent; otherwise the later one
  // could overtake it and the steps back would no longer match.
  await notify('Une discussion', doctor);
  await shown('Conversation').waitFor();
  await button('Actions de la conversation').waitFor();
  await notify('Une tâche', doctor);
  await shown('AddTask').getByText('Pilulier').first().waitFor();
  // With `false` the call rings without being tapped, so it has to be refused on the screen before
  // going back.
  await notify('Un appel vidéo', doctor, false);
  await tapOnceRead(button('Refuser'));
  await goBack();
  await goBack();
  // The conversation opened first is still in front under this tab after two steps back, and needs
  // a step of its own.
  await openTab(page, 'Discussions');
  await shown('Conversation').waitFor();
  await goBack();
}

/** Searches for somebody among the recipients. */
async function find(name: string): Promise<void> {
  await button(/^À : /).tap();
  const field = page.getByRole('textbox', { name: /^Nom, / });
  await field.fill(name);
  await field.press('Enter');
  await page.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
}

async function begin(entry: string): Promise<void> {
  await press(page, 'Nouveau');
  await press(page, entry);
}

async function chooseRecipient(): Promise<void> {
  await find('NOIZEL');
  await page.getByRole('checkbox', { name: 'Sélectionner Zélie NOIZEL' }).tap();
  await press(page, 'VALIDER');
}

async function choosePatient(): Promise<void> {
  // The label may end in ` *`, so the pattern accepts `Patient` and `Patient *` but not `Retirer
  // le patient`, the button that proves the choice was taken.
  await button(/^Patient( \*)?$/).tap();
  await page.getByRole('textbox', { name: 'Rechercher un patient' }).fill(patient.nomUsuel);
  await button(new RegExp(`^${patient.prenom} ${patient.nomUsuel}`)).tap();
  await button('Retirer le patient').waitFor();
}

async function attach(source: string): Promise<void> {
  // The wait starts before the press, because the chooser may open before a later wait could see
  // it. `setFiles` then supplies the bytes from memory, and the delete button shows that the file
  // is attached.
  const chooser = page.waitForEvent('filechooser');
  await press(page, source);
  await (await chooser).setFiles(FILE);
  await button(/^Supprimer talon/).waitFor();
}

async function beginConversation(): Promise<void> {
  await begin('Démarrer une conversation');
  await chooseRecipient();
  await objet().fill('Talon rouge');
  await texte().fill(TEXT);
  await attach('Joindre une photo');
}

async function beginMail(): Promise<void> {
  await notify('Un mail');
  await press(page, 'Répondre');
  await objet().fill('Potassium');
  await attach('Joindre un fichier');
}

async function beginLetter(): Promise<void> {
  await begin('Transmettre un document');
  await chooseRecipient();
  await choosePatient();
  await attach('Ajouter une pièce jointe');
  await press(page, 'Choisir le type de document');
  await page.getByRole('textbox', { name: 'Filter les types' }).fill('LIAISON');
  await press(page, 'Lettre de liaison');
}

async function beginAnswer(): Promise<void> {
  await page.getByText(SUJETS.astreinte).first().tap();
  await texte().fill(TEXT);
  await attach('Joindre un fichier');
}

/** Presses a button that sends, and gives what was sent. */
async function send(path: string): Promise<unknown> {
  // Listening comes before pressing, so a fast request is not missed. Only the end of the address
  // is compared, which means a path with a query string would not match.
  const request = page.waitForRequest((one) => one.url().endsWith(path));
  await press(page, 'Envoyer');
  return (await request).postDataJSON();
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  nurse = await pairWithPin(world, 2, COLLEGUES.KESTRAL);
});
// A reload discards what the page holds in memory, so a draft from one test must not be relied on
// in the next.
beforeEach(async () => {
  await page.reload();
  await typePin(page, 'Veuillez entrer votre code secret', PIN);
  await expectInbox(page);
});
afterAll(() => world.close());

test('an answer waits in its conversation', async () => {
  await beginAnswer();
  await interrupt();
  // The interruption ends on the inbox here, not in the thread, so the conversation is opened
  // again to look for the draft.
  await expectInbox(page);
  await page.getByText(SUJETS.astreinte).first().tap();
  await button(/^Supprimer talon/).waitFor();
  expect(await texte().inputValue()).toBe(TEXT);
  await press(page, 'Envoyer');
  await page.getByRole('link', { name: /talon/ }).waitFor();
  expect(await texte().inputValue()).toBe('');
  await goBack();
});

test('a new conversation is there again, and so is an answer to a mail, which starts only in its place', async () => {
  await beginConversation();
  await choosePatient();
  await interrupt();
  expect([await objet().inputValue(), await texte().inputValue()]).toEqual(['Talon rouge', TEXT]);
  await button(/^Supprimer talon/).waitFor();

  // A second draft may not silently replace the first: answering the mail asks about « Talon rouge
  // », and `Annuler` must leave it complete enough to be sent afterwards.
  await notify('Un mail');
  await press(page, 'Répondre');
  await page.getByText('Voulez-vous abandonner « Talon rouge » ?').waitFor();
  await press(page, 'Annuler');
  await goBack();
  expect(await send('create/conversation')).toMatchObject({ sujet: 'Talon rouge', message: TEXT, ippr: patient.ippr });
  await button('Actions de la conversation').waitFor();
  await goBack();

  await notify('Un mail');
  await press(page, 'Répondre');
  await objet().fill('Potassium');
  // The reply already has content, so the caret goes to the start before typing. The sent message
  // must then begin with `<br>Vu.`, whatever follows.
  await texte().press('Home');
  await page.keyboard.type('Vu. ');
  await interrupt();
  expect(await objet().inputValue()).toBe('Potassium');
  expect(await send('create/mss')).toMatchObject({ sujet: 'Potassium', message: expect.stringMatching(/^<br>Vu\./) });
  await expectInbox(page);
});

test('a letter is there again, with its patient, its document and its ticks', async () => {
  const copy = page.getByRole('checkbox', { name: 'Envoyer une copie dans mon logiciel métier' });
  await beginLetter();
  await copy.tap();
  await interrupt();
  // The button that read `Choisir le type de document` now carries the chosen type, which shows
  // that the choice survived along with the tick.
  await button('Modifier le type : Lettre de liaison').waitFor();
  expect(await copy.isChecked()).toBe(true);
  expect(await send('create/courrier')).toMatchObject({ patient: patient.ippr, share: { toPsSoftware: true } });
  await expectInbox(page);
});

test('a request waits on its first screen, with the message begun in its thread', async () => {
  // The helpers work on `page`, so it is lent to a third phone here and handed back at the end;
  // the next `beforeEach` reloads whatever it holds.
  const kestral = page;
  const START = 'Démarrer la téléexpertise';
  page = await pairWithPin(world, 3, COMPTES.DANTEL.medecin, 'DANTEL');
  await begin('Démarrer une conversation');
  await find(EXPERTS.sansIns.nom);
  await button(new RegExp(`^Téléexpertise : .*${EXPERTS.sansIns.nom}`, 'i'))
    .first()
    .tap();
  await press(page, 'Demander une téléexpertise');
  await press(page, START);
  await texte().fill(TEXT);
  await attach('Joindre un fichier');
  await interrupt({ number: 3, edition: 'DANTEL', login: COMPTES.DANTEL.medecin.login });
  // The interruption leads back to the first screen rather than to the thread, so the thread is
  // entered again before its text and file are checked.
  await press(page, START);
  await button(/^Supprimer talon/).waitFor();
  expect(await texte().inputValue()).toBe(TEXT);
  expect(await send('create/sollicitation')).toMatchObject({ message: TEXT });
  await button('Actions de la conversation').waitFor();
  page = kestral;
});

/** What was sent, with the working document by which the server recognises a message that comes twice. */
const wireOf = (request: Request) => [request.url(), request.postData()];

/** Sends what is on the screen, and loses its request once `leave` is done. Gives what was sent. */
async function fail(path: RegExp, leave: () => Promise<unknown>): Promise<unknown> {
  // A promise runs its executor at once, so `lose` is already the resolver when it is called
  // below; the empty function only satisfies the type checker until then.
  let lose = () => {};
  const isLeft = new Promise<void>((resolve) => (lose = resolve));
  // The request is held until `leave` has finished and is then aborted, which fixes the order of
  // leaving and failing. With `times: 1` the route lets the next attempt through.
  await page.route(path, (route) => isLeft.then(() => route.abort()), { times: 1 });
  const lost = page.waitForEvent('requestfailed', (request) => path.test(request.url()));
  await press(page, 'Envoyer');
  await leave();
  lose();
  return wireOf(await lost);
}

// Each row gives the title, the name the alert must show, the request to lose and the helper that
// writes the draft. A letter is named after its patient, the others after their subject.
test.each([
  ['an answer', SUJETS.astreinte, /\/Send\?/, beginAnswer],
  ['a conversation', 'Talon rouge', /create\/conversation$/, beginConversation],
  ['a mail', 'Potassium', /create\/mss$/, beginMail],
  ['a letter', patient.nomUsuel, /create\/courrier$/, beginLetter],
])('%s that fails is offered by its name, whole, until it is sent', async (_, name, path, write) => {
  const resume = async () => {
    await page.getByRole('alertdialog').getByText(name).waitFor();
    await press(page, 'Reprendre');
    await button(/^Supprimer talon/).waitFor();
  };
  await write();
  // First case: the failure arrives while the draft is still on the screen, so a message appears
  // there and the offer to resume comes only after going back.
  await fail(path, async () => undefined);
  await page.getByText(/pas pu être envoyé|peut-être déjà envoyé/).waitFor();
  await goBack();
  await resume();

  // Second case: the screen is already left when the request fails, so the offer comes without a
  // further step.
  await fail(path, goBack);
  await resume();

  // Third case: the app is hidden too when the request fails. No alert may be waiting then; it
  // appears once the app is visible again.
  const lost = await fail(path, async () => {
    await goBack();
    await setVisible(page, false);
  });
  expect(await page.getByRole('alertdialog').count()).toBe(0);
  await setVisible(page, true);
  await resume();

  const answer = page.waitForResponse(path);
  await press(page, 'Envoyer');
  // The accepted request must have the same address and body as the last lost one, so a resend is
  // the same message and not a new one.
  expect([(await answer).ok(), wireOf((await answer).request())]).toEqual([true, lost]);
});

test('a new message counts as read once its thread is in front, and not before', async () => {
  const seen = nurse.getByText('Vu par').last();
  const write = async (text: string) => {
    await texte(nurse).fill(text);
    await press(nurse, 'Envoyer');
    await nurse.getByText(text, { exact: true }).last().waitFor();
  };
  // The doctor has the thread in front before the nurse writes, so her first message is expected
  // to be marked as read straight away.
  await page.getByText(SUJETS.pansement).first().tap();
  await button('Actions de la conversation').waitFor();
  await nurse.getByText(SUJETS.pansement).first().tap();
  await write('La plaie saigne.');
  await seen.waitFor();

  await notify('Une tâche');
  await shown('AddTask').waitFor();
  // With the task in front, the thread still fetches the new message but must ask with
  // `marquerCommeLu=false`. Going back to it has to trigger a request with `true`, awaited from
  // before the first step back.
  const arrival = page.waitForResponse((one) => /conversations\/Chat/.test(one.url()));
  await write('Elle ne saigne plus.');
  expect((await arrival).url()).toContain('marquerCommeLu=false');
  const reading = page.waitForRequest(/marquerCommeLu=true/);
  await goBack();
  await goBack();
  await openTab(page, 'Discussions');
  await reading;
});
