import type { Locator, Page } from 'playwright-core';

import { EVENEMENTS } from '../demo/region/coordination/agenda';
import { COLLEGUES, COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { findPatient } from './support/patients';
import {
  comeInWithPin,
  expectInbox,
  openDrawer,
  pairWithPassword,
  pairWithPin,
  PIN,
  press,
  typePin,
} from './support/people';
import { openWorld, type World } from './support/world';

// The number that each of these three people's phones has on the first page.
const KESTRAL = { number: 1, edition: 'KESTRAL', login: COMPTES.KESTRAL.medecin.login };
const NURSE = 2;
const VORNE = { number: 9, edition: 'VORNE', login: COMPTES.VORNE.medecin.login };

let world: World;
let doctor: Page;
let nurse: Page;
let vorne: Page;
let phones: Page;

const fieldOf = (page: Page) => page.getByRole('textbox', { name: 'Rédiger un message...' });
const goBack = (page: Page) =>
  page
    .getByRole('link', { name: /Retour|back/ })
    .last()
    .click();
const unlock = (page: Page) => typePin(page, 'Veuillez entrer votre code secret', PIN);

/** Taps one of the notifications that the region's page offers. As on Android, the tap passes the data alone. */
async function tap({ number, ...person }: typeof KESTRAL, cible: string): Promise<void> {
  const { message } = await world.tellRegion<{ message: object }>('/notifications', { ...person, cible });
  await world.tellPhone(number, 'push', { ...message, notification: {}, isOpened: true });
}

async function write(page: Page, text: string): Promise<void> {
  await fieldOf(page).fill(text);
  await Promise.all([
    page.waitForResponse((answer) => answer.ok() && /conversations\/Chat/.test(answer.url())),
    press(page, 'Envoyer'),
  ]);
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  doctor = await pairWithPin(world, KESTRAL.number, COMPTES.KESTRAL.medecin);
  nurse = await pairWithPin(world, NURSE, COLLEGUES.KESTRAL);
  vorne = await pairWithPassword(world, VORNE.number, COMPTES.VORNE.medecin);
  phones = await world.browser.newPage();
  await phones.goto(world.firstPage);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a colleague writes while the app is closed: the tap leads to that conversation after the code', async () => {
  await doctor.goto('about:blank');
  await nurse.getByText(SUJETS.pansement).first().click();
  await write(nurse, 'La plaie saigne.');
  await phones.getByRole('button', { name: /Ouvrir la notification.*Noizel/i }).click();
  await doctor.goto(world.phone(KESTRAL.number));
  await unlock(doctor);
  await doctor.getByText('La plaie saigne.', { exact: true }).last().waitFor();
  await fieldOf(doctor).fill('Je passe ce soir');

  // Opening the same conversation again, or a letter, must not delete the message being written.
  await Promise.all([doctor.waitForResponse(/conversations\/Chat/), tap(KESTRAL, 'Une discussion')]);
  const [letter] = await Promise.all([doctor.context().waitForEvent('page'), tap(KESTRAL, 'Un courrier')]);
  await letter.close();
  expect(await fieldOf(doctor).inputValue()).toBe('Je passe ce soir');

  await tap(KESTRAL, 'Un mail');
  await doctor
    .getByRole('button', { name: /^Répondre/ })
    .first()
    .waitFor();
  await tap(KESTRAL, 'Une discussion disparue');
  await doctor.getByRole('button', { name: 'Réessayer' }).waitFor();
  await goBack(doctor);
  await expectInbox(doctor);

  // What was being written waits in its conversation.
  await doctor.getByText(SUJETS.pansement).first().click();
  await doctor.getByText('La plaie saigne.', { exact: true }).last().waitFor();
  expect(await fieldOf(doctor).inputValue()).toBe('Je passe ce soir');
  await goBack(doctor);
  await expectInbox(doctor);
});

