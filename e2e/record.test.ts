/*
 * Drives one paired phone through the patient record: opening it from the inbox, a conversation, a
 * list or a notification, and going back. The tests share one world and one page and run in order,
 * each later test starting on the screen where the one before ended; the small-phone test even
 * begins inside a record that is already open. Disturbances delay or refuse chosen requests, so
 * that late or failed answers meet the screen of another patient. The waits assert that something
 * appears or leaves, while count() reads at once and therefore follows a wait.
 */
import type { Page } from 'playwright-core';

import { LISTES } from '../demo/region/coordination/workLists';
import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { DOSSIERS } from '../demo/region/seed/patients';
import { createSeed } from '../demo/region/seed/seed';
import { openRecord } from './support/patients';
import { expectInbox, openDrawer, openTab, pairWithPin, press, type } from './support/people';
import { SCREEN, tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

/**
 * DOSSIERS.complet is used as an index into the KESTRAL patients alone, so the filter has to come
 * first and the order of the seed must be kept.
 */
const patients = createSeed().patients.filter(({ edition }) => edition === 'KESTRAL');
/**
 * The tests need two different patients: the pansement conversation leads to full, the historique
 * one to other.
 */
const [full, other] = [patients[DOSSIERS.complet], patients[1]];

/**
 * Both get their value in beforeAll. The helpers below read page when they are called, so they can
 * be declared before it is set.
 */
let world: World;
let page: Page;

// Covered screens stay in the page but are hidden from screen readers: a search by role finds only the visible screen.
const button = (name: string | RegExp) => page.getByRole('button', { name });
/**
 * Without exact, a string matches any part of a name in any case, and a longer heading could pass
 * for the one expected.
 */
const heading = (name: string) => page.getByRole('heading', { name, exact: true });
const tab = (name: string | RegExp) => page.getByRole('tab', { name });
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();

/**
 * The menu of the conversation leads straight to its record. No conversation lies in between, so
 * one step back returns to the inbox.
 */
async function openFromInbox(subject: string): Promise<void> {
  await button(subject).click({ button: 'right' });
  await page.getByText('Accéder au dossier').tap();
}

/** Taps one of the notifications that the region's page offers for this doctor. */
async function tapNotification(cible: string): Promise<void> {
  // The region builds the message for this login, and phone 1 receives it: both must belong to the
  // doctor paired in beforeAll.
  const person = { edition: 'KESTRAL', login: COMPTES.KESTRAL.medecin.login };
  const { message } = await world.tellRegion<{ message: object }>('/notifications', { ...person, cible });
  // The keys after the spread win over those of the region's message, so isOpened is true and
  // notification is empty whatever it held.
  await world.tellPhone(1, 'push', { ...message, notification: {}, isOpened: true });
}

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('from a conversation a doctor reads the record, sets the star, and comes back', async () => {
  await button(SUJETS.pansement).tap();
  await button(/^Ouvrir le dossier/).tap();
  await heading(full.libelle).waitFor();
  await heading('Cercle de soins').waitFor();
  await button(`Nom naiss. : ${full.nomNaissance}`).tap();
  await page.getByText('Texte copié dans le presse-papier').waitFor();
  await press(page, 'Afficher les détails');
  await page.getByText('Personne morale habilitée').first().waitFor();

  // The refusal takes half a second, which leaves time to see the star already set. The next press
  // finds "Ajouter aux favoris" only if the failure has put the star back, and it succeeds because
  // the disturbance strikes once.
  await world.disturb({ path: 'AddPatientToUserFavorites', status: 500, delay: 500, times: 1 });
  await press(page, 'Ajouter aux favoris');
  await button('Retirer des favoris').waitFor();
  await page.getByText('Les favoris n’ont pas pu être modifiés. Veuillez réessayer.').waitFor();
  await press(page, 'Ajouter aux favoris');
  await button('Retirer des favoris').waitFor();

  // Opening the record a second time shows that the star outlives the screen on which it was set.
  await goBack();
  await button(/^Ouvrir le dossier/).tap();
  await button('Retirer des favoris').waitFor();
  await goBack();
  await heading(SUJETS.pansement).waitFor();
  await goBack();
  await button(SUJETS.astreinte).waitFor();
});

test('the discussions are those about the patient, lead back to the record, and leave the inbox as it was', async () => {
  await openFromInbox(SUJETS.pansement);
  await tab('Hospitalisations').waitFor();
  await tab('Discussions').tap();
  await heading('Tous les messages centrés patient').waitFor();
  await button(SUJETS.pansement).waitFor();
  // count() doesn't wait. The conversation awaited just before proves that the list is filled; an
  // empty list would pass here too.
  expect(await button(SUJETS.astreinte).count()).toBe(0);

  await button(SUJETS.pansement).tap();
  await heading(SUJETS.pansement).waitFor();
  await goBack();
  await heading('Tous les messages centrés patient').waitFor();
  await button(SUJETS.pansement).tap();
  // The record already lies below this conversation. Opening it again must return to it rather
  // than stack a second one: after the new conversation is left, a single step back from the
  // record reaches the inbox.
  await button(/^Ouvrir le dossier/).tap();
  await heading('Informations').waitFor();

  await press(page, 'Nouveau');
  await press(page, 'Démarrer une conversation');
  await heading('Nouvelle conversation').waitFor();
  await goBack();
  await heading(full.libelle).waitFor();
  await goBack();
  await expectInbox(page);
  // The list of the patient lacked this conversation, so its presence shows that the inbox did not
  // take over that list's filter.
  await button(SUJETS.astreinte).waitFor();
});

test('the rights of a record that was left never reach the next one, which says so when its own fail', async () => {
  await world.disturb({ path: 'GetUserRightsOnPatient', delay: 4000, times: 1 });
  // The wait starts before the record opens, so the answer can't be missed. It asks for ok()
  // because the second record gets a 500 from the same address, which must not count as the late
  // answer.
  const late = page.waitForResponse((response) => response.url().includes('GetUserRightsOnPatient') && response.ok());
  await openFromInbox(SUJETS.pansement);
  await heading(full.libelle).waitFor();
  await goBack();
  // Set only now, so that the first record takes the delay and the second one the failure.
  await world.disturb({ path: 'GetUserRightsOnPatient', status: 500, times: 1 });
  await openFromInbox(SUJETS.historique);
  await heading(other.libelle).waitFor();
  await page.getByText('Vos droits sur ce dossier n’ont pas pu être chargés.').waitFor();
  // The rights of the first record arrive while the second is open. If they were applied to it,
  // the Documents tab would show.
  await late;
  expect(await tab(/Documents/).count()).toBe(0);

  await press(page, 'Réessayer');
  await tab(/Documents/).waitFor();
});

test('on a small phone every tab and action is within reach; without network only some are left', async () => {
  // At this width the tabs don't fit in one row, which brings out the arrows. The size stays until
  // the test that sets SCREEN again.
  await page.setViewportSize({ width: 320, height: 568 });
  await heading('Cercle de soins').waitFor();
  await press(page, 'Onglets suivants');
  await button('Onglets précédents').waitFor();
  await button('Onglets suivants').waitFor({ state: 'detached' });
  await press(page, 'Onglets précédents');
  await button('Onglets précédents').waitFor({ state: 'detached' });
  // An arrow covers the tab at its end: it leaves as soon as the whole tab is in sight.
  await tab('Hospitalisations').evaluate((last) => last.scrollIntoView({ inline: 'nearest' }));
  await button('Onglets suivants').waitFor({ state: 'detached' });
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('/patient/') && asked.push(request.url()));
  // Starts from the last tab because the row stands at its end. The list of requests must stay
  // empty: moving between tabs asks for nothing under /patient/.
  for (const each of (await page.getByRole('tablist').first().getByRole('tab').all()).reverse()) await each.tap();
  expect(asked).toEqual([]);

  await tab('Hospitalisations').tap();
  await press(page, 'Nouveau');
  await press(page, 'Ajouter une thématique');
  await heading('Ajouter une thématique').waitFor();
  await goBack();

  // The status line confirms that the page has taken in the loss of network before the menu is
  // opened.
  await world.tellPhone(1, 'network', { isConnected: false });
  await page.getByRole('status').getByText('En attente de réseau').waitFor();
  await press(page, 'Nouveau');
  await button('Ajouter un questionnaire').waitFor();
  expect(await button('Ajouter un document').count()).toBe(0);
  // Listens before the network returns, since the record reads its patient again as soon as it
  // does. The menu is still open and gains its entry without being opened anew.
  const reading = page.waitForRequest(/GetPatientSearchByPatientId/);
  await world.tellPhone(1, 'network', { isConnected: true });
  await reading;
  await button('Ajouter un document').waitFor();
  // The back button closes the menu, and stays in the record.
  await page.keyboard.press('Escape');
  await button('Ajouter un document').waitFor({ state: 'detached' });
  await goBack();
  await expectInbox(page);
});

