/*
 * Walks through the life of a patient's identity on the app's own screens: search, creation,
 * correction, death, consent and access to a file, often with a request made to fail or to lag,
 * and compares the bodies sent with what was typed. The tests run in order on one world, and
 * several start on the patient list, or with the data, that the test before has left. The last two
 * put another phone into the shared page variable; the short helpers read it at each call and so
 * follow the change.
 */
import type { Page } from 'playwright-core';

import { COMMON_NAME, DIRECTORY_ONLY } from '../demo/region/coordination/regionalIdentities';
import { COMPTES } from '../demo/region/seed/accounts';
import { knownIdentities, NIRS } from '../demo/region/seed/identities';
import type { Patient } from '../demo/region/seed/patients';
import { createSeed } from '../demo/region/seed/seed';
import { findPatient, openPatientList, patientLine, searchPatient } from './support/patients';
import { openTab, pairWithPin, PIN, press, typePin } from './support/people';
import { keepTapping, tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

/**
 * The cast lets the tests read each entry's fields without a test for undefined. It checks nothing
 * at run time.
 */
const known = knownIdentities(createSeed(), 'KESTRAL') as Record<keyof ReturnType<typeof knownIdentities>, Patient>;
const PNG = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
/**
 * Milliseconds: each test here, and the setup, may take two minutes.
 */
const LONG = 120000;

let world: World;
let page: Page;

/**
 * The filter comes before the choice of the first match. Otherwise a hidden screen with the same
 * text could be chosen, and the wait would run until its time is up.
 */
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
/**
 * Without the exact match, 'Nom' would also find 'Nom de naissance *'.
 */
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * The exact option counts for strings alone. A regular expression sets its own limits, hence the ^
 * at the start of those passed here.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const heading = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor();
const toggle = (name: string | RegExp) => page.getByRole('switch', { name }).click();
const pick = (name: string | RegExp, label: string) => page.getByRole('combobox', { name }).selectOption({ label });
/**
 * Several screens can be in the document at once, each with its own link, so the last one in
 * document order is taken.
 */
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
/**
 * NFD splits a letter from its accent, and the accents are then dropped: 'Zélie' becomes 'Zelie'.
 */
const plain = (name: string) => name.normalize('NFD').replace(/\p{M}/gu, '');

/** Waits until a toast has gone: the timer of one toast would also hide the next. */
async function readToast(text: string): Promise<void> {
  await see(text);
  await page.getByText(text).filter({ visible: true }).first().waitFor({ state: 'hidden' });
}

/** Runs an action, and gives the request that it has sent. */
async function sent(path: string, act: () => Promise<unknown>) {
  // The listener is set before the action, or a request sent during the action would be missed. It
  // settles when the request leaves, not when the answer comes, so a caller can act while the
  // answer is pending.
  const request = page.waitForRequest((one) => one.url().includes(path));
  await act();
  return request;
}
/**
 * The first request whose address contains the path is taken, so 'UpdatePatient' would also match
 * 'UpdatePatientPhone'. Use it where no such neighbour is sent first.
 */
const bodyOf = async (path: string, act: () => Promise<unknown>) => (await sent(path, act)).postDataJSON() as unknown;

/** Opens the notification of a stay that only its hospital may change: the patient's record opens, without an editor. */
async function readFedStay(phone: number): Promise<void> {
  const { login } = COMPTES.ZOLVA.medecin;
  const cible = 'Une hospitalisation venue du flux hospitalier';
  const { message } = await world.tellRegion<{ message: object }>('/notifications', { edition: 'ZOLVA', login, cible });
  // The wait starts before the push, since the answer could otherwise arrive unheard.
  const stay = page.waitForResponse(/GetPatientHospitalizationById/);
  await world.tellPhone(phone, 'push', { ...message, notification: {}, isOpened: true });
  await stay;
  await page.getByRole('tab', { name: /Hospitalisations/ }).tap();
  // The stay is listed with its edit button, but the button is disabled.
  expect(await button(/^Modifier le séjour : Clinique/).isDisabled()).toBe(true);
  await goBack();
}

async function dial(entry: string): Promise<void> {
  await press(page, 'Nouveau');
  await press(page, entry);
}

/**
 * The text is just a search. The value comes from the suggested row that the pattern picks: 'belg'
 * typed as a country is later sent as 'Belgique'.
 */
async function choosePlace(title: string, text: string, row: RegExp): Promise<void> {
  await field(title).fill(text);
  await tapOnceRead(button(row));
}

async function fillTraits(lastName: string, firstName: string, birthDate: string): Promise<void> {
  await field('Nom de naissance *').fill(plain(lastName));
  await field('1er prénom de naissance *').fill(plain(firstName));
  // Turns the seed's order into the one typed in the form: '1991-06-02' becomes '02/06/1991'. The
  // slice drops a time that may follow the date.
  await field('Date de naissance *').fill(birthDate.slice(0, 10).split('-').reverse().join('/'));
}

async function fillSearch(lastName: string, firstName: string, birthDate: string): Promise<void> {
  await fillTraits(lastName, firstName, birthDate);
  await page.getByRole('radio', { name: 'Femme' }).tap();
  await choosePlace('Commune de naissance *', 'grelot', /^Grelot-(sur|le)/);
}

async function beginSearch({ nomNaissance, prenom, dateNaissance }: Patient): Promise<void> {
  await press(page, 'Nouveau');
  await fillSearch(nomNaissance, prenom, dateNaissance);
}

/**
 * The switch is flipped, not set: call this once on a fresh form, as a second call would turn the
 * consent off again.
 */
async function consent(): Promise<void> {
  await toggle(/^J'atteste/);
  await pick(/^Consentement pour/, 'Patient');
}

/**
 * This flips a switch too, so it expects a form where no identity document has been declared yet.
 * It attaches no file.
 */
async function verifyIdentity(): Promise<void> {
  await toggle("Vérification d'une pièce d'identité");
  await pick(/^Type de pièce/, 'Passeport');
}

/**
 * Starts from the patient list and ends in the editor, which lies on top of the patient's record.
 * It therefore takes one step back to reach the record and another to reach the list. The first
 * name tells apart patients who share a usual name.
 */
async function edit({ nomUsuel, prenom }: Patient): Promise<void> {
  await searchPatient(page, nomUsuel);
  await patientLine(page, nomUsuel).filter({ hasText: prenom }).first().tap();
  await press(page, 'Modifier le dossier');
}

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
}, LONG);
// A disturbance set without a number of times, such as the delay on CreatePatientAddress, would
// otherwise weigh on the next test.
afterEach(() => world.calm());
afterAll(() => world.close());

