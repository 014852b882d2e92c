/*
 * Follows a doctor on phone 1 and a nurse on phone 2 through the portal: its tiles and widgets,
 * windows that open signed in, time offline, and calls started by a link. The world and these two
 * pages are opened once and shared, so a test begins where an earlier one left its page. The test
 * of accounts pairs a secretary on phone 3 and ends by resetting her account. Listeners on the
 * pages' requests count sign-ins and calls, which shows repetitions that the screen would not.
 */
import type { Locator, Page } from 'playwright-core';

import { COLLEGUES, COMPTES } from '../demo/region/seed/accounts';
import { expectInbox, openDrawer, openTab, pairWithPassword, pairWithPin, PIN, press, typePin } from './support/people';
import { openWorld, type World } from './support/world';

let world: World;
let doctor: Page;
let nurse: Page;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const RELOAD = 'Appuyer pour recharger...';

/**
 * The wait begins before the click is done, as a window that opens quickly would otherwise be
 * missed.
 */
async function windowOf(control: Locator): Promise<Page> {
  const [opened] = await Promise.all([control.page().context().waitForEvent('page'), control.click()]);
  return opened;
}

/**
 * Returns once the portal shows that it is offline, so that the app has surely noticed the cut
 * before a test restores the network. Restoring it is left to the caller.
 */
async function cutNetwork(page: Page, phone: number): Promise<void> {
  await world.tellPhone(phone, 'network', { isConnected: false });
  await page.getByTestId('route-Portail').getByText('Non disponible hors-connexion').waitFor();
}

