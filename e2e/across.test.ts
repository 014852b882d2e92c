// What must hold whichever area is in use: at a logout, at a change of account, and when the network goes.
import type { Page, Request, Route } from 'playwright-core';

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

const SECRETARIES = [
  { edition: 'KESTRAL', pair: () => pairWithPin(world, 3, COMPTES.KESTRAL.secretaire) },
  { edition: 'VORNE', pair: () => pairWithPassword(world, 4, COMPTES.VORNE.secretaire) },
] as const;

let world: World;

const see = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const composer = (page: Page) => page.getByRole('textbox', { name: 'Rédiger un message...' });
const goBack = (page: Page) => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
const openThread = (page: Page, sujet = SUJETS.pansement) => page.getByRole('button', { name: sujet }).first().tap();

async function actFor(page: Page, account: string): Promise<void> {
  await openDrawer(page, /^Compte affiché/);
  await page.getByRole('radio', { name: account }).tap();
}

/** Holds back the first such request that a step causes. The function given back lets it go, and waits for its answer. */
async function holdBack(page: Page, address: RegExp, step: () => Promise<void>): Promise<() => Promise<void>> {
  let hold: (route: Route) => void;
  const held = new Promise<Route>((resolve) => (hold = resolve));
  let isFirst = true;
  await page.route(address, (route) => {
    if (!isFirst) return route.fallback();
    isFirst = false;
    hold(route);
  });
  await step();
  const route = await held;
  return async () => {
    await route.continue();
    await (await route.request().response())?.finished();
  };
}

const getAccount = (request: Request) => /idTechPsIdentifie=([^&]+)/.exec(decodeURIComponent(request.url()))?.[1];

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

describe.each(EDITIONS)('$edition', ({ edition, phone, pair, unlock, inboxTab }) => {
  const patient = findPatient('complet', edition);
  const setNetwork = (isConnected: boolean) => world.tellPhone(phone, 'network', { isConnected });
  let page: Page;

  beforeAll(async () => {
    page = await pair();
  });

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
  });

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
  });
});

test.each(SECRETARIES)(
  '$edition: after a change of account, late answers show nothing of the former one and each message keeps its author',
  async ({ edition, pair }) => {
    const { nom: doctor } = COMPTES[edition].medecin;
    const [FOR_DOCTOR, FOR_HERSELF] = ['Le docteur prend samedi', 'Je tiens le standard'];
    const page = await pair();
    const openAstreinte = async () => {
      const detail = page.waitForRequest(/\/conversations\/Chat\/.*idTechPsIdentifie/);
      await openThread(page, SUJETS.astreinte);
      await composer(page).waitFor();
      return getAccount(await detail);
    };
    // The rows of the former box stay until those of the next one have come.
    const actForHerself = async () => {
      await actFor(page, 'Ma boîte');
      await page.getByText(SUJETS.pansement).first().waitFor({ state: 'detached' });
    };
    const nextSend = () => page.waitForRequest(/DocumentTravail\/Send\?/);

    // Both are members of "astreinte"; only the doctor has "pansement". His list comes once she is back in her own box.
    await see(page, SUJETS.pansement);
    const releaseList = await holdBack(page, /\/api\/v2\/conversations$/, () => actFor(page, doctor));
    await actForHerself();
    await releaseList();
    await openDrawer(page, /^Compte affiché/);
    expect(await page.getByText(SUJETS.pansement).count()).toBe(0);
    await page.getByRole('radio', { name: doctor }).tap();

    // His message is still being saved when she opens the same conversation as herself.
    await see(page, SUJETS.pansement);
    const doctorsId = await openAstreinte();
    await see(page, /Reçu sur le compte/);
    await composer(page).fill(FOR_DOCTOR);
    const releaseMessage = await holdBack(page, /\/DocumentTravail\//, () => press(page, 'Envoyer'));
    await goBack(page);
    await actForHerself();
    const ownId = await openAstreinte();
    expect(ownId).not.toBe(doctorsId);
    expect(await composer(page).inputValue()).toBe('');
    await composer(page).fill(FOR_HERSELF);

    const doctorsSend = nextSend();
    await releaseMessage();
    expect(getAccount(await doctorsSend)).toBe(doctorsId);
    await see(page, FOR_DOCTOR);
    expect(await page.getByText(/Reçu sur le compte/).count()).toBe(0);
    expect(await composer(page).inputValue()).toBe(FOR_HERSELF);

    const ownSend = nextSend();
    await press(page, 'Envoyer');
    expect(getAccount(await ownSend)).toBe(ownId);
    expect((await (await ownSend).response())?.ok()).toBe(true);
  },
);