test('in VORNE a letter and a result open in the viewer, and one that fails leaves the inbox usable', async () => {
  for (const cible of ['Un courrier', 'Un résultat']) {
    await tap(VORNE, cible);
    await vorne.getByLabel('Page 1', { exact: true }).waitFor();
    await goBack(vorne);
    await expectInbox(vorne);
  }
  await world.disturb({ path: '/Courrier/', cut: true });
  await tap(VORNE, 'Un courrier');
  await vorne.getByText('Une erreur est survenue durant le chargement des échanges.').waitFor();
  await openDrawer(vorne);
});

const heading = (page: Page, name: string) => page.getByRole('heading', { name });

const PATIENT_TARGETS: [cible: string, shown: (page: Page) => Locator][] = [
  ['Un dossier', (page) => heading(page, findPatient('complet').nomUsuel)],
  ['Un événement', (page) => page.getByTestId('route-AgendaEvent').getByText(EVENEMENTS.complet)],
  ['Une hospitalisation', (page) => page.getByTestId('route-AddHospit').getByText('Trois-Lunes')],
  ['Une tâche', (page) => page.getByTestId('route-AddTask').getByText('Pilulier')],
];

test('a patient, an event, a stay and a task open in the running app, and after the code of a locked one', async () => {
  for (const [cible, shown] of PATIENT_TARGETS) {
    await tap(KESTRAL, cible);
    await shown(doctor).first().waitFor();
  }
  await tap(KESTRAL, 'Une hospitalisation disparue');
  await doctor.getByText('Hospitalisation inconnue.').waitFor();

  for (const [cible, shown] of PATIENT_TARGETS) {
    await Promise.all([doctor.waitForResponse(/~phone\/launch/), doctor.reload()]);
    await tap(KESTRAL, cible);
    await unlock(doctor);
    await shown(doctor).first().waitFor();
  }
  await goBack(doctor);
  await heading(doctor, 'Tâches').waitFor();
  await goBack(doctor);
  await doctor.getByRole('tab', { name: /Dossiers/, selected: true }).waitFor();
  await heading(doctor, 'Mes patients').waitFor();
});

test('a phone that has logged out gets nothing, nor does that of the writer', async () => {
  // The phone registers for notifications after its live connection is open: the user logs out before that.
  await world.disturb({ path: 'socket.io', delay: 10000 });
  await doctor.reload();
  await unlock(doctor);
  await openDrawer(doctor);
  await doctor.getByText('Déconnexion').click();
  await doctor.getByRole('heading', { name: 'Veuillez entrer votre code secret' }).waitFor();
  const before = await world.readSent(KESTRAL.login);
  await write(nurse, 'Êtes-vous là ?');
  expect(await world.tellRegion('/notifications', { ...KESTRAL, cible: 'Un mail' })).toMatchObject({ telephones: 0 });
  expect(await world.readSent(KESTRAL.login)).toEqual(before);
  expect(await world.readSent(COLLEGUES.KESTRAL.login)).toEqual([]);
});

test('a phone that was reset gets nothing more of its former user, neither before nor after another pairs it', async () => {
  const secretary = { ...KESTRAL, login: COMPTES.KESTRAL.secretaire.login };
  const notify = (person: typeof KESTRAL) => world.tellRegion('/notifications', { ...person, cible: 'Une discussion' });
  const registered = () => doctor.waitForResponse(/CreateDevice/);
  await Promise.all([registered(), unlock(doctor)]);
  // The doctor doesn't log out: the server goes on writing to his phone.
  await doctor.reload();
  expect(await notify(KESTRAL)).toMatchObject({ telephones: 1 });
  await doctor.getByText('Réinitialiser mon compte').click();
  await press(doctor, 'Oui');
  await doctor.frameLocator('iframe').getByLabel('Identifiant').waitFor();
  expect(await notify(KESTRAL)).toMatchObject({ telephones: 0 });

  await Promise.all([registered(), comeInWithPin(doctor, COMPTES.KESTRAL.secretaire)]);
  expect(await notify(secretary)).toMatchObject({ telephones: 1 });
  expect(await notify(KESTRAL)).toMatchObject({ telephones: 0 });
});
