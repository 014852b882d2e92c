/*
 * Drives a doctor's phone and a nurse's phone through the life of a patient's tasks, checking what
 * each of them sees after requests that fail, searches, edits and reloads. Both phones are paired
 * once and shared, so the tests have to run in order. The first creates the task "Refaire le
 * pansement" and leaves the doctor on the record's task list, where the second begins. The second
 * ends inside an open editor, which the third has to quit before it can reach the dashboard, where
 * the task of the first test is needed again.
 */
import type { Page } from 'playwright-core';

import { TACHES } from '../demo/region/coordination/tasks';
import { COMPTES } from '../demo/region/seed/accounts';
import { findPatient, openPatientList, openRecord } from './support/patients';
import { openDrawer, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('complet');

let world: World;
let doctor: Page;
let nurse: Page;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * The status is part of the button's name, so finding a pill also proves the status: it looks for
 * "A traiter : changer le statut de Refaire le pansement".
 */
const pill = (page: Page, status: string, task: string) => button(page, `${status} : changer le statut de ${task}`);
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const choose = (page: Page, name: string) =>
  page
    .getByRole('checkbox', { name: `Choisir ${name}` })
    .first()
    .tap();

/**
 * Waiting for the heading at both ends makes the order sure: the right screen is open before the
 * tap, and it has closed when the method returns. Where a submission is expected to fail, the
 * tests call `press` instead, because the heading would stay.
 */
async function validate(page: Page, from: string): Promise<void> {
  const title = page.getByRole('heading', { name: from, exact: true });
  await title.waitFor();
  await button(page, /^Valider$/)
    .last()
    .tap();
  await title.waitFor({ state: 'hidden' });
}

beforeAll(async () => {
  world = await openWorld({ messages: 5 });
  // The number is also the phone's address: the last test pushes its notification to phone 1, the
  // doctor's.
  doctor = await pairWithPin(world, 1, medecin);
  nurse = await pairWithPin(world, 2, infirmiere);
  // The doctor's phone is in another time zone than the servers and the nurse's phone.
  const session = await doctor.context().newCDPSession(doctor);
  // Tahiti is ten hours behind UTC: midnight UTC on 15/06/2099 is still 14:00 on the 14th there. A
  // date converted through local time would show the wrong day in the checks below.
  await session.send('Emulation.setTimezoneOverride', { timezoneId: 'Pacific/Tahiti' });
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor gives the nurse a task; she finds it and moves it on, and his own status stays', async () => {
  await openRecord(doctor, patient);
  await doctor.getByRole('tab', { name: /Tâches/ }).tap();
  // Only one request fails, so "Réessayer" can succeed further down. The failure shows as the
  // notice that the doctor's own account couldn't be added to the recipients.
  await world.disturb({ path: 'GetUserById', status: 500, times: 1 });
  await press(doctor, 'Nouveau');
  await press(doctor, 'Ajouter une tâche');
  await doctor.getByRole('combobox', { name: 'Type de tâche' }).selectOption({ label: 'Soin à domicile' });
  await field(doctor, "Date d'échéance").fill('15/06/2099');
  // The reminder goes out three days before the due date: 15/06 gives 12/06.
  await doctor.getByText('Un email de rappel sera envoyé le 12/06/2099 aux destinataires.').waitFor();
  await field(doctor, 'Titre').fill('Refaire le pansement');
  await press(doctor, 'Actions');
  await choose(doctor, 'Pansement');
  await validate(doctor, 'Actions');
  await press(doctor, 'Destinataires');
  await press(doctor, 'Nouveau');
  await press(doctor, 'Ajouter un professionnel');
  await doctor.getByRole('checkbox', { name: new RegExp(infirmiere.nom, 'i') }).tap();
  // The search was opened from the recipients, so it is validated first and the recipients after
  // it.
  await validate(doctor, 'Recherche');
  await validate(doctor, 'Destinataires');
  await press(doctor, 'Valider');
  await doctor.getByText('Votre compte n’a pas pu être ajouté aux destinataires. Veuillez réessayer.').waitFor();
  await press(doctor, 'Réessayer');
  await doctor.getByText(medecin.nom).last().waitFor();

  // The form has to survive this failure with all its entries: the second validation sends them
  // without anything being filled in again.
  await world.disturb({ path: 'CreatePatientStepAlert', status: 500, times: 1 });
  await press(doctor, 'Valider');
  await doctor.getByText('Une erreur est survenue. Veuillez réessayer.').waitFor();
  await validate(doctor, 'Ajouter une tâche');
  await pill(doctor, 'A traiter', 'Refaire le pansement').waitFor();

  await openPatientList(nurse);
  await openDrawer(nurse, 'Tâches');
  await press(nurse, '0 Patient(s)');
  await field(nurse, 'Nom du Patient').fill(patient.nomUsuel);
  await press(nurse, 'Lancer la recherche');
  await choose(nurse, patient.libelle);
  await validate(nurse, 'Recherche');
  // The task must be seen before the dates are set, otherwise its absence after the search would
  // prove nothing.
  await pill(nurse, 'En cours', 'Préparer la sortie').waitFor();
  await press(nurse, 'Dates');
  await field(nurse, 'Début *').fill('14/06/2099');
  await nurse.getByText(/ne peut être supérieure/).waitFor();
  // The range from the 14th to the 17th holds the new task, which is due on the 15th.
  await field(nurse, 'Fin *').fill('17/06/2099');
  await press(nurse, 'Rechercher');
  await pill(nurse, 'En cours', 'Préparer la sortie').waitFor({ state: 'hidden' });

  await world.disturb({ path: 'ChangeStatus', status: 500, times: 1 });
  await pill(nurse, 'A traiter', 'Refaire le pansement').tap();
  await nurse.getByText('Le statut n’a pas pu être mis à jour. Veuillez réessayer.').waitFor();
  // The pill is found under "A traiter" again, which shows that the failed change left the old
  // status in place.
  await pill(nurse, 'A traiter', 'Refaire le pansement').tap();
  await nurse.getByText('Le statut a bien été mise à jour').waitFor();

  // The anchor picks the task itself: the name of its pill contains the title too, but begins with
  // the status.
  await button(nurse, /^Refaire le pansement/).tap();
  await nurse.getByRole('radio', { name: 'En cours', checked: true }).waitFor();
  await nurse.getByRole('radio', { name: 'Traité' }).tap();
  await validate(nurse, 'Modifier une tâche');
  await nurse.getByText('Aucune tâche à afficher').waitFor();

  // The listener is set before the tap, so a quick answer can't be missed. The old list already
  // shows "A traiter": without waiting for the new answer, the checks below could pass on stale
  // data.
  const reloaded = doctor.waitForResponse(/GetPatientStepAlertsByPatientId/);
  await button(doctor, /Actualiser/).tap();
  await reloaded;
  await button(doctor, /^Refaire le pansement, 15\/06\/2099/).waitFor();
  await pill(doctor, 'A traiter', 'Refaire le pansement').waitFor();
});

test('opening and saving a full task changes nothing, and its comment keeps its figures as plain text', async () => {
  const saveAndReload = async () => {
    await button(doctor, /^Adapter l’insuline/).tap();
    // The attachment's name shows that the task's details have loaded; saving earlier could send
    // an incomplete task.
    await doctor.getByText('Fichier : sortie.pdf').waitFor();
    const reloaded = doctor.waitForResponse(/GetPatientStepAlertsByPatientId/);
    await validate(doctor, 'Modifier une tâche');
    return (await reloaded).json() as Promise<unknown>;
  };
  const before = doctor.waitForResponse(/GetPatientStepAlertsByPatientId/).then((answer) => answer.json());
  await button(doctor, /Actualiser/).tap();
  const stored: unknown = await before;
  expect(await saveAndReload()).toEqual(stored);

  await button(doctor, /^Adapter l’insuline/).tap();
  await press(doctor, 'Modifier le commentaire');
  await press(doctor, 'Confirmer');
  // Code that strips everything from "<" to ">" as a tag would leave "Appeler si glycémie 2,5"
  // here.
  expect(await field(doctor, 'Commentaire').inputValue()).toBe(
    'Appeler si glycémie <0,7 ou >2,5\nMatin : 12\n18 le soir',
  );
});

test('the last task of the dashboard is reached by scrolling', async () => {
  await doctor.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await press(doctor, 'Quitter');
  await doctor.getByRole('heading', { name: patient.libelle }).waitFor();
  await doctor.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await openDrawer(doctor, 'Tâches');

  // A record that a notification opens above the list changes the list too.
  await pill(doctor, 'A traiter', 'Préparer la sortie').waitFor();
  const told = { edition: 'KESTRAL', login: medecin.login, cible: 'Un dossier' };
  const { message } = await world.tellRegion<{ message: object }>('/notifications', told);
  // `isOpened` delivers the notification as one that was opened, so the record comes up above the
  // dashboard, which stays beneath it and must show the new status on return.
  await world.tellPhone(1, 'push', { ...message, notification: {}, isOpened: true });
  await doctor.getByRole('tab', { name: /^Tâches, / }).tap();
  await pill(doctor, 'A traiter', 'Préparer la sortie').tap();
  await doctor.getByText('Le statut a bien été mise à jour').waitFor();
  await doctor.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await pill(doctor, 'En cours', 'Préparer la sortie').waitFor();

  // A task of his organisation keeps its status when it is opened and saved.
  await button(doctor, new RegExp(`^${TACHES.structure}`)).tap();
  await doctor.getByText('Modifier une tâche').waitFor();
  await doctor.getByRole('radio', { name: 'En cours', checked: true }).waitFor();
  await field(doctor, 'Titre').fill('Relire le protocole');
  await validate(doctor, 'Modifier une tâche');
  await pill(doctor, 'En cours', 'Relire le protocole').waitFor();

  // The end of the first page is reached while that page is loaded again.
  await world.disturb({ path: 'SearchAlertsForDashboard', delay: 3000, times: 1 });
  await button(doctor, 'Actualiser').last().tap();
  // Wheel events go to whatever lies under the pointer, so it has to rest on the list first.
  await button(doctor, /^Refaire le pansement/).hover();
  // `\D` asks for something other than a digit after the comma, where a dated task would have its
  // day.
  const withoutDate = button(doctor, /^Suivi n° 78, \D/);
  // `isVisible` answers at once without waiting, so the loop scrolls 400 pixels at a time until
  // the row is drawn. It has no limit of its own.
  while (!(await withoutDate.isVisible())) await doctor.mouse.wheel(0, 400);
});