test(
  'from a message he creates a patient, and comes back to what he wrote',
  async () => {
    await dial('Démarrer une conversation');
    await field('Rédiger un message...').fill('TA < 10');
    await press(page, 'Patient');
    await field('Rechercher un patient').fill('Zigomar');
    await press(page, 'Lancer la recherche');
    // This button appears because the search finds nobody. The searches for 'Personne' further
    // down use the same way into the creation steps.
    await button(/^Personne ne correspond/).tap();
    await fillSearch('ZIGOMAR', 'Lou', '1991-06-02');
    await press(page, 'Rechercher');
    await consent();
    await press(page, 'Créer le patient');
    await button(/^Lou ZIGOMAR/).tap();
    // The draft must outlive the whole detour through search, creation and choice of the patient.
    expect(await field('Rédiger un message...').inputValue()).toBe('TA < 10');

    // An emergency access opens the record, from which the user can go back to his message.
    const outside = findPatient('horsCercle');
    await press(page, 'Retirer le patient');
    await press(page, 'Patient');
    await field('Rechercher un patient').fill('Personne');
    await press(page, 'Lancer la recherche');
    await button(/^Personne ne correspond/).tap();
    await fillSearch(outside.nomNaissance, outside.prenom, outside.dateNaissance);
    await press(page, 'Rechercher');
    // This makes the first load of the record fail, just after the access has been granted. The
    // record then opens with nothing to show.
    await world.disturb({ path: 'GetPatientSearchByPatientId', status: 500, times: 1 });
    await press(page, 'Accès bris de glace');
    // A busy machine may reach the next line only after the message has gone.
    await Promise.all([see('Le dossier n’a pas pu être actualisé.'), press(page, 'Continuer')]);
    // As long as the load has failed, nobody knows whether the patient has an address or a phone,
    // so the record mustn't say that there is none, nor offer to edit.
    expect(await page.getByText(/^Aucun(e)? (adresse|thème|téléphone|numéro)/).count()).toBe(0);
    expect(await button('Modifier le dossier').count()).toBe(0);
    await press(page, 'Réessayer');
    await button('Modifier le dossier').waitFor();
    await goBack();
    await field('Rechercher un patient').waitFor();
    // The search screen has kept its text and its empty result, so the button is there without a
    // new search.
    await button(/^Personne ne correspond/).tap();
    await fillSearch(known.ordinaire.nomNaissance, known.ordinaire.prenom, known.ordinaire.dateNaissance);
    await press(page, 'Rechercher');
    await press(page, 'Sélectionner le dossier');
    // The case is ignored because the row may write the names otherwise than the seed does.
    await button(new RegExp(`^${known.ordinaire.prenom} ${known.ordinaire.nomUsuel}`, 'i'))
      .first()
      .tap();
    expect(await field('Rédiger un message...').inputValue()).toBe('TA < 10');
  },
  LONG,
);

