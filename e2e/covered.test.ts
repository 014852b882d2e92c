/*
 * Checks that what was typed or chosen on one screen of a patient record survives when
 * notifications lay other screens over it. One phone is paired once, then reloaded, unlocked and
 * brought to the same record before each test. A notification is fetched from the region and
 * handed to the phone, its screen is awaited, and the test then walks back through the covering
 * screens to the one it started from. Waiting for each screen before the next notification is what
 * piles them up in a known order.
 */
import type { Locator, Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { add } from './support/choices';
import { findPatient, openRecord } from './support/patients';
import { openTab, pairWithPin, PIN, press, typePin } from './support/people';
import { tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin } = COMPTES.KESTRAL;
const patient = findPatient('complet');

let world: World;
let page: Page;

/**
 * Exact names matter here: "Titre" would otherwise also match "Titre de l'événement".
 */
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const heading = (name: string | RegExp) => page.getByRole('heading', { name });
/**
 * Looks for a text inside the task screen, which tells the task opened by a notification from a
 * blank one just being added.
 */
const task = () => page.getByTestId('route-AddTask').getByText('Pilulier').first();
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();

async function pressAll(...names: string[]): Promise<void> {
  for (const name of names) await press(page, name);
}

async function addEvent(): Promise<void> {
  await add(page, 'Ajouter un RDV');
  await page.getByRole('combobox', { name: "Type d'événement" }).selectOption({ label: 'Rendez-vous' });
}

async function openForm(): Promise<void> {
  await openTab(page, /Questionnaires/);
  await pressAll('Remplir Antécédents cardiaques', 'Antécédents');
}

async function addMember(): Promise<void> {
  await press(page, 'Modifier le Cercle de soins');
  await add(page, 'Ajouter un professionnel ou un aidant manuellement');
}

/** Goes back until something is shown again: each notification may have laid two screens over it. */
async function backTo(target: Locator, text?: string): Promise<void> {
  for (let screens = 0; screens < 5; screens += 1) {
    // Half a second lets a screen finish its way in or out before it is judged.
    await page.waitForTimeout(500);
    // A covering screen may have a field of the same name, so the expected text can be asked for
    // as well as the field.
    if ((await target.isVisible()) && (text === undefined || (await target.inputValue()) === text)) return;
    await goBack();
  }
  // Five looks are taken, the last after four steps back; the fifth step back is not looked at.
  throw new Error('The screen is not found again.');
}

/** Taps a notification; a call rings until somebody answers. */
async function receive(cible: string): Promise<void> {
  const given = { edition: 'KESTRAL', login: medecin.login, cible };
  const { message } = await world.tellRegion<{ message: object }>('/notifications', given);
  const isCall = cible === 'Un appel vidéo';
  // A call goes out as the region made it and unopened, so it rings. For the others, isOpened
  // stands for the tap, and an empty notification part replaces the one given; spreading false
  // adds nothing.
  await world.tellPhone(1, 'push', { ...message, ...(!isCall && { notification: {} }), isOpened: !isCall });
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  page = await pairWithPin(world, 1, medecin);
});
beforeEach(async () => {
  // Reloading clears the screens that the previous test piled up, and locks the app, hence the
  // PIN.
  await page.reload();
  await typePin(page, 'Veuillez entrer votre code secret', PIN);
  await openRecord(page, patient);
});
afterAll(() => world.close());

// Each row gives a label, the way to open the form, the name of a field and the text for it. Many
// texts hold signs such as <, + or *, which must come back unchanged.
test.each<[string, () => Promise<unknown>, string, string]>([
  ['a document', () => add(page, 'Ajouter un document'), 'Libellé *', 'Bilan K+ < 3'],
  ['a task', () => add(page, 'Ajouter une tâche'), 'Titre', 'Rappeler si TA < 10'],
  ['a note', () => add(page, /^Ajouter une note/), 'Note personnalisée', '2*500 mg le matin'],
  ['a stay', () => add(page, 'Ajouter une hospitalisation'), 'Commentaire', 'Sortie prévue > 3 jours'],
  ['an event', addEvent, "Titre de l'événement", 'Pesée < 8 h'],
  ['a form', openForm, 'Antécédents connus', 'FEVG < 40 %'],
  ['an identity', () => pressAll('Modifier le dossier', 'Coordonnées'), 'Email', 'lou+fille@courriel.example'],
  ['a member', addMember, 'Nom*', 'Tilleul'],
])('the text of %s stays while a message, a task and a call arrive', async (_, open, name, text) => {
  await open();
  await field(name).fill(text);
  await receive('Une discussion');
  await heading(SUJETS.pansement).waitFor();
  await receive('Une tâche');
  await task().waitFor();
  await receive('Un appel vidéo');
  // The call has to be refused, as it would otherwise go on ringing over the screens to walk back
  // through.
  await tapOnceRead(page.getByRole('button', { name: 'Refuser' }));
  await backTo(field(name), text);
});

test('the recipients chosen for one task never reach the one that a notification opened over it', async () => {
  await add(page, 'Ajouter une tâche');
  await field('Titre').fill('Première');
  await press(page, 'Destinataires');
  await heading('Destinataires').waitFor();
  await receive('Une tâche');
  await task().waitFor();
  // A second screen of recipients now lies above the first, which is still open with its choice
  // unconfirmed.
  await press(page, 'Destinataires');
  await heading('Destinataires').waitFor();
  await press(page, 'Valider');
  await task().waitFor();
  await backTo(heading('Destinataires'));
  await press(page, 'Valider');
  // Confirming the lower screen must lead to the task it was opened from. The title typed at the
  // start tells that task from the other.
  expect(await field('Titre').inputValue()).toBe('Première');
});

test('the dialog of a covered event is not shown, and is found again as it was left', async () => {
  await receive('Un événement');
  await heading('Destinataire(s)').waitFor();
  await press(page, 'Modifier');
  await press(page, 'Annuler');
  await page.getByRole('combobox', { name: "Raison de l'annulation" }).selectOption({ label: 'Autre' });
  await field('Commentaire *').fill('Hospitalisé');
  await receive('Une tâche');
  await task().waitFor();
  // A search by role passes over hidden elements, so the dialog may stay in the document as long
  // as it is hidden along with its screen.
  expect(await page.getByRole('dialog').count()).toBe(0);
  await backTo(field('Commentaire *'), 'Hospitalisé');
  await page.getByRole('button', { name: 'Confirmer' }).waitFor();
});

test('a notification about another patient asks before it closes a form', async () => {
  await add(page, 'Ajouter un document');
  await field('Libellé *').fill('Bilan');
  await receive('Un dossier');
  await press(page, 'Annuler');
  // Declining leaves the form with its text. The same notification is then sent again to take the
  // other choice.
  expect(await field('Libellé *').inputValue()).toBe('Bilan');
  await receive('Un dossier');
  await press(page, 'Ouvrir');
  await heading(patient.libelle).waitFor();
  // Counting does not wait, so the heading must be there first, or the form might still be on its
  // way out.
  expect(await field('Libellé *').count()).toBe(0);
});
