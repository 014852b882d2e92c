import dayjs from 'dayjs';
import 'dayjs/locale/fr';
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { findPatient, openRecord } from './support/patients';
import { expectInbox, openDrawer, openTab, pairWithPin, PIN, press, typePin } from './support/people';
import { setVisible } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const NIGHTS = 4;
const NIGHT = 24 * 60 * 60 * 1000;
const STATUT = 'GetInfosStatut';

let world: World;
let doctor: Page;
let nurse: Page;

const goBack = () => doctor.getByRole('link', { name: 'Retour', exact: true }).last().click();

async function write(text: string): Promise<void> {
  await nurse.getByRole('textbox', { name: 'Rédiger un message...' }).fill(text);
  await press(nurse, 'Envoyer');
}

beforeAll(async () => {
  world = await openWorld({ messages: 5 });
  [doctor, nurse] = [await pairWithPin(world, 1, medecin), await pairWithPin(world, 2, infirmiere)];
});
afterAll(() => world.close());

test('an app that was open on Sunday and slept until Thursday shows Thursday', async () => {
  const thursday = dayjs().locale('fr');
  const sunday = thursday.subtract(NIGHTS, 'day');
  // The phone's clock is put back, so that it wakes at the servers' time.
  await doctor.clock.install({ time: sunday.toDate() });
  // The servers' clock can't be put back: on Sunday they are made to tell of an absence that is over on Thursday.
  await world.disturb({ path: STATUT, body: '[{"isAbsent":true}]' });
  await doctor.reload();
  await typePin(doctor, 'Veuillez entrer votre code secret', PIN);
  await expectInbox(doctor);
  const absence = doctor.getByText(/^Vous apparaissez comme absent/);
  await absence.waitFor();
  await world.calm();
  await openTab(doctor, /Dossiers/);
  await openDrawer(doctor, 'Agenda');
  const today = (day: dayjs.Dayjs) =>
    doctor.getByRole('button', { name: new RegExp(`^Aujourd'hui, .*${day.format('D MMMM YYYY')}.*sélectionné`, 'i') });
  await today(sunday).waitFor();

  await setVisible(doctor, false);
  await nurse.getByText(SUJETS.pansement).first().tap();
  await write('Pansement refait ce matin');
  await doctor.clock.fastForward(NIGHTS * NIGHT);
  const loaded = doctor.waitForResponse(/GetEvenementsByUser/);
  await setVisible(doctor, true);
  await loaded;
  await today(thursday).waitFor();

  await press(doctor, 'Nouvel événement');
  await doctor.getByRole('combobox', { name: "Type d'événement" }).selectOption({ label: 'Rendez-vous' });
  const start = doctor.getByRole('textbox', { name: 'Début : date', exact: true });
  expect(await start.inputValue()).toBe(thursday.format('DD/MM/YYYY'));
  await goBack();

  await goBack();
  await openTab(doctor, /Discussions/);
  await doctor.getByRole('button', { name: /Pansement refait ce matin/ }).waitFor();
  expect(await absence.count()).toBe(0);
  await write('Prochain pansement demain');
  await doctor.getByRole('button', { name: /Prochain pansement demain/ }).waitFor();
});

test('a record that stayed open overnight shows the task changed meanwhile, above the search that found it', async () => {
  const patient = findPatient('complet');
  const findTask = (page: Page, title: string) => page.getByRole('button', { name: new RegExp(`^${title},`) });
  for (const page of [doctor, nurse]) {
    await page.reload();
    await typePin(page, 'Veuillez entrer votre code secret', PIN);
    await expectInbox(page);
    await openRecord(page, patient);
    await openTab(page, /Tâches/);
    await findTask(page, 'Préparer la sortie').waitFor();
  }
  await setVisible(doctor, false);
  await findTask(nurse, 'Préparer la sortie').tap();
  await nurse.getByRole('textbox', { name: 'Titre' }).fill('Sortie annulée');
  await press(nurse, 'Valider');
  await findTask(nurse, 'Sortie annulée').waitFor();

  await doctor.clock.fastForward(NIGHT);
  await setVisible(doctor, true);
  await findTask(doctor, 'Sortie annulée').waitFor();
  await goBack();
  expect(await doctor.getByRole('textbox', { name: 'Nom de famille' }).inputValue()).toBe(patient.nomUsuel);
});