test(
  'he creates a patient with a NIR, a photo, a phone and an address, whatever fails on the way',
  async () => {
    // The previous test ends inside a conversation. The reload and the PIN give a fresh start from
    // which the patient list can be opened.
    await page.reload();
    await typePin(page, 'code secret', PIN);
    await openPatientList(page);
    await press(page, 'Nouveau');
    await fillTraits('TOUTNEUF', 'Zoe', '1980-03-05');
    // Just one request fails, so the same search succeeds when it is tried again.
    await world.disturb({ path: 'GetMatchedCities', status: 500, times: 1 });
    await field('Commune de naissance *').fill('grelot');
    await see('La recherche des communes n’a pas pu aboutir.');
    await press(page, 'Réessayer');
    await button(/^Grelot-sur-Lune/).waitFor();
    // Of the communes called Grelot, one alone is offered for this birth. The address further down
    // does find Grelot-Plage.
    expect(await button(/^Grelot-(le-Vieux|Plage)/).count()).toBe(0);
    // Neither the sex nor a commune has been chosen by hand. The prefill gives both, and the
    // creation request must carry them as 'F' and '00901'.
    await field('NIR ouvrant droit').fill(NIRS.commune);
    await press(page, 'Préremplir');
    await see('Sexe : F - Commune : Grelot-sur-Lune');
    await press(page, 'Confirmer');

    await verifyIdentity();
    await world.disturb({ path: 'CreateAttachment', status: 500, times: 1 });
    // The wait for the file chooser must stand before the press that opens it.
    const chooser = page.waitForEvent('filechooser');
    await press(page, 'Prendre une photo');
    await (await chooser).setFiles({ name: 'carte.png', mimeType: 'image/png', buffer: Buffer.from(PNG, 'base64') });
    await readToast('Le document n’a pas pu être envoyé.');
    // The retry sends the file already chosen: no second file chooser is answered here.
    await press(page, 'Réessayer');
    await world.disturb({ path: 'DeleteAttachment', status: 500, times: 1 });
    await press(page, 'Supprimer le document');
    await press(page, 'Confirmer');
    await readToast('Le document n’a pas pu être supprimé. Veuillez réessayer.');
    // A deletion that fails leaves the document in place, so the search goes on with it and the
    // creation must send its key. The photo is shown under a name of its own, not as 'carte.png'.
    await see(/^Fichier : PhotoMobile-/);
    await press(page, 'Rechercher');

    await heading('Créer un patient');
    // Once the search has been made with these traits, the creation form shows them locked; they
    // can be copied but no longer typed over.
    expect(await field('Nom de naissance *').isEditable()).toBe(false);
    await press(page, 'Copier : Nom de naissance *');
    await dial('Ajouter un numéro de téléphone');
    await pick('Type de téléphone', 'Mobile');
    await field('Numéro').fill('0639981234');
    await press(page, 'Enregistrer');
    await dial('Ajouter une adresse');
    await field('Numéro et libellé de la voie').fill('3 rue du Pli');
    await choosePlace('Ville', '00920', /^Grelot-Plage/);
    await press(page, 'Enregistrer');
    await consent();
    // The first attempt fails and the form must keep everything, since the second press sends the
    // body checked below without anything being typed again.
    await world.disturb({ path: 'Patient/CreatePatient', status: 500, times: 1 });
    await press(page, 'Créer le patient');
    await see('Une erreur est arrivée. Veuillez vérifier les données entrées.');
    // Fields that aren't listed may have any value, but each list must hold exactly one entry. The
    // last name was never typed: it comes out equal to the birth name. The typed date 05/03/1980
    // is sent as 1980-03-05.
    expect(await bodyOf('Patient/CreatePatient', () => press(page, 'Créer le patient'))).toMatchObject({
      birthLastName: 'TOUTNEUF',
      lastName: 'TOUTNEUF',
      sexe: 'F',
      birthDateStr: '1980-03-05',
      birthCodeInsee: '00901',
      iDCardType: 'PASSEPORT',
      identityCardFileKey: expect.any(String),
      phones: [{ Id: 1, Number: '0639981234', Type: 'Mobile' }],
      addresses: [{ Id: 1, CompleteAdress: '3 rue du Pli 00920 Grelot-Plage France' }],
    });

    await patientLine(page, 'TOUTNEUF').tap();
    await press(page, 'Modifier le dossier');
    await press(page, 'Validation');
    // One press causes both the download and a new window, so both waits are set before it. The
    // window is closed afterwards and the test goes on in the first page.
    const download = page.waitForResponse(/DownloadAttachment/);
    const viewer = page.context().waitForEvent('page');
    await press(page, 'Ouvrir le document');
    expect((await download).status()).toBe(200);
    await (await viewer).close();
    await goBack();
    await button('Modifier le dossier').waitFor();
    await goBack();
  },
  LONG,
);

