/*
 * Plays the account, absence and settings screens in a browser against one running world, with a
 * separate phone number for each person. The short helpers work on the page variable, which each
 * test sets by pairing a phone before it uses them. Failures and delays are ordered from the world
 * just before the step they should hit, and are cleared after each test. Waits for a request or an
 * answer are started before the tap that causes it, and awaited afterwards.
 */
import type { Page } from 'playwright-core';

import { CABINET, COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { createSeed } from '../demo/region/seed/seed';
import { openPatientList } from './support/patients';
import { expectInbox, openDrawer, openTab, pairWithPassword, pairWithPin, press, type } from './support/people';
import { openWorld, type World } from './support/world';

let world: World;
/**
 * Shared by the helpers below. A second person's page is kept in a variable of its own and handed
 * over explicitly.
 */
let page: Page;

/**
 * The default is read at each call, so it follows the page of the current test. Hidden copies of a
 * text don't count.
 */
const see = (text: string | RegExp, on = page) => on.getByText(text).filter({ visible: true }).first().waitFor();
/**
 * A name given as a string matches any part of the label, in any case; field asks for the whole
 * label.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name });
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * The state is part of the search: waiting for a box with the opposite state is how a test sees
 * that a tap took effect.
 */
const box = (name: string | RegExp, checked: boolean) => page.getByRole('checkbox', { name, checked });
const toggle = (name: string, checked: boolean) => page.getByRole('switch', { name, checked });
const line = (name: string) => page.getByRole('group', { name });
const inLine = (who: string, name: string) => line(who).getByRole('button', { name, exact: true });
/**
 * Screens underneath may keep their own link in the document, so the last one is taken.
 */
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();
/**
 * Must be called before the step that sends, and awaited after it, or the request is missed. GET
 * requests to the same path are passed over.
 */
const bodyOf = async (path: string) =>
  (await page.waitForRequest((request) => request.url().includes(path) && request.method() !== 'GET')).postDataJSON();

const openAccount = () => openDrawer(page, /^Mon compte/);

beforeAll(async () => {
  world = await openWorld();
});
// Clears what a test has ordered with disturb, so that a failure left unused doesn't hit the next
// test.
afterEach(() => world.calm());
afterAll(() => world.close());

// Goes through the doctor's own account: a profile that fails at first, contact details,
// notifications, then a new delegate. The order matters, since later steps read what earlier ones
// saved.
test('a doctor keeps his contact details, his notifications and his delegates', async () => {
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  await openPatientList(page);
  const asked: string[] = [];
  // The listener starts before the account is opened, so the list holds the requests of the
  // opening too.
  page.on('request', (request) => void (/\/(admin|user)\//i.test(request.url()) && asked.push(request.url())));
  // With times: 1 the first reading fails and the one after "Réessayer" gets through.
  await world.disturb({ path: 'GetUserProfile', status: 500, times: 1 });
  await openAccount();
  await see('Le profil n’a pas pu être chargé.');
  await press(page, 'Réessayer');
  await see('leon.sonlune@courriel.example');
  // The label stands there without a date, and nowhere with one: an open end must not be shown as
  // some number.
  expect(await page.getByText(/^Date de fin\s*$/).count()).toBeGreaterThan(0);
  expect(await page.getByText(/Date de fin\s+\d/).count()).toBe(0);

  // Attached is enough, as this text may be in a tab that isn't shown. Counting begins once it is
  // there.
  await page.getByText('Vie du réseau').waitFor({ state: 'attached' });
  const atOpening = asked.length;
  await openTab(page, 'Relations, 2');
  await see('Demande de délégation Dossier');
  await openTab(page, 'Mes délégants');
  await see('Aucune donnée à afficher');
  await openTab(page, 'Notification');
  await see('Rapports');
  await openTab(page, 'Profil');
  // The tabs visited since the count must be filled from what the opening loaded. One more request
  // to admin or user addresses breaks this.
  expect(asked.slice(atOpening)).toEqual([]);
  expect(asked.filter((url) => url.includes('GetActiveUsers'))).toEqual([]);

  await press(page, 'Modifier les coordonnées');
  // An address without a domain keeps the button disabled; the complete one on the next lines
  // frees it.
  await field('Email de notification').fill('Leon@');
  expect(await button('Enregistrer l’email').isDisabled()).toBe(true);
  await field('Email de notification').fill('Leon@Cabinet.example');
  await press(page, 'Enregistrer l’email');
  await see("L'email a bien été mis à jour");

  await press(page, 'Ajouter un téléphone');
  await field('Numéro').fill('0639980102');
  // The first creation fails. The second "Enregistrer" follows without typing again, so the form
  // must have kept the number.
  await world.disturb({ path: 'CreateUserPhone', status: 500, times: 1 });
  await press(page, 'Enregistrer');
  await press(page, 'Confirmer');
  await see("Une erreur s'est produite");
  await press(page, 'Enregistrer');
  await press(page, 'Confirmer');
  // The dots allow one character between the pairs, so both 0639980102 and 06 39 98 01 02 match.
  await button(/^Téléphone mobile : 06.?39.?98.?01.?02/).tap();
  // The refusal comes 300 ms late. The second tap looks for an unchecked switch, so it succeeds
  // only if the refused change has been taken back.
  await world.disturb({ path: 'UpdateUserPhoneIsPrivate', status: 500, delay: 300, times: 1 });
  const refused = page.waitForResponse(/IsPrivate/);
  await toggle('Sur liste rouge ?', false).tap();
  await refused;
  await toggle('Sur liste rouge ?', false).tap();
  await see('Le téléphone a bien été modifié');
  await toggle('Mobile de notification ?', false).tap();
  await goBack();
  // Both changes must be visible on the same entry of the list: the unlisted number in its name,
  // the notification mobile in its text.
  await button(/^Téléphone mobile sur liste rouge/)
    .filter({ hasText: 'Mobile de notification' })
    .waitFor();
  await button(/^Téléphone bureau/).tap();
  await see(/provient de l'annuaire régional/);
  // A number that comes from the regional directory can be opened but not changed.
  expect(await field('Numéro').isEditable()).toBe(false);
  await goBack();
  await field('Email de notification').waitFor();
  await goBack();
  // The account screen underneath must show the new values, with the capitals as typed.
  await see('Leon@Cabinet.example');
  await see('0639980102');

  await openTab(page, 'Notification');
  await press(page, 'Messagerie');
  const sent = bodyOf('CreateOrUpdateAlertUserConfig');
  await box('Appel vidéo', true).tap();
  // One tap sends the complete set of channels for the alert. A field left out or changed by
  // mistake would show here.
  expect(await sent).toEqual({
    AlertCategoryId: 1,
    AlertId: 12,
    AcceptPushAlert: false,
    AcceptApplicationAlert: true,
    AcceptMailAlert: true,
    AcceptSMSAlert: false,
    AcceptMssAlert: false,
  });
  await see('Modification enregistrée !');
  // The box is looked for unticked, so this waits for the change to reach the screen.
  await box('Appel vidéo', false).waitFor();
  expect(await page.getByText('Résumé quotidien').count()).toBe(0);
  await goBack();
  await press(page, 'Refuser toutes les notifications');
  await see(/alertes par email s’arrêteront aussi/);
  await press(page, 'Refuser');
  await see('Toutes les notifications ont été desactivées!');
  await press(page, 'Dossier patient');
  // After everything has been refused, a single alert can't be switched on again from here.
  await box('Hospitalisation', false).tap();
  await see('Modification non autorisée');
  await goBack();

  await openTab(page, /^Relations/);
  await openTab(page, 'Mes délégués');
  await press(page, 'Ajouter un délégué');
  await page.getByPlaceholder("Rechercher via l'annuaire").fill('noizel');
  await press(page, 'Lancer la recherche');
  // The result may be offered as a single or a multiple choice, and either is accepted.
  await page
    .getByRole('radio', { name: /NOIZEL/ })
    .or(page.getByRole('checkbox', { name: /NOIZEL/ }))
    .tap();
  await press(page, 'Valider');
  await see('La délégation a bien été créée');
  // The search must have left the page before the line of the new delegate is tapped.
  await page.getByPlaceholder("Rechercher via l'annuaire").waitFor({ state: 'detached' });
  await inLine('NOIZEL', 'Dossier : accordé').tap();
  await see('Impossible de modifier une relation en délégation');
  await openTab(page, 'Groupe de favoris');
  await press(page, 'Créer un groupe');
  await page.getByRole('heading', { name: 'Créer le groupe' }).waitFor();
});

// The number in the name of the tab counts the requests still waiting for an answer: it starts at
// 3, falls to 2 when Dossier is accepted for GRELIX and to 1 when Discussion is refused.
test('the referent of a practice answers a request, withdraws a right and corrects the address', async () => {
  page = await pairWithPin(world, 2, CABINET.referente, 'DANTEL');
  await openPatientList(page);
  await openAccount();
  await openTab(page, /^Relations/);
  await openTab(page, 'Mes délégants');
  const requested = page.waitForResponse(/RequestDelegation/);
  await button('Discussion : non accordé').tap();
  // The tap alone could change the label, so the answer of the server is checked as well.
  expect((await requested).ok()).toBe(true);
  await button('Discussion : demandé').waitFor();
  await goBack();
  await openDrawer(page, /^Compte affiché/);
  await page.getByRole('radio', { name: 'Cabinet GLYCINES' }).tap();
  // The choice of account is finished when its radio button is hidden. From here on, the account
  // screens are those of the practice.
  await page.getByRole('radio', { name: 'Cabinet GLYCINES' }).waitFor({ state: 'hidden' });
  await openAccount();
  await see('cabinet.glycines');

  await openTab(page, 'Relations, 3');
  await inLine('TAMIEL', 'Ulysse TAMIEL').tap();
  await inLine('GRELIX', 'Accepter la demande Dossier').tap();
  await inLine('GRELIX', 'Dossier : accordé').waitFor();
  await page.getByRole('tab', { name: 'Relations, 2' }).waitFor();

  // The first withdrawal fails late. The next tap looks for "Dossier : accordé" again, so the
  // right must still be shown as granted.
  await world.disturb({ path: 'CreateOrUpdateUserRelationWeb', status: 500, delay: 300, times: 1 });
  await inLine('TAMIEL', 'Dossier : accordé').tap();
  await see('Erreur lors de la modification de la relation');
  // Started after the error message, so that it catches the second attempt and not the refused
  // one.
  const sent = bodyOf('CreateOrUpdateUserRelationWeb');
  await inLine('TAMIEL', 'Dossier : accordé').tap();
  expect(await sent).toMatchObject({ DossierDelegationState: 1, DiscussionDelegationState: 0, EstFavori: true });
  await see('Vos modifications ont bien été enregistrées');
  await inLine('TAMIEL', 'Dossier : non accordé').waitFor();
  await inLine('GRELIX', 'Refuser la demande Discussion').tap();
  await page.getByRole('tab', { name: 'Relations, 1' }).waitFor();
  const starred = page.waitForResponse(/CreateOrUpdateUserRelationWeb/);
  await line('GRELIX').getByRole('checkbox', { name: 'Favori' }).tap();
  // A star is saved together with the whole relation. The answer therefore also shows the refused
  // discussion as 1, the state that the withdrawal of Dossier sent above.
  expect(await (await starred).json()).toMatchObject({ EstFavori: true, DiscussionDelegationState: 1 });
  await inLine('TAMIEL', 'Supprimer').tap();
  await press(page, 'Confirmer');
  await line('TAMIEL').waitFor({ state: 'detached' });

  await openTab(page, 'Profil');
  await press(page, 'Modifier les coordonnées');
  for (const name of [/^Téléphone fax/, /^Adresse secondaire : .*Brume-lez-Grelot/]) {
    await button(name).tap();
    await press(page, 'Supprimer');
    await press(page, 'Confirmer');
    // The list must be back on the screen first. Otherwise the deleted entry would be missing
    // simply because another screen is open.
    await button(/^Téléphone bureau/).waitFor();
    await button(name).waitFor({ state: 'detached' });
  }
  await press(page, 'Ajouter');
  await press(page, 'Ajouter une adresse');
  await field('Numéro et libellé de la voie').fill('1 rue du Puits');
  // As with the phone, the form must keep the street after a failure, since it is saved again
  // without being filled in.
  await world.disturb({ path: 'CreateUserAddress', status: 500, times: 1 });
  await press(page, 'Enregistrer');
  await see("Une erreur s'est produite lors de la création de l'adresse");
  await press(page, 'Enregistrer');
  await button(/^Adresse secondaire : 1 rue du Puits/).waitFor();
  await button(/^Adresse administrative/).tap();
  await field('Numéro et libellé de la voie').fill('3 allée des Glycines');
  await press(page, 'Enregistrer');
  await button(/^Adresse administrative : 3 allée des Glycines/).waitFor();
  await goBack();
  // The address is corrected on the inner screen and must also be new on the account screen.
  await see(/^Adresse\s+3 allée des Glycines/);
});

// The page runs in a time zone with summer time, so the offsets in the requests show whether each
// moment was computed for its own date.
test('an absence begins and ends at the moments chosen, is read by a colleague, and ends with a tap', async () => {
  const BANNER = /^Vous apparaissez comme absent/;
  // Next year keeps the chosen days in the future whenever the test runs.
  const year = new Date().getFullYear() + 1;
  page = await pairWithPin(world, 3, COMPTES.KESTRAL.medecin);
  const session = await page.context().newCDPSession(page);
  // Changes the zone of this page only. The test process keeps its own, so expected times are
  // written out as text.
  await session.send('Emulation.setTimezoneOverride', { timezoneId: 'America/Miquelon' });

  await openDrawer(page, 'Apparaître absent');
  expect(await button('Valider').isDisabled()).toBe(true);
  await field("Message d'absence").fill('En congrès, joindre le Dr Mirbul');
  // A past end gives a message under the form; the valid date that follows replaces it.
  await field('Date de fin : date').fill('01/01/2020');
  await see(/^La date ne peut pas être avant le/);
  await field('Date de fin : date').fill(`15/07/${year}`);
  // In that zone the clocks go back on the first Sunday of November, a day of 25 hours.
  const sunday = `0${7 - new Date(year, 9, 31).getDay()}`;
  // This start lies after the end set above, 15 July. The request below shows that the end has
  // moved to the day of the start.
  await field('Date de début : date').fill(`${sunday}/11/${year}`);
  await field('Date de début : heure').fill('00:30');
  await world.disturb({ path: '/absence', status: 500, times: 1 });
  const refused = bodyOf('/absence');
  await press(page, 'Valider');
  // The same day has two offsets: 00:30 is still summer time, 23:59 comes after the change.
  // Seconds are left open, because the form doesn't ask for them.
  expect(await refused).toMatchObject({
    DateDebutAbsence: expect.stringMatching(`^${year}-11-${sunday}T00:30:\\d\\d-02:00$`),
    DateFinAbsence: expect.stringMatching(`^${year}-11-${sunday}T23:59:\\d\\d-03:00$`),
  });
  await see('Votre absence n’a pas pu être enregistrée.');
  // The form is still open after the failure and keeps its message, which isn't typed again.
  await field('Date de début : date').fill(`15/02/${year}`);
  await field('Date de début : heure').fill('08:30');
  await field('Date de fin : date').fill(`15/07/${year}`);
  const sent = bodyOf('/absence');
  const reread = page.waitForResponse(/GetInfosStatut/);
  await press(page, 'Valider');
  // February has the winter offset, July the summer one, although both are chosen in the same
  // moment.
  expect(await sent).toEqual({
    MessageAbsence: 'En congrès, joindre le Dr Mirbul',
    DateDebutAbsence: expect.stringMatching(`^${year}-02-15T08:30:\\d\\d-03:00$`),
    DateFinAbsence: expect.stringMatching(`^${year}-07-15T23:59:\\d\\d-02:00$`),
  });
  // The status has to be read again before the drawer opens, or the drawer might still show the
  // state from before.
  await reread;

  // The absence hasn't begun yet: the drawer offers to declare another one.
  await openDrawer(page, 'Apparaître absent');
  await field("Message d'absence").fill('En visite jusqu’à ce soir');
  // No dates are given this time, so the absence begins at once and the banner appears.
  await press(page, 'Valider');
  await button(BANNER).waitFor();

  const nurse = await pairWithPin(world, 4, COMPTES.KESTRAL.infirmiere);
  await nurse.getByText(SUJETS.pansement).first().tap();
  await press(nurse, 'Ajouter des destinataires');
  await type(nurse, 'Nom, prénom, email', 'sonlune');
  await nurse.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
  await press(nurse, /^Fiche de Dr Léon SONLUNE/);
  // The nurse's page is passed explicitly; without it the text would be looked for on the doctor's
  // phone, where he wrote it.
  await see('En visite jusqu’à ce soir', nurse);

  await world.disturb({ path: '/absence', status: 500, times: 1 });
  await button(BANNER).tap();
  await see('Votre absence n’a pas pu être annulée.');
  // The failed attempt must leave the banner in place, since it is what the second tap uses.
  await button(BANNER).tap();
  await button(BANNER).waitFor({ state: 'detached' });
});

/**
 * Sends a small PDF about the first VORNE patient to a colleague. It finds the patient by building
 * the seed again, so it relies on the seed giving the same people as the running region.
 */
async function sendLetter(from: Page, to: string): Promise<void> {
  const { prenom, nomUsuel } = createSeed().patients.filter(({ edition }) => edition === 'VORNE')[0];
  await press(from, 'Nouveau');
  await press(from, 'Envoyer un document');
  await press(from, 'Patient *');
  await from.getByRole('textbox', { name: 'Rechercher un patient' }).fill(nomUsuel);
  await from.getByRole('button', { name: new RegExp(`^${prenom} ${nomUsuel}`) }).tap();
  await from.getByRole('button', { name: /^À : / }).tap();
  await from.getByRole('textbox', { name: /^Nom, / }).fill(to);
  await from.keyboard.press('Enter');
  // The results are shown in this tab; the colleague's box is looked for once it is selected.
  await from.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
  await from.getByRole('checkbox', { name: new RegExp(`^Sélectionner .*${to}`) }).tap();
  await press(from, 'VALIDER');
  // The event fires during the tap, so the wait has to begin before it.
  const chooser = from.waitForEvent('filechooser');
  await press(from, 'Ajouter une pièce jointe');
  // The content is just the opening mark of a PDF. The test recognises the letter by this file
  // name.
  await (await chooser).setFiles({ name: 'genou.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-') });
  await press(from, 'Choisir le type de document');
  await from.getByRole('textbox', { name: 'Filter les types' }).fill('radio');
  await press(from, 'Radiographie');
  await press(from, 'Envoyer');
  await see('Votre document a bien été envoyé', from);
}

// Slow settings come first because a form saved before its values are read could overwrite them
// with defaults. The letter then depends on the setting saved here.
test('settings wait for their reading; a letter then arrives archived, and paperless exchanges are asked for', async () => {
  page = await pairWithPassword(world, 5, COMPTES.VORNE.medecin);
  await world.disturb({ path: 'GetPreferencesKalyra', delay: 2500, times: 1 });
  await openDrawer(page, 'Paramètres de la boîte de réception');
  expect(await button('Valider').isDisabled()).toBe(true);
  // The switch is looked for already on, so this tap waits for the delayed values to arrive.
  await toggle('Courriers', true).tap();
  // An answer with status 204 has no body. It must still count as a success, with no error
  // message.
  await world.disturb({ path: 'SetPreferencesKalyra', status: 204, late: true, times: 1 });
  const preferences = bodyOf('SetPreferencesKalyra');
  await press(page, 'Valider');
  // One switch was turned off; the neighbouring setting must go back to the server as it was read.
  expect((await preferences).preferences).toMatchObject({ receptionCourrier: false, receptionResultat: true });
  await expectInbox(page);
  expect(await page.getByText(/Une erreur est survenue/).count()).toBe(0);

  await sendLetter(await pairWithPassword(world, 6, COMPTES.VORNE.sms), 'PILUNE');
  const letter = page.getByRole('link', { name: 'genou.pdf' });
  await openDrawer(page, /^Tous les messages/);
  // The letter must have arrived before its absence from the inbox means anything.
  await letter.waitFor();
  await openDrawer(page, /^Boîte de réception/);
  await expectInbox(page);
  // A known message shows that the inbox is loaded; counting earlier could give 0 for an empty
  // screen.
  await see('Pansement du talon');
  expect(await letter.count()).toBe(0);

  await world.disturb({ path: 'GetPSPreferencesKalyra', delay: 2500, times: 1 });
  // The end of the pattern matters: without it, "Paramètres de la boîte de réception" would match
  // too.
  await openDrawer(page, /^Paramètres$/);
  expect(await button('Valider').isDisabled()).toBe(true);
  await box(/dématérialiser/, false).tap();
  // The terms open in another page. Closing it must leave the ticked box and the form as they
  // were.
  const opened = page.context().waitForEvent('page');
  await page.getByRole('link', { name: "Conditions Générales d'Utilisation" }).tap();
  await (await opened).close();
  const saved = bodyOf('MAJPreferencesPSKalyra');
  await press(page, 'Valider');
  expect(await saved).toEqual({
    dematerialisation: true,
    notifsMail: true,
    kalyra: true,
    charteValidee: { Value: true },
  });
  // Opened a second time, the form must show the saved choice.
  await openDrawer(page, /^Paramètres$/);
  await box(/dématérialiser/, true).waitFor();
});
