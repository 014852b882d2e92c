// What must hold whichever area is in use: at a logout, at a change of account, and when the network goes.
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { findPatient, openPatientList, openRecord } from './support/patients';
import {
  expectInbox,
  openDrawer,
  openTab,
  pairWithPassword,
  pairWithPin,
  PIN,
  press,
  type,
  typePin,
} from './support/people';
import { openWorld, type World } from './support/world';

const TYPED = 'Plaie suintante, rappeler la famille';

const EDITIONS = [
  {
    edition: 'KESTRAL',
    phone: 1,
    pair: () => pairWithPin(world, 1, COMPTES.KESTRAL.medecin),
    unlock: (page: Page) => typePin(page, 'Veuillez entrer votre code secret', PIN),
    inboxTab: 'Discussions',
  },
  {
    edition: 'VORNE',
    phone: 2,
    pair: () => pairWithPassword(world, 2, COMPTES.VORNE.medecin),
    unlock: (page: Page) => type(page, 'Saisissez votre mot de passe', COMPTES.VORNE.medecin.password),
    inboxTab: 'Ma messagerie',
  },
] as const;

let world: World;

const see = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const composer = (page: Page) => page.getByRole('textbox', { name: 'Rédiger un message...' });
const goBack = (page: Page) => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
const openThread = (page: Page) => page.getByRole('button', { name: SUJETS.pansement }).first().tap();

beforeAll(async () => {
  world = await openWorld();
}, 60000);
afterEach(() => world.calm());
afterAll(() => world.close());

describe.each(EDITIONS)('$edition', ({ edition, phone, pair, unlock, inboxTab }) => {
  const patient = findPatient('complet', edition);
  const setNetwork = (isConnected: boolean) => world.tellPhone(phone, 'network', { isConnected });
  let page: Page;

  beforeAll(async () => {
    page = await pair();
  }, 60000);

  test('each main screen says that the network is gone, and goes on when it is back', async () => {
    await setNetwork(false);
    await see(page, 'Non disponible hors-connexion');
    await setNetwork(true);
    await see(page, SUJETS.pansement);

    await openThread(page);
    await composer(page).fill(TYPED);
    await setNetwork(false);
    await press(page, 'Envoyer');
    await see(page, /Erreur lors de l'envoi du message|En attente de réseau|hors-connexion/);
    await setNetwork(true);
    expect(await composer(page).inputValue()).toBe(TYPED);
    await goBack(page);

    if (edition === 'VORNE') return;
    await openPatientList(page);
    await setNetwork(false);
    await see(page, 'En attente de réseau');
    await setNetwork(true);
    await see(page, patient.nomUsuel);
    await openTab(page, inboxTab);
  }, 90000);

  test('after a logout nothing of the visit is shown, stored in the clear or sent, however late its answers come', async () => {
    if (edition !== 'VORNE') {
      await openRecord(page, patient);
      await goBack(page);
      await openTab(page, inboxTab);
    }
    // The message of the last test still waits in its conversation.
    await world.disturb({ path: '/conversations/Chat/', delay: 4000, late: true });
    const late = page.waitForRequest(/\/conversations\/Chat\//);
    await openThread(page);
    await goBack(page);
    await openDrawer(page, /Déconnexion/);
    await page.getByText('Réinitialiser mon compte').waitFor();

    const sent: string[] = [];
    page.on('request', (request) => sent.push(`${request.url()} ${request.postData()}`));
    await (await late).response();
    await world.calm();
    const kept = (await page.content()) + JSON.stringify(await page.context().storageState({ indexedDB: true }));
    for (const secret of [TYPED, SUJETS.pansement, patient.nomUsuel, COMPTES[edition].medecin.password]) {
      expect(kept).not.toContain(secret);
    }
    expect(sent.filter((request) => request.includes('securise'))).toEqual([]);

    await unlock(page);
    await expectInbox(page);
    await openThread(page);
    expect(await composer(page).inputValue()).toBe('');
    expect(sent.filter((request) => request.includes(TYPED))).toEqual([]);
  }, 90000);
});