test(
  'he opens a file that he follows, and creates one from the regional directory',
  async () => {
    await beginSearch(known.ordinaire);
    // Whoever keeps tapping while he waits must not pass over the identities that are found.
    await world.disturb({ path: 'SearchPatientsForVigilance', delay: 1500, times: 1 });
    // The answer is held back for 1.5 seconds while the taps go on. A tap that fell through to the
    // results could open the creation form, which the count of zero below rules out.
    await keepTapping(button('Rechercher'), 15);
    await button('Accéder au dossier').waitFor();
    expect(await page.getByTestId('route-NewPatient').count()).toBe(0);
    await goBack();
    expect(await field('Nom de naissance *').inputValue()).toBe(known.ordinaire.nomNaissance);
    await press(page, 'Rechercher');
    await press(page, 'Accéder au dossier');
    await button('Modifier le dossier').waitFor();
    // One step back from the record leads to the list: the form and the results passed on the way
    // are no longer in between.
    await goBack();
    await heading('Mes patients');

    await press(page, 'Nouveau');
    await fillSearch('QUENOUILLE', DIRECTORY_ONLY.BirthFirstName, '1985-01-01');
    await press(page, 'Rechercher');
    await press(page, "Créer depuis l'annuaire");
    await consent();
    await press(page, 'Valider');
    // The row is looked for under the last name that the directory holds, not under the one typed
    // in the search.
    await patientLine(page, DIRECTORY_ONLY.BirthLastName).waitFor();
  },
  LONG,
);

test(
  'a document deleted in the creation form is gone from the steps before it',
  async () => {
    await beginSearch(known.ordinaire);
    await verifyIdentity();
    const chooser = page.waitForEvent('filechooser');
    await press(page, 'Choisir un fichier');
    // The content is no more than the opening mark of a PDF, which will do because this test never
    // opens the document.
    await (await chooser).setFiles({ name: 'carte.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-') });
    await see('Fichier : carte.pdf');
    await press(page, 'Rechercher');
    await press(page, 'Créer un nouveau patient');
    await heading('Créer un patient');
    await press(page, 'Supprimer le document');
    await press(page, 'Confirmer');
    await see('Le document a bien été supprimé');
    // From here the test walks back through the steps. The form opened anew and the first form
    // must both offer to choose a file again, which shows that neither still holds the deleted
    // document.
    await goBack();
    await press(page, 'Créer un nouveau patient');
    await button('Choisir un fichier').waitFor();
    await goBack();
    await button('Accéder au dossier').waitFor();
    await goBack();
    await button('Choisir un fichier').waitFor();
    await goBack();
    // The first form has been filled in, so leaving it asks for a confirmation.
    await press(page, 'Quitter');
    await heading('Mes patients');
  },
  LONG,
);

