/*
 * Works through what a record holds: documents, news, notes, themes, statuses and stays, first as
 * a KESTRAL doctor, then as a nurse and in two other editions. The tests run in order on one world
 * and build on each other: the nurse looks for the document and the note that the doctor shared
 * earlier. openFull pairs a phone, replaces the shared page and starts a new list of requests,
 * which count() searches to prove that a double tap or a scroll asks no more than needed. Failures
 * and delays are set just before the step they should strike.
 */
import type { Page } from 'playwright-core';

import { createPagePng } from '../demo/region/files/png';
import { COMPTES } from '../demo/region/seed/accounts';
import { findPatient, openRecord } from './support/patients';
import { openTab, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const full = findPatient('complet');

let world: World;
let page: Page;
/**
 * Addresses requested by the current page since openFull. Counts therefore add up over the tests
 * that share a page, and start at zero with the next one.
 */
let asked: string[];

/**
 * A string must be the whole name: "Supprimer" would otherwise also find "Supprimer le document".
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: typeof name === 'string' });
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const heading = (name: string) => page.getByRole('heading', { name, exact: true });
/**
 * A search by text also finds hidden elements, such as those of covered screens, so only visible
 * ones count. The first is enough when a text appears several times.
 */
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const tick = (name: string | RegExp, role: 'checkbox' | 'radio' = 'checkbox') => page.getByRole(role, { name }).tap();
const select = (name: string, label: string) => page.getByRole('combobox', { name }).selectOption({ label });
/**
 * Some screens offer the way back as a link, others as a button. The last one in the page is taken
 * if several match.
 */
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).or(button('Retour')).last().click();
/**
 * Looks for a part of the address, so a path that is contained in a longer one counts both.
 */
const count = (path: string) => asked.filter((address) => address.includes(path)).length;
const validate = () => button('Valider').last().tap();
/**
 * Two clicks in a row, to show that a form that is already being sent isn't sent again.
 */
const validateTwice = () => button('Valider').last().dblclick();

async function add(entry: string | RegExp): Promise<void> {
  await press(page, 'Nouveau');
  await button(entry).tap();
}

async function openFull(phone: number, account = medecin, edition: 'KESTRAL' | 'DANTEL' | 'ZOLVA' = 'KESTRAL') {
  page = await pairWithPin(world, phone, account, edition);
  asked = [];
  // The listener writes to whatever list asked holds at that moment. A page left open would add
  // its requests to the list of the next one, so the tests close it before they call openFull
  // again.
  page.on('request', (request) => asked.push(request.url()));
  await openRecord(page, findPatient('complet', edition));
}

async function pick(source: string, name: string, mimeType: string, buffer: Buffer): Promise<void> {
  // The wait starts before the press that opens the chooser; started afterwards, it could miss the
  // event.
  const chooser = page.waitForEvent('filechooser');
  await press(page, source);
  await (await chooser).setFiles({ name, mimeType, buffer });
}

async function shareWithNurse(): Promise<void> {
  await tick('Partagé', 'radio');
  await press(page, 'Liste des PS *');
  await tick(new RegExp(infirmiere.nom, 'i'));
  await validate();
  // The first "Valider" closes the list of people. Waiting for the form here ensures that the
  // caller's own "Valider" is the one of the form.
  await button('Liste des PS *').waitFor();
}

