/*
 * Drives the agenda through a browser page: a doctor books a weekly series, a nurse finds it in
 * her month, the series is edited and partly deleted, and an existing event is saved unchanged.
 * The tests share one world and must run in order, since the second and third work on the series
 * the first creates. The doctor's page also carries over from test to test, so each one starts on
 * the screen where the previous one left it.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/fr';
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { findPatient, openPatientList, openRecord } from './support/patients';
import { openDrawer, pairWithPin, press } from './support/people';
import { swipe } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('complet');

// Three Wednesdays in a row, so far ahead that the region has no event in their month.
const month = dayjs().locale('fr').add(4, 'month').startOf('month');
/**
 * day(3) is the Wednesday of the Sunday-to-Saturday week holding the 1st, possibly in the previous
 * month, so counting starts a week later. If the 1st is a Saturday, the dates are the 5th, 12th
 * and 19th; if a Sunday, the 11th, 18th and 25th. They can't leave the month.
 */
const weeks = [1, 2, 3].map((week) => month.day(3).add(week, 'week'));
const lastDay = weeks[2].format('DD/MM/YYYY');

let world: World;
let page: Page;

/**
 * The default for on is evaluated at each call, so these helpers can be defined before beforeAll
 * assigns page.
 */
const button = (name: string | RegExp, on = page) => on.getByRole('button', { name });
const heading = (name: string) => page.getByRole('heading', { name, exact: true });
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const select = (name: string, label: string) => page.getByRole('combobox', { name }).selectOption({ label });
const day = (week: number, more = '', on = page) =>
  button(new RegExp(`^Mercredi ${weeks[week].format('D MMMM YYYY')}${more}`), on);
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();

/**
 * Returns only once the heading of the confirmed screen is gone, so the next step can't act on the
 * screen being left.
 */
async function validate(from: string): Promise<void> {
  await heading(from).waitFor();
  await button(/^Valider$/)
    .last()
    .tap();
  await heading(from).waitFor({ state: 'hidden' });
}

async function goToMonth(on: Page): Promise<void> {
  for (let turn = 0; turn < 4; turn += 1) await press(on, 'Mois suivant');
}

/**
 * An occurrence of the series first asks whether to change one event or all, hence answer. Once an
 * event has been changed alone, later calls for it pass none and expect the form directly.
 */
async function edit(week: number, answer?: string): Promise<void> {
  await day(week).tap();
  await button(/, Rendez-vous - /).tap();
  await heading('Destinataire(s)').waitFor();
  await press(page, 'Modifier');
  if (answer) await press(page, answer);
  await field('Lieu').waitFor();
}

async function save(): Promise<void> {
  await press(page, 'Valider');
  await press(page, 'Confirmer');
  await heading("Modifier l'événement").waitFor({ state: 'hidden' });
}

beforeAll(async () => {
  world = await openWorld({ messages: 5 });
  page = await pairWithPin(world, 1, medecin);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor books a weekly appointment; a refused series is sent again without a second event', async () => {
  await openRecord(page, patient);
  await page.getByRole('tab', { name: 'Agenda' }).tap();
  await goToMonth(page);
  await day(0).tap();
  await press(page, 'Nouveau');
  await press(page, 'Ajouter un RDV');
  await select("Type d'événement", 'Rendez-vous');
  await press(page, 'Valider');
  await page.getByText('Veuillez choisir au moins un programme').waitFor();
  await press(page, 'Programme(s) *');
  await page.getByRole('checkbox', { name: 'Choisir Plan d’aide' }).tap();
  await validate('Programme(s)');
  await field("Titre de l'événement").fill('Pesée');
  await field('Début : heure').fill('10:00');
  expect(await field('Fin : heure').inputValue()).toBe('10:30');

  await button(new RegExp(`^${patient.nomUsuel}`)).tap();
  await page.getByRole('checkbox', { name: 'Rappel par SMS' }).tap();
  await field('Temporalité (en jours) *').fill('3');
  await button(/^Associer un nouveau/).tap();
  await press(page, 'Plan d’aide');
  await button('Dissocier Plan d’aide').waitFor();
  await goBack();
  await press(page, '+ Groupe');
  await page.getByRole('radio', { name: 'Choisir Tournée du matin' }).tap();
  await validate('Recherche');
  await press(page, '+ Utilisateur');
  await field('Rechercher un nom').fill(COMPTES.KESTRAL.remplacant.nom);
  await press(page, 'Lancer la recherche');
  await page.getByRole('checkbox', { name: COMPTES.KESTRAL.remplacant.prenom }).first().tap();
  await validate('Recherche');

  // Without a ticked weekday the rule yields no date, so repeat(0) builds the series that gets
  // refused. With Wednesday ticked and weeks[2] as the end date, the count is 3: weeks 0, 1 and 2.
  const repeat = async (count: number) => {
    await press(page, 'Récurrence : Jamais');
    await select('Type de récurrence', 'Hebdomadaire');
    await field("Jusqu'au").fill(lastDay);
    if (count > 0) await page.getByRole('checkbox', { name: 'Mercredi' }).tap();
    await page.getByText(`Nombre d'occurences : ${count}`).waitFor();
    await validate('Options de récurrence');
  };
  await repeat(0);
  // A plain press, because validate would wait for the form to close, and here it has to stay
  // open.
  await press(page, 'Valider');
  await page.getByText(/n’a pas été enregistrée. Cette récurrence ne donne aucun événement/).waitFor();
  expect(await field('Lieu').isEditable()).toBe(false);
  await press(page, 'Récurrence : Hebdomadaire');
  await repeat(3);
  await validate('Nouvel événement');
  // One event on each day shows that the refused attempt left nothing behind.
  for (const week of [0, 1, 2]) await day(week, ', 1 événement').waitFor();

  await button(/, Rendez-vous - Pesée, .*10:00, 10:30/).tap();
  await page.getByText(`Toutes les semaines le Mercredi jusqu'au ${lastDay}`).waitFor();
  await page.getByText(COMPTES.KESTRAL.remplacant.prenom).last().waitFor();
  await button(new RegExp(`^${patient.nomUsuel}`)).tap();
  await page.getByText("Un rappel d'événement est programmé pour ce patient").waitFor();
  await goBack();
});