test(
  'he corrects an identity, its phones and addresses, declares a death and withdraws the consent',
  async () => {
    await edit(known.ordinaire);
    // This change waits in the form while phones, addresses and a death are saved by their own
    // requests. It must survive the reloads that they cause, until Valider saves it and the record
    // shows it.
    await field('Prénom utilisé').fill('Corrige');
    await press(page, 'Identité');
    await press(page, 'Coordonnées');
    await dial('Ajouter un téléphone');
    await pick('Type de téléphone', 'Bureau');
    await field('Numéro').fill('0199001122');
    await press(page, 'Enregistrer');
    await button(/^Téléphone bureau/).tap();
    await field('Numéro').fill('0199003344');
    await toggle('Numéro principal ?');
    // The deletion is refused on the strength of this switch, though it hasn't been saved yet, so
    // the test waits until it is on.
    await page.getByRole('switch', { name: 'Numéro principal ?', checked: true }).waitFor();
    await press(page, 'Supprimer');
    await see('Vous ne pouvez pas supprimer le téléphone principal');
    await press(page, 'Enregistrer');
    await button('Téléphone bureau principal : 01 99 00 33 44').waitFor();

    await dial('Ajouter une adresse');
    await field('Numéro et libellé de la voie').fill('8 allée Double');
    // The delay keeps the first request under way when the second click of the double click
    // arrives.
    await world.disturb({ path: 'CreatePatientAddress', delay: 500 });
    // Here the address is saved but the reload after it fails. The message must say both, or the
    // user would enter the address again.
    await world.disturb({ path: 'GetPatientSearchByPatientId', status: 500, times: 1 });
    await button('Enregistrer').dblclick();
    await see('La modification est enregistrée, mais le dossier n’a pas pu être actualisé.');
    // A tap needs exactly one match, so an address created twice by the double click would fail
    // here.
    await button(/^Adresse secondaire : 8 allée Double/).tap();
    await toggle('Lieu de vie');
    await page.getByRole('switch', { name: 'Lieu de vie', checked: true }).waitFor();
    // Enregistrer isn't pressed: the switch alone must be enough for the row to become the living
    // address.
    await goBack();
    await button(/^Adresse de lieu de vie/).waitFor();

    await button(/^Téléphone mobile/).tap();
    await press(page, 'Supprimer');
    await see(/^Voulez-vous supprimer le téléphone/);
    // The form and the question each have a button with this name; the one in the question comes
    // last.
    await button('Supprimer').last().tap();
    await heading('Modifier le dossier');
    await button(/^Téléphone mobile/).waitFor({ state: 'detached' });

    await press(page, 'Validation');
    await press(page, 'Déclarer le décès');
    await field('Date de décès *').fill('02/01/2024');
    await choosePlace('Pays', 'belg', /^Belgique/);
    await pick('Lieu du décès', 'EHPAD');
    // The whole body is compared, so an extra field would fail too. The day typed as 02/01/2024 is
    // sent as 2024-01-02, the patient's number as a number and not as text, and the city left
    // blank as an empty string.
    expect(await bodyOf('ReportPatientDeath', () => press(page, 'Valider'))).toEqual({
      patientId: Number(known.ordinaire.ippr),
      deathDate: '2024-01-02',
      deathDeclarationDate: null,
      deathCountry: 'Belgique',
      deathCity: '',
      deathPlace: 'EHPAD',
    });
    await press(page, 'Annuler la déclaration de décès');
    await see(/^Voulez-vous annuler la déclaration de décès de /);
    await press(page, 'Confirmer');
    await button('Déclarer le décès').waitFor();
    await press(page, 'Valider');
    await button('Prénom utilisé : Corrige').waitFor();

    await press(page, 'Modifier le dossier');
    // This name is typed but not saved. The withdrawal of the consent below must send 'Corrige',
    // the name on record, and not carry along an edit that is still open.
    await field('Prénom utilisé').fill('Jamais envoyé');
    await press(page, 'Validation');
    await press(page, 'Annuler le consentement');
    await field("Raison de l'annulation *").fill('À sa demande');
    // The first confirmation fails. The reason must still be there for the second, which sends it.
    await world.disturb({ path: 'UpdatePatient', status: 500, times: 1 });
    await press(page, 'Confirmer');
    await see('Une erreur est survenue. Veuillez réessayer.');
    expect(await bodyOf('UpdatePatient', () => press(page, 'Confirmer'))).toMatchObject({
      firstName: 'Corrige',
      isConsenting: false,
      consentRepresentative: '',
      consentDeletionReason: 'À sa demande',
    });
    await heading('Mes patients');
    await patientLine(page, 'Corrige').waitFor({ state: 'detached' });

    await edit(known.verifie);
    await press(page, 'Validation');
    await see('Document associé par Zélie');
    await press(page, 'Annuler la vérification');
    // Cancelling the verification clears the type and the key of the document along with the flag.
    expect(await bodyOf('UpdatePatient', () => press(page, 'Confirmer'))).toMatchObject({
      isIDCardValidated: false,
      IDCardType: '',
      identityCardFileKey: null,
    });

    // The closed phone screen has started to load the patient again: the answer comes when another patient is open.
    await press(page, 'Modifier le dossier');
    await press(page, 'Coordonnées');
    await button(/^Téléphone mobile/).tap();
    // The update is held for a second, and sent returns as soon as it leaves. That leaves time to
    // slow down the reload that follows the update before it starts.
    await world.disturb({ path: 'UpdatePatientPhone', delay: 1000, times: 1 });
    await sent('UpdatePatientPhone', () => press(page, 'Enregistrer'));
    await world.disturb({ path: 'GetPatientSearchByPatientId', delay: 5000, times: 1 });
    // The patient's number in the pattern keeps the answer for the next patient from being taken
    // for the late one.
    const late = page.waitForResponse(new RegExp(`ByPatientId\\?patientId=${known.verifie.ippr}&connected`));
    await heading('Modifier le dossier');
    await goBack();
    await button('Modifier le dossier').waitFor();
    await goBack();
    await edit(known.transmis);
    // The form is read after the late answer has come in. Read earlier, it would show the right
    // name even if that answer were about to replace it.
    await late;
    expect(await field('Nom de naissance *').inputValue()).toBe(known.transmis.nomNaissance);
    await press(page, 'Validation');
    await see('Transmis au SRIR le');
    // A document that has been passed on can no longer be deleted.
    expect(await button('Supprimer le document').count()).toBe(0);
  },
  LONG,
);

