// Rules that hold in every area: at a logout, at a change of account, and when the network is lost.
import type { Locator, Page, Request, Route } from 'playwright-core';

import { TACHES } from '../demo/region/coordination/tasks';
import { LISTES } from '../demo/region/coordination/workLists';
import { COLLEGUES, COMPTES, DELEGUES } from '../demo/region/seed/accounts';
import { EXPERTS } from '../demo/region/seed/experts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { add } from './support/choices';
import { findPatient, openPatientList, openRecord } from './support/patients';
import {
  comeInWithPin,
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
import { tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

/**
 * Typed into messages, tasks and list names, then searched for in pages, stores and requests, so
 * it must not occur in the seed.
 */
const TYPED = 'Plaie suintante, rappeler la famille';

/**
 * One row for each edition. The phone number must be the one used in pair, because the network is
 * switched off by that number.
 */
const EDITIONS = [
  {
    edition: 'KESTRAL',
    phone: 1,
    pair: () => pairWithPin(world, 1, COMPTES.KESTRAL.medecin),
    // Opens the app again after a logout, with the PIN or the password that the edition asks for.
    unlock: (page: Page) => typePin(page, 'Veuillez entrer votre code secret', PIN),
    inboxTab: 'Discussions',
    /** From the drawer of the patient area, with something that only the servers know. */
    screens: [
      ['Tâches', TACHES.complete],
      ['Agenda', 'Lun.'],
      [/^Mon compte/, 'Coordonnées'],
    ],
  },
  {
    edition: 'VORNE',
    phone: 2,
    pair: () => pairWithPassword(world, 2, COMPTES.VORNE.medecin),
    unlock: (page: Page) => type(page, 'Saisissez votre mot de passe', COMPTES.VORNE.medecin.password),
    inboxTab: 'Ma messagerie',
    screens: [],
  },
] as const;

/**
 * Phones 3 and 4. Each person in these tests has a number of his own, so that no two pages share a
 * phone.
 */
const SECRETARIES = [
  { edition: 'KESTRAL', pair: () => pairWithPin(world, 3, COMPTES.KESTRAL.secretaire) },
  { edition: 'VORNE', pair: () => pairWithPassword(world, 4, COMPTES.VORNE.secretaire) },
] as const;

const WRITE_MAIL = { KESTRAL: 'Transmettre un mail sécurisé', VORNE: 'Rédiger un mail sécurisé' };

let world: World;

/**
 * Takes the page as an argument, because some tests follow two people at once.
 */
const see = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const composer = (page: Page) => page.getByRole('textbox', { name: 'Rédiger un message...' });
const goBack = (page: Page) => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
const openThread = (page: Page, sujet = SUJETS.pansement) => page.getByRole('button', { name: sujet }).first().tap();

/** Looks for the edition's best-known colleague among the recipients, and gives his box to tick. */
async function findColleague(page: Page, edition: 'KESTRAL' | 'VORNE'): Promise<Locator> {
  const { nom, prenom } = COLLEGUES[edition];
  await page.getByRole('button', { name: /^À : / }).tap();
  await page.getByRole('textbox', { name: /^Nom, / }).fill(nom);
  // Enter starts the search, and the box is returned without waiting for it. A caller can thus let
  // the search fail, retry it and still use the same box.
  await page.keyboard.press('Enter');
  return page.getByRole('checkbox', { name: `Sélectionner ${prenom}` });
}

/**
 * Gives cookies, local storage and IndexedDB as one text to search in. IndexedDB has to be asked
 * for, as it is left out by default.
 */
const readStores = async (page: Page) => JSON.stringify(await page.context().storageState({ indexedDB: true }));

async function actFor(page: Page, account: string): Promise<void> {
  await openDrawer(page, /^Compte affiché/);
  await page.getByRole('radio', { name: account }).tap();
}

/**
 * Holds back the first request to this address that a step causes. Returns a function that lets it go
 * and waits for its answer.
 */
async function holdBack(page: Page, address: RegExp, step: () => Promise<void>): Promise<() => Promise<void>> {
  let hold: (route: Route) => void;
  // The promise runs its function at once, so hold is set before any request can arrive.
  const held = new Promise<Route>((resolve) => (hold = resolve));
  let isFirst = true;
  await page.route(address, (route) => {
    // Later requests to the address pass straight on. The handler stays registered and does no
    // more than that.
    if (!isFirst) return route.fallback();
    isFirst = false;
    hold(route);
  });
  // The step comes after the route is in place, so that its request can't slip past.
  await step();
  const route = await held;
  return async () => {
    await route.continue();
    // Waits for the whole body, not just the headers. The page may still need a moment to handle
    // it.
    await (await route.request().response())?.finished();
  };
}

/** All requests to the region's servers, and those for an account's rights. */
const [SERVERS, RIGHTS] = [/\/~\//, /GetConnectedUserRights/];

/**
 * Requests about patient files name the account in a header; without it this gives undefined.
 */
const getAccountOfFile = (request: Request) => request.headers()['x-claims-iddelegant'];
/**
 * Other requests name the account in the query: "?idTechPsIdentifie=12&x=1" gives "12".
 */
const getAccount = (request: Request) => /idTechPsIdentifie=([^&]+)/.exec(decodeURIComponent(request.url()))?.[1];

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

// The tests of an edition share one page and run in order: the first leaves a typed message behind
// that the logout test needs.
describe.each(EDITIONS)('$edition', ({ edition, phone, pair, unlock, inboxTab, screens }) => {
  const patient = findPatient('complet', edition);
  const setNetwork = (isConnected: boolean) => world.tellPhone(phone, 'network', { isConnected });
  let page: Page;

  beforeAll(async () => {
    page = await pair();
    // The message that couldn't be sent is offered at each return to the inbox.
    await page.addLocatorHandler(page.getByRole('alertdialog', { name: 'Message non envoyé' }), () =>
      press(page, 'Plus tard'),
    );
  });

  // Each screen is visited without network, must say so, and must then load by itself or after a
  // retry.
  test('each main screen says that the network is gone, and goes on when it is back', async () => {
    await setNetwork(false);
    await see(page, 'Non disponible hors-connexion');
    await setNetwork(true);
    await see(page, SUJETS.pansement);

    await openThread(page);
    await composer(page).fill(TYPED);
    await setNetwork(false);
    await see(page, 'En attente de réseau');
    await press(page, 'Envoyer');
    await see(page, /rien n’a été envoyé/);
    await setNetwork(true);
    // The refused message has to stay in its field, neither lost nor sent by itself when the
    // network returns.
    expect(await composer(page).inputValue()).toBe(TYPED);
    await goBack(page);

    await add(page, WRITE_MAIL[edition]);
    await setNetwork(false);
    // The search starts without network and fails. The same box is awaited after the retry.
    const colleague = await findColleague(page, edition);
    await page.getByRole('button', { name: 'Réessayer' }).waitFor();
    await setNetwork(true);
    await press(page, 'Réessayer');
    await colleague.waitFor();
    await goBack(page);
    await goBack(page);

    // The rest concerns the patient area, which is walked through for KESTRAL only.
    if (edition === 'VORNE') return;
    await openPatientList(page);
    await setNetwork(false);
    await see(page, 'En attente de réseau');
    await setNetwork(true);
    await see(page, patient.nomUsuel);
    for (const [entry, content] of screens) {
      await setNetwork(false);
      await openDrawer(page, entry);
      // The screen is opened while the network is gone, so the content seen two lines later must
      // have been fetched after its return.
      await see(page, 'Non disponible hors-connexion.');
      await setNetwork(true);
      await see(page, content);
      await goBack(page);
    }
    // Back to the inbox, where the next test starts.
    await openTab(page, inboxTab);
  });

  test('after a logout nothing of the visit is shown, stored in the clear or sent, however late its answers come', async () => {
    if (edition !== 'VORNE') {
      // Opens a record first, so that the patient's name has been on the phone and its absence
      // later is a real result.
      await openRecord(page, patient);
      await goBack(page);
      await openTab(page, inboxTab);
    }
    // The message of the last test is still waiting in its conversation.
    await world.disturb({ path: '/conversations/Chat/', delay: 4000, late: true });
    // The request starts with the conversation, and its answer is awaited after the logout.
    const late = page.waitForRequest(/\/conversations\/Chat\//);
    await openThread(page);
    await goBack(page);
    await openDrawer(page, /Déconnexion/);
    await press(page, 'Se déconnecter');
    await page.getByText('Réinitialiser mon compte').waitFor();

    const sent: string[] = [];
    // Listening starts once the logout screen is shown, so that requests made before it don't
    // count.
    page.on('request', (request) => sent.push(`${request.url()} ${request.postData()}`));
    // The stores are searched after the late answer has come, as that is the moment when it could
    // write something back.
    await (await late).response();
    await world.calm();
    // Looks at the document as well as the stores, hidden parts included.
    const kept = (await page.content()) + (await readStores(page));
    for (const secret of [TYPED, SUJETS.pansement, patient.nomUsuel, COMPTES[edition].medecin.password]) {
      expect(kept).not.toContain(secret);
    }
    // No request to these addresses may start once the visit has ended.
    expect(sent.filter((request) => request.includes('securise'))).toEqual([]);

    await unlock(page);
    await expectInbox(page);
    await openThread(page);
    // The draft belonged to the ended visit, so the same person finds an empty field when he comes
    // back.
    expect(await composer(page).inputValue()).toBe('');
    expect(sent.filter((request) => request.includes(TYPED))).toEqual([]);

    if (edition === 'VORNE') return;
    // A colleague takes the phone over.
    const { nom } = COMPTES[edition].medecin;
    // His name must be there first, or its absence after the change of user would prove nothing.
    expect(await readStores(page)).toMatch(new RegExp(nom, 'i'));
    await goBack(page);
    await openDrawer(page, /Déconnexion/);
    await page.getByRole('button', { name: 'Réinitialiser mon compte' }).tap();
    await press(page, 'Oui');
    await comeInWithPin(page, COMPTES[edition].infirmiere);
    // Resetting the phone must remove what a logout leaves behind, here the name of the former
    // user.
    expect(await readStores(page)).not.toMatch(new RegExp(nom, 'i'));
  });
});

// The secretary changes between the doctor's box and her own while a list, a message and a mail
// are on their way. Each answer is released after the change, and must reach the account it was
// meant for.
test.each(SECRETARIES)(
  '$edition: after a change of account, late answers show nothing of the former one and each message keeps its author',
  async ({ edition, pair }) => {
    const { nom: doctor } = COMPTES[edition].medecin;
    // Two different texts show which author each message ends up with.
    const [FOR_DOCTOR, FOR_HERSELF] = ['Le docteur prend samedi', 'Je tiens le standard'];
    const page = await pair();
    // Gives the identifier of the account in whose name the conversation was requested.
    const openAstreinte = async () => {
      const detail = page.waitForRequest(/\/conversations\/Chat\/.*idTechPsIdentifie/);
      await openThread(page, SUJETS.astreinte);
      await composer(page).waitFor();
      return getAccount(await detail);
    };
    const actForHerself = async () => {
      await actFor(page, 'Ma boîte');
      // The doctor's conversation must leave the document before the next step, which shows that
      // the change of box has happened.
      await page.getByText(SUJETS.pansement).first().waitFor({ state: 'detached' });
    };
    const author = (name: string) => page.getByRole('button', { name: new RegExp(`^De : .*${name}`, 'i') });
    const nextSend = () => page.waitForRequest(/DocumentTravail\/Send\?/);

    // Both are members of "astreinte", but only the doctor has "pansement". His list arrives when
    // she is back in her own box.
    await see(page, SUJETS.pansement);
    // The pattern ends after "conversations", so it holds the list and not a single conversation.
    const releaseList = await holdBack(page, /\/api\/v2\/conversations$/, () => actFor(page, doctor));
    await actForHerself();
    await releaseList();
    await openDrawer(page, /^Compte affiché/);
    // The doctor's list has arrived by now, and must not replace the one on the screen.
    expect(await page.getByText(SUJETS.pansement).count()).toBe(0);
    await page.getByRole('radio', { name: doctor }).tap();

    // The doctor's message is still being saved when she opens the same conversation in her own name.
    await see(page, SUJETS.pansement);
    const doctorsId = await openAstreinte();
    // This remark is present while she acts for the doctor. Its absence is checked later in her
    // own box.
    await see(page, /Reçu sur le compte/);
    await composer(page).fill(FOR_DOCTOR);
    // Sending takes two steps, saving and then Send. Holding the save leaves the second step to
    // happen after the change of account.
    const releaseMessage = await holdBack(page, /\/DocumentTravail\//, () => press(page, 'Envoyer'));
    await goBack(page);
    await actForHerself();
    const ownId = await openAstreinte();
    // Two equal identifiers would make the comparisons below meaningless.
    expect(ownId).not.toBe(doctorsId);
    expect(await composer(page).inputValue()).toBe('');
    await composer(page).fill(FOR_HERSELF);

    // The wait starts before the release, because the Send request follows the saved message
    // directly.
    const doctorsSend = nextSend();
    await releaseMessage();
    // Her own account is selected now, yet the message must go out under the identifier it was
    // written with.
    expect(getAccount(await doctorsSend)).toBe(doctorsId);
    await see(page, FOR_DOCTOR);
    expect(await page.getByText(/Reçu sur le compte/).count()).toBe(0);
    // The doctor's message appears in the open conversation and must not clear what she is typing
    // there.
    expect(await composer(page).inputValue()).toBe(FOR_HERSELF);

    const ownSend = nextSend();
    await press(page, 'Envoyer');
    expect(getAccount(await ownSend)).toBe(ownId);
    expect((await (await ownSend).response())?.ok()).toBe(true);

    // While a mail written in his name is still being sent, she starts one in her own name.
    await goBack(page);
    await actFor(page, doctor);
    await see(page, SUJETS.pansement);
    await add(page, WRITE_MAIL[edition]);
    await author(doctor).waitFor();
    await (await findColleague(page, edition)).tap();
    await press(page, 'VALIDER');
    await page.getByRole('textbox', { name: 'Objet' }).fill(FOR_DOCTOR);
    // A held request still counts as made, so its body can be read whenever it is needed.
    const doctorsMail = page.waitForRequest(/workflows\/create\/mss$/);
    const releaseMail = await holdBack(page, /workflows\/create\/mss$/, () => press(page, 'Envoyer'));
    await goBack(page);
    await actForHerself();
    // Her own mail is open when the answer to his arrives. That answer must neither close nor fill
    // this form.
    await add(page, WRITE_MAIL[edition]);
    await releaseMail();
    expect((await doctorsMail).postDataJSON()).toMatchObject({ idTechPsAuteur: doctorsId, sujet: FOR_DOCTOR });
    await author(COMPTES[edition].secretaire.nom).waitFor();
    // No recipient from the former mail may remain: a digit in this label would break the match.
    await page.getByRole('button', { name: /^À : \D+ \*$/ }).waitFor();
    expect(await page.getByRole('textbox', { name: 'Objet' }).inputValue()).toBe('');
    // The billing number is checked for VORNE alone.
    if (edition !== 'VORNE') return;

    // Both have a billing number, and a request for the doctor keeps his.
    const { nomUsuel, prenom, ins } = findPatient('complet', edition);
    await goBack(page);
    await actFor(page, doctor);
    await add(page, 'Démarrer une Téléexpertise');
    await page.getByRole('button', { name: /^À : / }).tap();
    await page.getByRole('textbox', { name: /^Nom, / }).fill(EXPERTS.insObligatoire.nom);
    await page.keyboard.press('Enter');
    await page
      .getByRole('button', { name: new RegExp(`^Téléexpertise : .*${EXPERTS.insObligatoire.nom}`, 'i') })
      .first()
      .tap();
    await press(page, 'Demander une téléexpertise');
    await page.getByRole('button', { name: /^Patient/ }).tap();
    await page.getByRole('button', { name: new RegExp(`^${prenom} ${nomUsuel}`) }).tap();
    await page.getByRole('textbox', { name: 'INS' }).fill(ins);
    const numero = page.getByRole('textbox', { name: 'Votre numéro de facturation' });
    // The form opens with her own number, although she is acting for the doctor. In this region it
    // is "00" followed by the identifier.
    expect(await numero.inputValue()).toBe(`00${ownId}`);
    await page.getByRole('button', { name: /^De : / }).tap();
    await page.getByRole('radio', { name: doctor }).tap();
    // Choosing another author must bring his number along; hers would otherwise be sent with his
    // request.
    expect(await numero.inputValue()).toBe(`00${doctorsId}`);
    const saved = page.waitForRequest(`**/${doctorsId}/numero-facturation`);
    await press(page, 'Démarrer la téléexpertise');
    // The address and the body must name the same person.
    expect((await saved).postDataJSON()).toBe(`00${doctorsId}`);
  },
);

// Two phones at once: the doctor calls from his, the secretary answers from hers while his account
// is displayed.
test('what is for a secretary reaches her in her own name while she works for the doctor, and lists that fail are empty', async () => {
  const { secretaire, medecin } = COMPTES.KESTRAL;
  const secretary = await pairWithPin(world, 6, secretaire);
  const doctor = await pairWithPin(world, 7, medecin);
  const worksForDoctor = secretary.getByText(/^Au nom de/).filter({ visible: true });
  // The start of a call names the person in its body, unlike the requests read by getAccount.
  const getIdIdentifie = (request: Request) => {
    const { infoPsIdentifie } = request.postDataJSON() as { infoPsIdentifie: { idTechPs: string } };
    return infoPsIdentifie.idTechPs;
  };
  await actFor(secretary, medecin.nom);
  await see(secretary, SUJETS.pansement);

  // He calls the members of a conversation that both have.
  await openThread(doctor, SUJETS.astreinte);
  const doctorsCall = doctor.waitForRequest(/start-visio/);
  await press(doctor, 'Lancer une visioconférence');
  const doctorsId = getIdIdentifie(await doctorsCall);
  await see(secretary, 'vous appelle en vidéo');
  // Picking up sends a start of its own. It must carry her identifier, not the one she is working
  // under.
  const ownCall = secretary.waitForRequest(/start-visio/);
  await tapOnceRead(secretary.getByRole('button', { name: 'Décrocher' }));
  const ownId = getIdIdentifie(await ownCall);
  expect(ownId).not.toBe(doctorsId);
  expect((await (await ownCall).response())?.ok()).toBe(true);

  // The ringing screen closes by itself later; a notification leads away from it.
  const detail = secretary.waitForRequest(/\/conversations\/Chat\/.*idTechPsIdentifie/);
  const person = { edition: 'KESTRAL', login: secretaire.login };
  // The region composes the message for her login, and the next call delivers it to her phone
  // unchanged apart from the added fields.
  const { message } = await world.tellRegion<{ message: object }>('/notifications', {
    ...person,
    cible: 'Une discussion',
  });
  await world.tellPhone(6, 'push', { ...message, notification: {}, isOpened: true });
  // The notification was for her, so it must leave the doctor's account before it opens the
  // conversation.
  expect(getAccount(await detail)).toBe(ownId);
  await composer(secretary).waitFor();
  await goBack(secretary);
  await expectInbox(secretary);
  // Back in the inbox, she must still be in her own box and not return to the doctor's.
  expect(await worksForDoctor.count()).toBe(0);
  await see(secretary, SUJETS.astreinte);
  expect(await secretary.getByText(SUJETS.pansement).count()).toBe(0);

  for (const [account, subject] of [
    [medecin.nom, SUJETS.pansement],
    ['Ma boîte', SUJETS.astreinte],
  ]) {
    // No times here, so the list keeps failing until calm is called; an automatic second attempt
    // would fail too.
    await world.disturb({ path: '/api/v2/conversations', status: 500 });
    await actFor(secretary, account);
    await see(secretary, 'Les messages n’ont pas pu être chargés.');
    // Both accounts have this conversation, so a list left over from the former account would show
    // it.
    expect(await secretary.getByText(SUJETS.astreinte).count()).toBe(0);
    await world.calm();
    await press(secretary, 'Réessayer');
    await see(secretary, subject);
  }
});

// One page for the three tests, which run in order: the second ends on the discussions of all
// accounts, where the third begins.
describe('somebody to whom colleagues delegated their patients', () => {
  const patient = findPatient('complet');
  let page: Page;

  beforeAll(async () => {
    page = await pairWithPin(world, 5, DELEGUES.KESTRAL);
  });

  test("what is on its way for one account's patient is neither shown nor sent for the next account", async () => {
    const { nom: doctor } = COMPTES.KESTRAL.medecin;
    // He has no patient of his own, and no conversation that names one.
    const expectNoPatient = async () => {
      await see(page, "Aucun patient n'a été trouvé");
      expect(await page.getByText(patient.nomUsuel).count()).toBe(0);
    };
    await openPatientList(page);
    // The doctor's patients are requested, then held until the page is back on the own account.
    const releaseList = await holdBack(page, /SearchPatients/, () => actFor(page, doctor));
    await actFor(page, 'Mon compte');
    await releaseList();
    await expectNoPatient();

    await actFor(page, doctor);
    await openRecord(page, patient);
    await add(page, 'Ajouter une tâche');
    await page.getByRole('combobox', { name: 'Type de tâche' }).selectOption({ label: 'Soin à domicile' });
    await page.getByRole('textbox', { name: 'Titre' }).fill(TYPED);
    const task = page.waitForRequest(/CreatePatientStepAlert/);
    const releaseTask = await holdBack(page, /CreatePatientStepAlert/, () => press(page, 'Valider'));
    await goBack(page);
    // The task is still being saved, so the form asks before it closes.
    await press(page, 'Quitter sans attendre');
    await goBack(page);
    await actFor(page, 'Mon compte');
    await expectNoPatient();
    const accounts = new Set<string>();
    // The held request was made before this listener, so it isn't counted. What is collected are
    // requests made after the account changed.
    page.on('request', (request) => accounts.add(getAccountOfFile(request)));
    await releaseTask();
    await openDrawer(page, 'Tâches');
    await see(page, 'Aucun élément pour le moment…');
    await goBack(page);
    await expectNoPatient();
    // An empty set would satisfy the next expectation without showing anything.
    expect(accounts.size).toBeGreaterThan(0);
    const doctorsId = getAccountOfFile(await task);
    // The answer to the doctor's task must not cause new requests in his name, such as reading the
    // patient again.
    expect(accounts).not.toContain(doctorsId);

    // A new list gets its patient in a second request, which is still sent in the doctor's name.
    await actFor(page, doctor);
    await openRecord(page, patient);
    await add(page, 'Ajouter à une liste de travail');
    await press(page, 'Créer une liste');
    await page.getByRole('textbox', { name: 'Nom de la liste *' }).fill(TYPED);
    const addition = page.waitForRequest(/AddPatientToWorkList/);
    // Only the creation is held. Adding the patient follows it, and by then another account is
    // selected.
    const releaseCreation = await holdBack(page, /CreateWorkList/, () => press(page, 'Valider'));
    await goBack(page);
    await press(page, 'Quitter sans attendre');
    // Two screens lie between this form and the patient list.
    for (let screens = 2; screens > 0; screens -= 1) await goBack(page);
    await actFor(page, 'Mon compte');
    await releaseCreation();
    // The second request must keep the account of the first, since the new list and its patient
    // belong to the doctor.
    expect(getAccountOfFile(await addition)).toBe(doctorsId);
    expect((await (await addition).response())?.ok()).toBe(true);

    // A notification leads him from a message for the doctor back to his own account, in which he may not see the patient.
    await actFor(page, doctor);
    await openTab(page, 'Discussions');
    await openThread(page);
    await composer(page).fill(TYPED);
    // The identifier is sent as text, and points to a patient that the own account may not open.
    const data = { type: 'dossier', patientId: String(patient.ippr) };
    await world.tellPhone(5, 'push', { notification: {}, isOpened: true, data });
    await page.getByRole('heading', { name: 'Erreur' }).waitFor();
    await goBack(page);
    await expectNoPatient();
    await openTab(page, 'Discussions');
    await expectInbox(page);
    // The message to the doctor's contact must not stay open under another account.
    expect(await composer(page).count()).toBe(0);
    await actFor(page, doctor);
    await openThread(page);
    // It isn't lost either: the draft waits in the account where it was typed.
    expect(await composer(page).inputValue()).toBe(TYPED);
    await goBack(page);
  });

  // Walks through the same lists twice, first with the doctor's data and then with every answer
  // held back, and finally does the same kind of check for rights.
  test('after a change of account, lists and rights that are held back or refused are not those of the former one', async () => {
    const { nom: doctor } = COMPTES.KESTRAL.medecin;
    // This button depends on the rights of the account, so its presence shows which rights are in
    // force.
    const creation = page.getByRole('button', { name: 'Nouveau', exact: true }).filter({ visible: true });
    // Visits the patients, tasks, work lists, discussions and the choice of a patient, and lets
    // look judge each with a text the doctor has there.
    const walk = async (look: (text: string) => Promise<void>) => {
      await openPatientList(page);
      await look(patient.nomUsuel);
      for (const [entry, text] of [
        ['Tâches', TACHES.complete],
        ['Listes de travail', LISTES.possedee],
      ]) {
        await openDrawer(page, entry);
        await look(text);
        await goBack(page);
      }
      await openTab(page, 'Discussions');
      await look(SUJETS.pansement);
      await add(page, 'Démarrer une conversation');
      await page.getByRole('button', { name: /^Patient/ }).tap();
      await look(patient.nomUsuel);
      await goBack(page);
      await goBack(page);
    };
    await actFor(page, doctor);
    // The first round shows that the texts do appear; it also fills whatever the app keeps of
    // them.
    await walk((text) => see(page, text));

    const held: Route[] = [];
    // Rights go through, as the screens need them to be offered; everything else from the servers
    // is collected.
    const hold = (route: Route) => void (RIGHTS.test(route.request().url()) ? route.fallback() : held.push(route));
    await page.route(SERVERS, hold);
    await actFor(page, 'Ma boîte');
    await walk(async (text) => {
      // A loading notice is the only thing allowed here. Showing the former account's rows until
      // the new ones come would fail.
      await see(page, /^Chargement/);
      expect(await page.getByText(text).filter({ visible: true }).count()).toBe(0);
    });
    // Removing the handler would also release the held requests.
    await Promise.all(held.splice(0).map((route) => route.fulfill({ status: 500 })));
    await page.unroute(SERVERS, hold);
    await openPatientList(page);
    // A refused list must offer a retry and not fall back on older rows.
    await page.getByRole('button', { name: 'Réessayer' }).filter({ visible: true }).waitFor();

    // Rights that aren't known count as missing, also when one's own arrive in the place of the doctor's.
    await actFor(page, doctor);
    await creation.waitFor();
    const releaseRights = await holdBack(page, RIGHTS, () => actFor(page, 'Mon compte'));
    // While the new rights are unknown the button has to go, even though the former account had
    // it.
    await creation.waitFor({ state: 'detached' });
    // Ordered while the other request is held: from here on the doctor's rights are refused, and
    // the own ones are still to come.
    await world.disturb({ path: 'GetConnectedUserRights', status: 500 });
    await actFor(page, doctor);
    await see(page, patient.nomUsuel);
    await releaseRights();
    // The own rights have arrived now, but the doctor is selected, so they must not fill the gap.
    expect(await creation.count()).toBe(0);
    await world.calm();
    await press(page, 'Réessayer');
    await creation.waitFor();
    // Leaves the page on the view that the next test opens a conversation from.
    await actFor(page, 'Tous les comptes');
    await openTab(page, 'Discussions');
  });

  test('a profile, its settings and a form without network belong to the person whose name they show', async () => {
    const { prenom, nom } = COMPTES.KESTRAL.medecin;
    const doctor = new RegExp(`${prenom} ${nom}`, 'i');
    // Keeps the last account for each method, under the final part of the path:
    // ".../GetUserProfile" is stored as "GetUserProfile". Requests without an account are left
    // out.
    const accounts = new Map<string, string>();
    page.on('request', (request) => {
      const account = getAccountOfFile(request);
      if (account) accounts.set(new URL(request.url()).pathname.replace(/.*\//, ''), account);
    });
    const heading = (name: RegExp) => page.getByRole('heading', { name });
    const setNetwork = (isConnected: boolean) => world.tellPhone(5, 'network', { isConnected });

    // He reads one message for the doctor, and goes on acting for him.
    await openThread(page);
    await composer(page).waitFor();
    await goBack(page);
    await openPatientList(page);
    await openDrawer(page);
    // The name in the drawer shows that reading his message has left the doctor selected.
    await page.getByRole('button', { name: new RegExp(`^Compte affiché : .*${nom}`, 'i') }).waitFor();
    await page.getByRole('button', { name: /^Mon compte/ }).tap();
    await heading(/^Profil de /)
      .filter({ hasText: doctor })
      .waitFor();
    await openTab(page, 'Notification');
    await see(page, 'Ces réglages sont les vôtres');
    await openTab(page, 'Profil');
    await press(page, 'Modifier les coordonnées');
    await heading(/^Coordonnées de /)
      .filter({ hasText: doctor })
      .waitFor();
    const doctorsId = accounts.get('GetUserProfile');
    // The profile is read for the doctor and the notification settings for the user himself,
    // although both are on the same screen.
    const ownId = accounts.get('GetAlertUserConfigs');
    expect(ownId).not.toBe(doctorsId);
    expect(accounts.get('GetConnectedUser')).toBe(ownId);
    await goBack(page);
    await goBack(page);

    await openDrawer(page, 'Sauvegarder mes patients');
    await page.keyboard.press('Escape');
    // The family name may occur more than once, so the first name narrows the choice.
    await page.getByRole('checkbox', { name: patient.nomUsuel }).filter({ hasText: patient.prenom }).first().tap();
    await press(page, 'Sauvegarder la sélection');
    await see(page, 'Les dossiers patient ont été sauvegardés sur votre appareil');
    await setNetwork(false);
    // After the reload nothing is left in memory, so the record opened below comes from what was
    // saved on the phone.
    await page.reload();
    await typePin(page, 'Veuillez entrer votre code secret', PIN);
    await expectInbox(page);
    await openPatientList(page);
    await page.getByRole('button', { name: patient.nomUsuel }).tap();
    await openTab(page, /Questionnaires/);
    await add(page, 'Ajouter un questionnaire');
    await press(page, 'Diabète');
    await page.getByText('Bilan de risque').filter({ visible: true }).last().tap();
    await page.getByRole('button', { name: 'Valider', exact: true }).last().tap();
    await see(page, 'Questionnaire : Bilan de risque');
    await press(page, 'Valider');
    // The form must say for whom it is filled in, as the account can't be confirmed by a server
    // now.
    await see(page, new RegExp(`^Saisi pour .*${nom}`, 'i'));
    await page.getByRole('textbox', { name: 'Poids', exact: true }).fill('81');
    await press(page, 'Enregistrer');
    await press(page, 'Confirmer');
    await goBack(page);

    await setNetwork(true);
    const exportForm = () => page.getByRole('button', { name: /^Vous avez 1 questionnaire/ }).tap();
    // The first export is refused. The form has to stay on the phone with its value, ready for
    // another attempt.
    await world.disturb({ path: 'CreatePatientStep', status: 403, times: 1 });
    await exportForm();
    await page.getByRole('button', { name: /^Ouvrir Bilan de risque/ }).tap();
    expect(await page.getByRole('textbox', { name: 'Poids', exact: true }).inputValue()).toBe('81');
    await goBack(page);
    await exportForm();
    await see(page, 'Les formulaires ont été créés avec succès');
    // Both steps of the export must name the doctor, for whom the form was filled in before the
    // network came back.
    expect([accounts.get('CreatePatientStep'), accounts.get('UpdatePatientStep')]).toEqual([doctorsId, doctorsId]);
  });
});