test('the nurse sees the series in her month', async () => {
  const nurse = await pairWithPin(world, 2, infirmiere);
  await openPatientList(nurse);
  // Set just before the drawer opens the agenda and for one failure only, so that 'Réessayer' can
  // succeed.
  await world.disturb({ path: 'GetEvenementsByUser', status: 500, times: 1 });
  await openDrawer(nurse, 'Agenda');
  await press(nurse, 'Réessayer');
  await goToMonth(nurse);
  await day(1, ', 1 événement', nurse).waitFor();
  await swipe(day(1, '', nurse), { x: 120 });
  await nurse.getByRole('heading', { name: month.subtract(1, 'month').format('MMMM YYYY') }).waitFor();
  await nurse.close();
});

test('he changes one event, then the series; cancels, re-enables, closes, reopens and deletes', async () => {
  // The single change comes first, to show that the series change after it leaves it alone: week 1
  // takes 'Domicile' while week 2 keeps 'Cabinet'.
  await edit(2, 'Modifier uniquement cet événement');
  await field('Lieu').fill('Cabinet');
  await save();
  await goBack();
  await edit(0, 'Modifier la série');
  await field('Lieu').fill('Domicile');
  await save();
  await goBack();
  await day(1).tap();
  await button(/Evénement récurrent, Domicile, /).waitFor();

  await edit(2);
  expect(await field('Lieu').inputValue()).toBe('Cabinet');
  await press(page, 'Annuler');
  await select("Raison de l'annulation", 'Autre');
  await field('Commentaire *').fill('Hospitalisé');
  await press(page, 'Confirmer');
  await button(/^Annulé, Rendez-vous - /).tap();
  await page.getByText('ANNULÉ : Hospitalisé').waitFor();
  await press(page, 'Réactiver');
  await button('Réactiver').waitFor({ state: 'hidden' });
  await goBack();

  await edit(2);
  await press(page, 'Clôturer');
  await button(/^Clôturé, Rendez-vous - /).tap();
  await press(page, 'Déclôturer');
  await page.getByText('Ce rendez-vous est clôturé').waitFor({ state: 'hidden' });
  await goBack();

  await edit(2);
  await press(page, 'Supprimer');
  await press(page, 'Confirmer');
  await page.getByText('Aucun évènement prévu ce jour').waitFor();
  await day(1, ', 1 événement').waitFor();
});

test('opening and saving a full event changes nothing, in a zone far from the servers too', async () => {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setTimezoneOverride', { timezoneId: 'Pacific/Noumea' });
  await goBack();
  await openDrawer(page, 'Agenda');
  await heading('Mon agenda').waitFor();
  // Computed in the test process, which the page's time zone override doesn't touch. The sv-SE
  // format gives YYYY-MM-DD, which dayjs parses.
  const inParis = new Date().toLocaleDateString('sv-SE', { timeZone: 'Europe/Paris' });
  // The leading space keeps '3 mai' from matching '13 mai', and the final digit requires an event
  // count.
  const itsDay = button(new RegExp(` ${dayjs(inParis).locale('fr').add(9, 'day').format('D MMMM YYYY')}, \\d`));
  // isVisible answers at once without waiting, so the month must be loaded before the check below.
  // Nine days on may fall in the next month: from the 25th of a 30-day month it is the 4th.
  await button(/Aujourd'hui.*événement/).waitFor();
  if (!(await itsDay.isVisible())) await press(page, 'Mois suivant');
  await itsDay.tap();

  // The region may leave out what is null.
  const parse = (text: string) => JSON.parse(text, (_, value: unknown) => value ?? undefined) as unknown;
  // Resolves with both answers in the order of the patterns. It has to be listening before the
  // requests go out, so it starts alongside the tap.
  const read = () =>
    Promise.all(
      [/GetEvenementById/, /GetPatientEventAnnexData/].map(async (path) =>
        parse(await (await page.waitForResponse(path)).text()),
      ),
    );
  const [before] = await Promise.all([read(), button(/Consultation de suivi/).tap()]);
  expect(before[0]).toMatchObject({ EventPatientSteps: [{ PatientStepId: expect.any(Number) }] });
  await heading('Destinataire(s)').waitFor();
  // The editor can't read the event at its opening, nor at the first save.
  await world.disturb({ path: 'GetPatientEventAnnexData', status: 500, times: 2 });
  await press(page, 'Modifier');
  await page.getByText(/^Ce RDV est rattaché au .+ du/).waitFor();
  await press(page, 'Valider');
  await press(page, 'Confirmer');
  await page.getByText(/^Rien n’a été enregistré/).waitFor();
  // read starts listening only after the UpdateEvent answer, so after holds what the app fetched
  // again once the save was done.
  const [after] = await Promise.all([page.waitForResponse(/UpdateEvent/).then(read), save()]);
  expect(after).toEqual(before);
});