beforeAll(async () => {
  world = await openWorld({ conversations: 10 });
  doctor = await pairWithPassword(world, 1, COMPTES.VORNE.medecin);
  nurse = await pairWithPin(world, 2, COLLEGUES.KESTRAL);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('tiles open their application, and come back after a time offline and after a failure', async () => {
  await openTab(nurse, /portail|accueil/i);
  const imagerie = await windowOf(button(nurse, 'Imagerie'));
  await imagerie.getByRole('heading', { name: 'Imagerie' }).waitFor();
  await imagerie.close();
  await press(nurse, 'Bientôt disponible');
  await nurse.getByText("Impossible d'ouvrir le lien, l'url n'est pas disponible.").waitFor();

  await press(nurse, 'Dossier patient');
  await nurse.getByText('Ajouter un patient').waitFor();
  await nurse.getByText('Ajouter un patient').tap();
  await nurse.getByRole('heading', { name: 'Recherche de patient existant' }).waitFor();
  await nurse.getByRole('link').first().tap();
  await button(nurse, 'Imagerie').waitFor();

  await cutNetwork(nurse, 2);
  // Set up while the phone is offline, so that it strikes the loading that the returning network
  // sets off. With `times: 1` the reload by hand then succeeds.
  await world.disturb({ path: 'GetAllAppliquettes', status: 500, times: 1 });
  await world.tellPhone(2, 'network', { isConnected: true });
  const failure = nurse.getByText('Une erreur est suvenue durant le chargement');
  await failure.waitFor();
  await press(nurse, RELOAD);
  await failure.waitFor({ state: 'detached' });
  await button(nurse, 'Imagerie').waitFor();
});

test('the widget page and its links open signed in, each with an address of its own', async () => {
  const widgets = doctor.frameLocator('iframe');
  const signedIn = widgets.getByText(/Connecté : .*Pilune/i);
  await openTab(doctor, 'Mon portail');
  await signedIn.waitFor();

  const tokens: string[] = [];
  // Listening starts after the first sign-in, so the token used for that one is not in the list.
  doctor.on('request', (request) => {
    if (request.url().includes('GenerateWebToken')) tokens.push(request.postData() ?? '');
  });
  const countPages = () => tokens.filter((asked) => asked.includes('Widgets')).length;
  await openTab(doctor, /messagerie/i);
  await expectInbox(doctor);
  await openTab(doctor, 'Mon portail');
  const imagerie = await windowOf(widgets.getByRole('link', { name: 'Imagerie' }));
  await imagerie.getByText(/Connecté : .*Pilune/i).waitFor();
  await imagerie.close();
  await signedIn.waitFor();
  // The single token belongs to the link. Going to the inbox and back must not have asked for
  // another one for the widget page.
  expect(tokens).toEqual([expect.stringContaining('/imagerie')]);

  await cutNetwork(doctor, 1);
  await world.tellPhone(1, 'network', { isConnected: true });
  await signedIn.waitFor();
  expect(countPages()).toBe(1);

  // First a token is refused, then one is used a second time.
  await cutNetwork(doctor, 1);
  // Without `times` the refusal lasts until `calm`, so the reload button must appear first;
  // calming earlier could let the sign-in succeed.
  await world.disturb({ path: 'GenerateWebToken', body: '{"Status":"Refused"}' });
  await world.tellPhone(1, 'network', { isConnected: true });
  await button(doctor, RELOAD).waitFor();
  await world.calm();
  // Changes the token in one request, for example `id=12` into `id=old12`, so that the server does
  // not accept it. The reload after that goes through unchanged.
  await doctor.route(
    /AutoConnectSSO\/Artefact/,
    (route) => route.continue({ url: route.request().url().replace('id=', 'id=old') }),
    { times: 1 },
  );
  await Promise.all([doctor.waitForResponse(/Error\.aspx/), press(doctor, RELOAD)]);
  await press(doctor, RELOAD);
  await signedIn.waitFor();
  // Neither the refused tokens nor the reloads may leave a second window behind.
  expect(doctor.context().pages()).toHaveLength(1);
});

test('pages open for the account acted for, but the profile is always one’s own', async () => {
  const secretary = await pairWithPassword(world, 3, COMPTES.VORNE.secretaire);
  const portal = secretary.frameLocator('iframe');
  const own = /Connecté : .*Valbise/i;
  const doctors = /Connecté : .*Pilune/i;
  // Counts the tokens asked for the widget page and leaves out those for other pages, such as the
  // profile.
  let signIns = 0;
  secretary.on('request', (request) => {
    if (request.url().includes('GenerateWebToken') && request.postData()?.includes('Widgets')) signIns += 1;
  });
  async function actFor(name: RegExp): Promise<void> {
    await openDrawer(secretary, /^Compte affiché/);
    await secretary.getByRole('radio', { name }).tap();
    await expectInbox(secretary);
  }
  const openProfile = async () => {
    await press(secretary, 'Ouvrir le menu');
    return windowOf(button(secretary, 'Mon profil Vorne'));
  };

  const seePortal = async (who: RegExp) => {
    await openTab(secretary, 'Mon portail');
    await portal.getByText(who).waitFor();
  };

  await seePortal(own);
  const before = signIns;
  await openTab(secretary, /messagerie/i);
  // One of the doctor's messages is read in the list of all inboxes: only the account acted for tells of him.
  await press(secretary, /Organisation des repas du soir.*boîte de Dr Odilon PILUNE/);
  await secretary.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await expectInbox(secretary);
  // The app now acts for the doctor, yet the profile must open for the secretary. The count
  // checked next shows that the hidden portal has not signed in again; it changes to the doctor
  // when its tab is opened.
  const profile = await openProfile();
  await profile.getByText(own).waitFor();
  await profile.close();
  expect(signIns).toBe(before);
  await secretary.keyboard.press('Escape');
  await seePortal(doctors);

  await openTab(secretary, /messagerie/i);
  await actFor(/Ma boîte/);
  // The portal has to load again after this cut, and it must do so for the account chosen just
  // before, not for the doctor it showed last.
  await cutNetwork(secretary, 3);
  await world.tellPhone(3, 'network', { isConnected: true });
  await seePortal(own);
  const imagerie = await windowOf(portal.getByRole('link', { name: 'Imagerie' }));
  await imagerie.getByText(own).waitFor();
  await imagerie.close();

  await openTab(secretary, /messagerie/i);
  await actFor(/Pilune/i);
  await seePortal(doctors);
  await press(secretary, 'Rechercher un patient');
  const record = await windowOf(secretary.getByRole('button', { name: /, \d\d\/\d\d\/\d{4}/ }).first());
  await record.getByRole('heading', { name: 'Dossier du patient' }).waitFor();
  await record.getByText(doctors).waitFor();
  await record.close();
  await secretary.getByRole('link', { name: 'Retour', exact: true }).last().click();

  // With the token refused there is no address to open, so the app must show its message and leave
  // no empty window, as the count of one page confirms.
  await world.disturb({ path: 'GenerateWebToken', body: '{"Status":"Refused"}' });
  await openDrawer(secretary, 'Mon profil Vorne');
  await secretary.getByText("Impossible d'ouvrir le lien.").waitFor();
  expect(secretary.context().pages()).toHaveLength(1);
  await world.calm();

  await secretary.getByText('Déconnexion').click();
  await press(secretary, /^Réinitialiser mon compte/);
  await press(secretary, 'Oui');
  await secretary.getByLabel('Saisissez votre identifiant').waitFor();
  // The address showed a signed-in profile earlier. A new page in the same context shares its
  // cookies, so this proves that the reset has ended that session.
  const later = await secretary.context().newPage();
  await later.goto(profile.url());
  await later.getByText('Vous n’êtes pas connecté.').waitFor();
});

test('a teleconsultation link starts its call once, whether it launches the app or reaches it', async () => {
  let starts = 0;
  nurse.on('request', (request) => {
    if (request.url().includes('StartVisioPs')) starts += 1;
  });
  // The cause is started together with the wait for the meeting's window. The window is closed at
  // the end, so a later call has to open a new one.
  async function expectCall(cause: () => Promise<unknown>): Promise<void> {
    const [meeting] = await Promise.all([nurse.context().waitForEvent('page'), cause()]);
    await button(meeting, 'Raccrocher').waitFor();
    await meeting.close();
  }
  const unlock = () => typePin(nurse, 'Veuillez entrer votre code secret', PIN);
  // This page gets a context of its own, apart from the nurse's. That is why the link's address is
  // read here and then opened in her page.
  const phones = await world.browser.newPage();
  await phones.goto(world.firstPage);
  const phone = phones.getByRole('region', { name: 'Téléphone 2', exact: true });

  await nurse.goto(
    (await phone.getByRole('link', { name: 'par un lien de téléconsultation' }).getAttribute('href')) ?? '',
  );
  await nurse.getByText('Connectez vous pour pouvoir rejoindre la conversation vidéo.').waitFor();
  // The link launched a locked app, so it has to be kept until the code is typed, and the call
  // starts after that.
  await expectCall(unlock);
  await nurse.goBack();
  await openDrawer(nurse);
  await nurse.getByText('Déconnexion').click();
  await unlock();
  await expectInbox(nurse);
  await openTab(nurse, /portail|accueil/i);
  await button(nurse, 'Imagerie').waitFor();
  // Going back, signing out and unlocking again must not use the link a second time, so the count
  // stays at 1.
  expect(starts).toBe(1);

  // Here the app is already running and the link reaches it without a new load. It is a new
  // request for a call, so the count rises to 2.
  await expectCall(() => phone.getByRole('button', { name: 'lien de téléconsultation' }).click());
  expect(starts).toBe(2);
});