test('the drawer of the patient area opens what belongs to the user', async () => {
  await openTab(page, 'Dossiers');
  await openDrawer(page);
  await press(page, 'Agenda');
  await heading('Mon agenda').waitFor();
  await goBack();
  await openDrawer(page, 'Listes de travail');
  await heading('Mes listes de travail').waitFor();
  await button('Créer une liste').waitFor();
});

test('a conversation started from a record of the list ends in that record', async () => {
  // Leaves the work lists, where the drawer test ended.
  await goBack();
  await page.setViewportSize(SCREEN);
  // If the patient can't be read again, the record keeps the data of the list and says so.
  await world.disturb({ path: 'GetPatientSearchByPatientId', status: 500, times: 1 });
  const refusal = page.waitForResponse(/GetPatientSearchByPatientId/);
  await button(new RegExp(`${other.nomNaissance}.*${other.prenom}`, 'i'))
    .first()
    .tap();
  // Proves that the disturbance struck this very reading, so the birth name that follows can't
  // come from a fresh answer.
  expect((await refusal).status()).toBe(500);
  await button(`Nom naiss. : ${other.nomNaissance}`).waitFor();
  await page.getByText('Le dossier n’a pas pu être actualisé.').waitFor();
  await press(page, 'Réessayer');
  await page.getByText('Le dossier n’a pas pu être actualisé.').waitFor({ state: 'detached' });
  await tab('Discussions').tap();
  await press(page, 'Nouveau');
  await press(page, 'Démarrer une conversation');
  await button(/^À : /).tap();
  await type(page, 'Nom, prénom, email', COMPTES.KESTRAL.infirmiere.nom);
  await page
    .getByRole('checkbox', { name: `Sélectionner Zélie ${COMPTES.KESTRAL.infirmiere.nom}` })
    .first()
    .tap();
  await press(page, 'VALIDER');
  await page.getByRole('textbox', { name: 'Rédiger un message...' }).fill('Talon rouge depuis hier');
  await press(page, 'Envoyer');

  // Sending leads back to the record and not to the new conversation, which is then found among
  // the discussions.
  await heading(other.libelle).waitFor();
  await button(/Talon rouge depuis hier/).tap();
  await button(/^Ouvrir le dossier/).waitFor();
  await goBack();
  await heading(other.libelle).waitFor();
  await goBack();
  await tab('Dossiers').waitFor();
  await openTab(page, 'Discussions');
  await button(SUJETS.astreinte).waitFor();
});