test(
  'the nurse saves a locked identity unchanged, is refused a death, and needs a document to join a circle',
  async () => {
    // From here the helpers drive the nurse's phone. The world is the same, with the changes that
    // the doctor has made.
    page = await pairWithPin(world, 2, COMPTES.KESTRAL.infirmiere);
    await openPatientList(page);
    await edit(known.verifie);
    // The test before has cancelled this patient's verification, so the strict traits are open
    // again. This line depends on that order.
    expect(await field('Nom de naissance *').isEditable()).toBe(true);
    await goBack();
    await button('Modifier le dossier').waitFor();
    await goBack();

    await edit(known.communeDisparue);
    await see('Ville actuelle : Grelot-les-Bains - 00905 (00901)');
    // This patient's strict traits stay locked for the nurse, who gets no button to open them.
    expect(await button('Modifier les traits stricts').count()).toBe(0);
    await press(page, 'Validation');
    await press(page, 'Déclarer le décès');
    await field('Date de décès *').fill('02/01/2024');
    await press(page, 'Valider');
    await see('Vous n’avez pas le droit d’effectuer cette action.');
    // The refused declaration is still on the screen, so leaving it asks for a confirmation.
    await goBack();
    await press(page, 'Quitter');
    await press(page, 'Coordonnées');
    await field('Email').fill('mahaut@courriel.example');
    // The email is the one thing changed. The birth commune and the birth date must go back just
    // as they were, although the commune has since been renamed.
    expect(await bodyOf('UpdatePatient', () => press(page, 'Valider'))).toMatchObject({
      birthCity: 'Grelot-les-Bains',
      birthCP: '00905',
      birthDateStr: known.communeDisparue.dateNaissance.slice(0, 10),
    });
    await button('mahaut@courriel.example').waitFor();
    await goBack();

    await beginSearch(known.sansInfirmiere);
    await press(page, 'Rechercher');
    // Without an identity document the result offers nothing but a disabled button. After a step
    // back, declaring a passport is enough to be offered access, even with no file attached.
    expect(await button('Aucune action possible').isDisabled()).toBe(true);
    await goBack();
    await verifyIdentity();
    await press(page, 'Rechercher');
    await press(page, "S'habiliter sur le dossier");
    await press(page, 'Continuer');
    await button('Modifier le dossier').waitFor();
  },
  LONG,
);