beforeAll(async () => {
  world = await openWorld();
  await openFull(1);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor adds a document despite a failure, edits, stars, filters and deletes', async () => {
  await openTab(page, /Documents/);
  await button(/^Biologie de printemps/).waitFor();
  await add('Ajouter un document');
  await validate();
  await see('Le document à ajouter est manquant');
  // 11,000,000 bytes exceed 10 Mo whether that is counted as 10,000,000 or as 10,485,760.
  await pick('Choisir un fichier sur mon téléphone', 'lourd.pdf', 'application/pdf', Buffer.alloc(11_000_000));
  await see('La taille du document excède la limite autorisée (10Mo)');
  // Chosen only to be removed, which must leave room for another file.
  await pick('Prendre une photo', 'plaie.png', 'image/png', createPagePng(['PLAIE']));
  await press(page, 'Supprimer le document');
  await press(page, 'Supprimer');
  await pick('Choisir un fichier sur mon téléphone', 'ecg.pdf', 'application/pdf', Buffer.from('%PDF'));
  await field('Libellé *').fill('ECG de repos');
  await field("Date d'émission").fill('03/04/2025');
  await press(page, 'Catégorie');
  await press(page, 'Derniers types utilisés');
  await press(page, 'Ordonnance');
  await shareWithNurse();

  // The form has to keep its entries after the refusal, because the next attempt fills in nothing
  // again.
  await world.disturb({ path: 'CreateAttachment', status: 500, times: 1 });
  await validate();
  await see('Le document n’a pas pu être enregistré. Veuillez réessayer.');
  // The delay keeps the request under way while the second click arrives.
  await world.disturb({ path: 'CreateAttachment', delay: 300 });
  await validateTwice();
  await button(/^ECG de repos/).tap();
  // One request was refused and one succeeded. A third would mean that the double click had
  // created the document twice.
  expect(count('CreateAttachment')).toBe(2);
  await press(page, 'Ajouter le document aux favoris');
  await button('Retirer le document des favoris').waitFor();

  await press(page, 'Modifier ECG de repos');
  await field('Libellé *').fill('ECG du matin');
  await validate();
  await button(/^ECG du matin/).waitFor();
  await see('03/04/2025');
  // Anchored at both ends, so that a longer text such as "Partagé à 1 utilisateur(s)" doesn't
  // match.
  await see(/^Partagé$/);

  await button(/^Filtrer les documents/).tap();
  await button(/^Choisir Autres documents/).tap();
  // Enters one category and comes back, to show that the choice can still go to another.
  await heading('Catégorie de document').waitFor();
  await goBack();
  await button(/^Choisir Documents médicaux/).tap();
  await tick('Choisir Prescriptions (2)', 'radio');
  await validate();
  await button(/^Biologie de printemps/).waitFor({ state: 'detached' });

  await press(page, 'Modifier Ordonnance de sortie');
  // After the refusal the form must still be open, since the second attempt starts from its delete
  // button.
  await world.disturb({ path: 'DeleteAttachment', status: 500, times: 1 });
  await press(page, 'Supprimer le document');
  await press(page, 'Supprimer');
  await see('Le document n’a pas pu être supprimé. Veuillez réessayer.');
  await press(page, 'Supprimer le document');
  await press(page, 'Supprimer');
  // The filter had hidden this document. Its return shows that the list is complete again, and
  // only then does the count below prove the deletion.
  await button(/^Biologie de printemps/).waitFor();
  expect(await button('Ordonnance de sortie').count()).toBe(0);
});

test('he sends one document to the shared medical record, and two of one name by secure mail', async () => {
  await press(page, 'Envoyer des documents');
  await press(page, 'Envoyer au DMP');
  await tick('Choisir Biologie d’automne', 'radio');
  // These are radio buttons: the second choice replaces the first, hence "Envoyer (1)" and not
  // (2).
  await tick('Choisir Biologie de printemps', 'radio');
  await world.disturb({ path: 'SendDMPMessage', delay: 300 });
  await button('Envoyer (1)').dblclick();
  await see('Le document a bien été transmis au DMP');
  const sent = await world.readSent(medecin.login);
  // toMatchObject also compares the length of the list, so a second message caused by the double
  // click would fail here. Not every sent item has a moyen, which is why its presence is checked
  // first.
  expect(sent.filter((one) => 'moyen' in one && one.moyen === 'DMP')).toMatchObject([
    { objet: 'Biologie de printemps' },
  ]);

  await press(page, 'Envoyer des documents');
  await press(page, 'Envoyer par mail MSSanté');
  // Here choices add up and a second tap takes one back: printemps gives 1, automne 2, printemps
  // again 1, and once more 2.
  for (const [name, total] of [
    ['de printemps', 1],
    ['d’automne', 2],
    ['de printemps', 1],
    ['de printemps', 2],
  ] as const) {
    await tick(`Choisir Biologie ${name}`);
    await button(`Envoyer (${total})`).waitFor();
  }
  // Three choices but two downloads: the document that was dropped and chosen again is not fetched
  // a second time.
  expect(count('DownloadAttachment')).toBe(2);

  // Viewing a chosen document must not delete the copy that will be sent.
  const viewer = Promise.race([page.waitForEvent('popup'), page.waitForEvent('download')]);
  await button('Ouvrir resultats.pdf').first().tap();
  const shown = await viewer;
  if ('close' in shown) await shown.close();
  // Both files are called resultats.pdf, so only their contents tell them apart. The wrapper keeps
  // the text of each Blob put into a form, then hands the same arguments to the real append. It
  // needs a function with its own this, which is the form being filled.
  await page.evaluate(() => {
    const uploads: Promise<string>[] = [];
    const { append } = FormData.prototype;
    FormData.prototype.append = function (this: FormData, ...given: [string, Blob]) {
      if (given[1] instanceof Blob) uploads.push(given[1].text());
      append.apply(this, given);
    } as typeof append;
    Object.assign(window, { uploads });
  });
  await press(page, 'Envoyer (2)');
  await page.waitForFunction('uploads.length === 2');
  const contents = await page.evaluate<string[]>('Promise.all(uploads)');
  // Sorted because the uploads may come in either order. The same document sent twice would give
  // the same word twice.
  expect(contents.map((text) => /printemps|automne/.exec(text)?.[0]).sort()).toEqual(['automne', 'printemps']);
  expect(await page.getByRole('textbox', { name: /Objet/ }).inputValue()).toMatch(new RegExp(`^${full.libelle} \\d`));
});