test('a conversation that a notification opens over a record leads to the record of its own patient', async () => {
  await openRecord(page, other);
  await tab(/Documents/).tap();
  await tapNotification('Une discussion');
  await heading(SUJETS.pansement).waitFor();

  // Holds the rights back for a second, so that the record shows while they are still on their
  // way. The name and the discussions must already be those of full, not of the record opened
  // before.
  await world.disturb({ path: 'GetUserRightsOnPatient', delay: 1000, times: 1 });
  await button(/^Ouvrir le dossier/).tap();
  await heading(full.libelle).waitFor();
  await button(`Nom naiss. : ${full.nomNaissance}`).waitFor();
  await tab('Discussions').tap();
  await button(SUJETS.pansement).waitFor();
  expect(await button(SUJETS.historique).count()).toBe(0);

  await goBack();
  await heading(SUJETS.pansement).waitFor();
  // The second step back reaches the list of patients: the record of other, over which the
  // notification came, is not shown again.
  await goBack();
  await heading('Mes patients').waitFor();
  await openTab(page, 'Discussions');
  await button(SUJETS.astreinte).waitFor();
});

test('a conversation names its own patient, whatever comes late or opens over it', async () => {
  // Turns the date around for display: "1950-03-07T00:00" is cut to "1950-03-07" and becomes
  // "07/03/1950".
  const birth = other.dateNaissance.slice(0, 10).split('-').reverse().join('/');
  // First name, usual name and birth date must come in this order. The age may be any number of
  // years.
  const patient = button(
    new RegExp(`^Ouvrir le dossier.*${other.prenom}.*${other.nomUsuel}.*${birth} \\(\\d+ ans`, 'i'),
  );
  // The first patient request is held for three seconds, enough to leave that conversation and
  // open the next while it is pending.
  await world.disturb({ path: 'Dravo/GetPatient', delay: 3000, times: 1 });
  const late = page.waitForResponse(/Dravo\/GetPatient/);
  await button(SUJETS.pansement).tap();
  await heading(SUJETS.pansement).waitFor();
  await goBack();
  await button(SUJETS.historique).tap();
  await late;
  await patient.waitFor();

  // A video call comes over the conversation; once it is refused, the patient named below must be
  // unchanged.
  const call = { notification: {}, data: { type: 'visio', idConversation: '1' } };
  await world.tellPhone(1, 'push', call);
  await tapOnceRead(button('Refuser'));
  await patient.waitFor();

  await tapNotification('Un dossier');
  await heading(full.libelle).waitFor();
  await goBack();
  // The record opened in the patient area. The conversation stayed open in its own tab and still
  // names other, not full.
  await openTab(page, 'Discussions');
  await patient.waitFor();

  await tapNotification('Un dossier');
  await heading(full.libelle).waitFor();
  await goBack();
  await openDrawer(page, 'Listes de travail');
  await press(page, LISTES.possedee);
  await button(`Ouvrir le dossier de ${full.libelle}`).tap();
  await heading(full.libelle).waitFor();
  // The screens from the top of the stack down: the work list, the choice of lists, then the
  // patients. Each step back must uncover exactly the next one.
  for (const below of ['Listes de patient', 'Mes listes de travail', 'Mes patients']) {
    await goBack();
    await heading(below).waitFor();
  }
  await openTab(page, 'Discussions');
  await patient.tap();
  await heading(other.libelle).waitFor();
});