test(
  'in ZOLVA, west of Greenwich, a hospital’s own stay is only read, a search is narrowed by a year, and a file is made from the directory',
  async () => {
    page = await pairWithPin(world, 3, COMPTES.ZOLVA.medecin, 'ZOLVA');
    await readFedStay(3);
    // The time zone is changed through a DevTools session, which needs a Chromium browser.
    const session = await page.context().newCDPSession(page);
    // Here the local time is four hours behind UTC. A date read as midnight UTC falls on the
    // evening before, so 1981-02-11 would turn into 10 February if it were handled as a local
    // time.
    await session.send('Emulation.setTimezoneOverride', { timezoneId: 'America/Martinique' });
    await openTab(page, /Dossiers/);
    await press(page, 'Nouveau');
    // Four letters in lower case stand for the whole name: the search must match a beginning and
    // ignore the case.
    await field('Nom').fill(COMMON_NAME.slice(0, 4).toLowerCase());
    await press(page, 'Rechercher');
    await see('avec un total de 25 patients trouvés');
    await pick('Critère de naissance', 'Année');
    await field('Année').fill('1980');
    // A year is sent as its first day together with exactDate=false, so 1980 becomes 1980-01-01
    // without meaning that day.
    expect((await sent('ExtendedSearchPatients', () => press(page, 'Rechercher'))).url()).toContain(
      'birthDate=1980-01-01&exactDate=false',
    );
    await see('Critères sélectionnés');
    // Many people share this name; the date of birth singles out one card, and its button is the
    // one tapped.
    await page
      .getByRole('group')
      .filter({ hasText: '11/02/1981' })
      .getByRole('button', { name: 'Créer le dossier' })
      .tap();

    // The directory doesn't give the commune's code.
    await button('Créer le patient').waitFor();
    expect(await button('Créer le patient').isDisabled()).toBe(true);
    await choosePlace('Commune de naissance ou code postal', 'grelot', /^Grelot-sur-Lune/);

    // Leaving the screen during the wait must not close the screens that remain.
    const creation = await sent('Patient/CreatePatient', () => press(page, 'Créer le patient'));
    expect(creation.postDataJSON()).toMatchObject({
      birthDateStr: '1981-02-11',
      birthCodeInsee: '00901',
      isConsenting: true,
    });
    await goBack();
    await press(page, 'Quitter sans attendre');
    await see('Le patient a bien été créé.');
    await press(page, 'Créer un nouveau patient');
    // Neither a year nor an age is a date of birth.
    expect(await field('Date de naissance *').inputValue()).toBe('');
    await goBack();
    await goBack();
    await pick('Critère de naissance', 'Âge');
    await field('Âge').fill('40');
    await field('Nom').fill('Zzyzx');
    await press(page, 'Rechercher');
    await button('Créer le patient').waitFor();
    // The search by an age of 40 found nobody and led straight to the creation form.
    expect(await field('Date de naissance *').inputValue()).toBe('');
  },
  LONG,
);