test('he scrolls and filters the news, looks up an author, writes notes and links a theme', async () => {
  // A new phone also starts a new list of requests, on which the counts of this test rely.
  await page.close();
  await openFull(2);
  await openTab(page, /Fil d'actualités/);
  await button(/^Chute à domicile/).tap();
  // The signs < and > must come out as text, not be taken for markup.
  await see('TA < 10 et pouls > 90.');
  await button(/^Ajout d'une note, .*"Rappeler/).tap();
  await see(/au nom de/);
  await button(new RegExp(`^Auteur : ${infirmiere.nom}`, 'i'))
    .first()
    .tap();
  await button(/^Adresse : /)
    .first()
    .tap();
  await see('Texte copié dans le presse-papier');
  await press(page, 'Fermer');

  await world.disturb({ path: 'LoadMorePatientNews', status: 500, times: 1 });
  // The wheel acts on what lies under the mouse, so the mouse first moves over the list. The loop
  // has no limit of its own: if the button never shows, it runs until the test times out.
  const scrollTo = async (name: string | RegExp) => {
    await page.mouse.move(150, 500);
    while (!(await button(name).isVisible())) await page.mouse.wheel(0, 200);
  };
  await scrollTo('Réessayer');
  await press(page, 'Réessayer');
  await scrollTo(/^Ajout du patient,/);
  // The refused request is included. Wheel steps that come while a page of news is loading must
  // not each ask for more.
  expect(count('LoadMorePatientNews')).toBeLessThanOrEqual(4);
  expect(count('GetUserAddressesByUserId')).toBe(1);

  await tick(/^Très important$/);
  await button(/^Lire la note Chute/).tap();
  await heading('Chute à domicile').waitFor();
  await goBack();
  // The second tap takes the filter off again after the note has been read.
  await tick(/^Très important$/);

  await add(/^Ajouter une note/);
  await field('Note personnalisée').fill('Glycémie < 1 et poids > 80');
  await validate();
  await button(/Glycémie < 1 et poids > 80/).waitFor();
  await page.getByRole('checkbox', { name: 'Privé' }).waitFor();

  await add(/^Ajouter une note/);
  // An enriched note has required fields, so the label gains a star: "Note personnalisée" becomes
  // "Note personnalisée *", which the exact search tells apart.
  await page.getByRole('switch', { name: 'Note enrichie ?' }).tap();
  await validate();
  await see('Merci de compléter les champs requis');
  await field('Titre *').fill('Pour la tournée');
  await select('Catégorie *', 'Alerte');
  await field('Note personnalisée *').fill('Surveiller la tension.');
  await shareWithNurse();
  await validate();
  await button(/^Pour la tournée/).tap();
  // The one user is the nurse ticked in shareWithNurse.
  await see('Partagé à 1 utilisateur(s)');

  await add('Ajouter une thématique');
  await press(page, 'Autonomie');
  await press(page, 'Confirmer');
  await see('La thématique a bien été ajoutée');
  await openTab(page, /Informations/);
  await page.getByLabel('Autonomie').waitFor();
});

test('he sets a status, reads the history, and adds a stay', async () => {
  await button(/^Créer un statut/).scrollIntoViewIfNeeded();
  await button(/^Créer un statut/).tap();
  await validate();
  await see('Veuillez corriger le formulaire, puis réessayer');
  await field('Date de statut *').fill('03/04/2025');
  // Choosing the type makes the page ask for the expertises. The wait is set before the choice,
  // and finished() holds on until the whole answer has arrived.
  const expertises = page.waitForResponse(/ExpertiseTypes/);
  await select('Type de statut *', 'Suivi actif');
  await (await expertises).finished();
  await select('Motif', 'Situation complexe');
  await press(page, "Type(s) d'expertise");
  await tick('Choisir Soins palliatifs');
  await validate();
  // The first "Valider" only closes the choice of expertises. The form must be in front again
  // before it is validated twice, or the double click would hit the wrong screen.
  await heading('Créer un statut').waitFor();
  await validateTwice();
  await see('Suivi actif (Soins palliatifs) 03/04/2025');
  // The empty attempt was stopped before any request and the double click sent one, hence a single
  // call.
  expect(count('CreateAndUpdatePatientStatus')).toBe(1);

  await button(/^Modifier le statut :/)
    .first()
    .tap();
  await press(page, "Accéder à l'historique");
  await button(/^Suivi actif, .* - /).tap();
  await see(/au nom de/);
  await press(page, 'Supprimer');
  await press(page, 'Confirmer');
  await see('Le statut a été correctement supprimé.');
  await goBack();
  await heading('Modifier le statut').waitFor();
  await validate();

  await openTab(page, /Hospitalisations/);
  await select('Filtrer les hospitalisations', 'A venir');
  await button(/^Du .*Grand-Héron/).waitFor({ state: 'detached' });
  await add('Ajouter une hospitalisation');
  await field('Date de début *').fill('03/04/2025');
  // A stay may begin and end on the same day.
  await field('Date de fin').fill('03/04/2025');
  await press(page, 'Structure manuelle');
  await field('Libellé').fill('Hôpital des Quatre-Vents');
  await validate();
  // As with the expertises, one "Valider" confirms the establishment and the next saves the stay.
  await button('Modifier l’établissement').waitFor();
  await validate();
  await button('Du 03/04/2025 au 03/04/2025, Hôpital des Quatre-Vents').tap();
  await see(/^Créé par/);

  await press(page, 'Modifier le séjour : Hôpital des Quatre-Vents');
  // The choice between manual entry and directory comes back only once the establishment is
  // removed.
  await press(page, 'Retirer l’établissement');
  await press(page, 'Structure annuaire');
  // Part of a name is enough for the search, which Enter starts. Whichever result comes first will
  // do.
  await field('Nom de la Structure').fill('ologie');
  await page.keyboard.press('Enter');
  await page.getByRole('radio').first().tap();
  await validate();
  await button('Retirer l’établissement').waitFor();
  await validate();
  await see(/^Modifié par/);
});

test('late lists of one patient never show in the next record', async () => {
  await goBack();
  // The documents of the large record are held back for 2.5 seconds, long enough to leave it and
  // open the empty one.
  await world.disturb({ path: 'GetAttachmentLightByPatientId', delay: 2500, times: 1 });
  const late = page.waitForResponse(/GetAttachmentLightByPatientId\?/);
  await openRecord(page, findPatient('volumineux'));
  await goBack();
  await openRecord(page, findPatient('vide'));
  await openTab(page, /Documents/);
  await late;
  await see('Aucun document à afficher');
  await see('Tous les documents (0)');
});

test('the nurse finds what was shared with her, and nothing private', async () => {
  await page.close();
  await openFull(3, infirmiere);
  await openTab(page, /Documents/);
  await button(/^ECG du matin/).waitFor();
  await button(/^Photo de la plaie/).waitFor();
  // Private entries are searched after the shared ones have appeared, since a list that is still
  // loading would not contain them either.
  expect(await page.getByText(/Réflexions personnelles|Consignes au remplaçant/).count()).toBe(0);
  await openTab(page, /Fil d'actualités/);
  await page.getByRole('switch', { name: 'Cahier de liaison' }).tap();
  await button(/^Pour la tournée/).waitFor();
  await button(/^Pansement/).waitFor();
  expect(await page.getByText('À revoir').count()).toBe(0);
});

test('DANTEL opens on the notebook and offers no search; ZOLVA offers both and locks a stay from a feed', async () => {
  await page.close();
  await openFull(4, COMPTES.DANTEL.medecin, 'DANTEL');
  await openTab(page, /Cahier de liaison/);
  await page.getByRole('checkbox', { name: 'Privé' }).waitFor();
  await add('Ajouter une hospitalisation');
  await button('Structure manuelle').waitFor();
  // "Structure manuelle" is the only button that starts this way: this edition offers no
  // directory.
  expect(await button(/^Structure /).count()).toBe(1);

  await page.close();
  await openFull(5, COMPTES.ZOLVA.medecin, 'ZOLVA');
  await openTab(page, /Hospitalisations/);
  // This stay can't be edited, while the one of the Centre opens as usual just after.
  expect(await button('Modifier le séjour : Clinique du Grand-Héron').isDisabled()).toBe(true);
  await button(/^Modifier le séjour : Centre/).tap();
  await press(page, 'Retirer l’établissement');
  // Both sources are offered here, the directory and the local structures; the test goes on with
  // the local ones.
  await button('Structure annuaire').waitFor();
  await press(page, 'Structure Locale');
  await field('Nom de la Structure').fill('ologie');
  await page.keyboard.press('Enter');
  await page.getByRole('radio').first().tap();
  await validate();
  await button('Modifier l’établissement').waitFor();
});
