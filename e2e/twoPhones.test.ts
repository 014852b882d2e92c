/*
 * Checks that two people who edit the same thing at once do not undo each other's work. A doctor
 * and a nurse each have a phone in one world. In each test both open the same entry, the nurse
 * saves first, and the doctor then saves another field from his older form. What his phone sends
 * must hold his change and hers, so the tests compare request bodies. The world lasts for the
 * whole file: saved data remains from test to test, while the screens are reset.
 */
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { knownIdentities } from '../demo/region/seed/identities';
import type { Patient } from '../demo/region/seed/patients';
import { createSeed } from '../demo/region/seed/seed';
import { findPatient, openRecord, patientLine, searchPatient } from './support/patients';
import { expectInbox, openTab, pairWithPin, PIN, press, typePin } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('complet');

type Recipients = Record<'ReceiverDoctors' | 'ReceiverStructures', number[]>;

let world: World;
let doctor: Page;
let nurse: Page;

/** Presses a button that saves, and gives what the app sends to a path, once the server has answered. */
async function save(page: Page, path: string, button = 'Valider'): Promise<unknown> {
  // The wait starts before the press, or a quick request could slip by. GET requests are passed
  // over, as the same path may also be used for reading.
  const sending = page.waitForRequest((one) => one.url().includes(path) && one.method() !== 'GET');
  await press(page, button);
  const request = await sending;
  // Until the answer is there, the server may not hold the change, and the other phone could save
  // too early.
  await request.response();
  // This is the body that the app sent, not what the server answered.
  return request.postDataJSON();
}

beforeAll(async () => {
  world = await openWorld();
  // The pairings run one after the other, since each is awaited before the next begins.
  [doctor, nurse] = [await pairWithPin(world, 1, medecin), await pairWithPin(world, 2, infirmiere)];
});
beforeEach(async () => {
  for (const page of [doctor, nurse]) {
    // Reloading drops any form left open by the test before and brings back the PIN screen. Every
    // test therefore starts on the patient's record, on both phones.
    await page.reload();
    await typePin(page, 'Veuillez entrer votre code secret', PIN);
    await expectInbox(page);
    await openRecord(page, patient);
  }
});
afterAll(() => world.close());

test('a refusal that the nurse records stays when the doctor saves an entry of the care circle that he opened before', async () => {
  for (const page of [doctor, nurse]) {
    await press(page, 'Modifier le Cercle de soins');
    // The label begins with the person's name. From "A, habilité, bris de glace" the part before
    // the first comma gives "A", and the button to press is "Modifier A".
    const entry = await page.getByRole('button', { name: ', habilité, bris de glace' }).getAttribute('aria-label');
    await press(page, `Modifier ${entry?.split(',')[0]}`);
    // Both forms must be loaded before the nurse changes anything, otherwise the doctor's would
    // already show her refusal and the test would prove nothing.
    await page.getByRole('switch', { name: 'Refus du patient' }).waitFor();
  }
  await nurse.getByRole('switch', { name: 'Refus du patient' }).tap();
  // She taps only the refusal, yet the authorisation goes with it: isHabilite is sent as false.
  expect(await save(nurse, '/Habilitation/')).toMatchObject({ isRejected: true, isHabilite: false });

  await doctor.getByRole('textbox', { name: 'Description' }).fill('Vient le mardi');
  // He filled in only the description. The refusal comes from the nurse's save, made after his
  // form was opened.
  expect(await save(doctor, '/Habilitation/')).toMatchObject({
    description: 'Vient le mardi',
    isRejected: true,
    isHabilite: false,
  });
});

test('a document that the nurse restricts to the doctor stays restricted when he stars it and edits its title', async () => {
  const title = 'Photo de la plaie';
  const update = '/Attachment/UpdateAttachement';
  for (const page of [doctor, nurse]) await openTab(page, /Documents/);
  await doctor.getByRole('button', { name: title }).first().tap();
  // Proves that the doctor's phone has loaded the document while it was still public.
  await doctor.getByText('Public', { exact: true }).waitFor();

  await press(nurse, `Modifier ${title}`);
  await nurse.getByRole('radio', { name: 'Partagé' }).tap();
  await press(nurse, 'Liste des PS *');
  await nurse.getByRole('checkbox', { name: medecin.nom }).tap();
  await press(nurse, 'Valider');
  await nurse.getByText(medecin.nom).last().waitFor();
  const { SharingUserIdList } = (await save(nurse, update)) as { SharingUserIdList: number[] };
  // Exactly one person was ticked; an empty list would make the comparisons below meaningless.
  expect(SharingUserIdList).toHaveLength(1);

  // Expected from both of the doctor's saves. The star set by the first must still be there in the
  // second.
  const restricted = { ShareStatus: 'Partagé', SharingUserIdList, IsFavorite: true };
  expect(await save(doctor, update, 'Ajouter le document aux favoris')).toMatchObject(restricted);

  // Both open the form again before the nurse adds her comment, so the doctor's copy lacks it when
  // he changes the title.
  await press(doctor, `Modifier ${title}`);
  await press(nurse, `Modifier ${title}`);
  await nurse.getByRole('textbox', { name: 'Commentaire' }).fill('Avant le pansement');
  await save(nurse, update);
  await doctor.getByRole('textbox', { name: 'Libellé' }).fill('Plaie du talon');
  expect(await save(doctor, update)).toMatchObject({
    ...restricted,
    Label: 'Plaie du talon',
    Comment: 'Avant le pansement',
  });
});

test('a colleague and a structure that the nurse adds to a task stay when the doctor saves its title', async () => {
  for (const page of [doctor, nurse]) {
    await openTab(page, /Tâches/);
    await page.getByRole('button', { name: /^Préparer la sortie/ }).tap();
    await page.getByRole('textbox', { name: 'Titre' }).waitFor();
  }
  await press(nurse, 'Destinataires');
  for (const addition of ['Ajouter un professionnel', 'Ajouter une structure']) {
    await press(nurse, 'Nouveau');
    await press(nurse, addition);
    await nurse.getByRole('checkbox').first().tap();
    // The screen underneath may have a button of the same name, so the last one is taken. Waiting
    // for the search to disappear then keeps the next round from tapping in a list that is
    // closing.
    await nurse.getByRole('button', { name: 'Valider', exact: true }).last().tap();
    await nurse.getByRole('heading', { name: 'Recherche' }).waitFor({ state: 'hidden' });
  }
  await press(nurse, 'Valider');
  await nurse.getByRole('heading', { name: 'Destinataires' }).waitFor({ state: 'hidden' });
  const { ReceiverDoctors, ReceiverStructures } = (await save(nurse, '/UpdatePatientStepAlert')) as Recipients;
  // One box was ticked in each list. Three doctors therefore means two who were recipients before,
  // which shows that the addition did not replace them.
  expect([ReceiverDoctors.length, ReceiverStructures.length]).toEqual([3, 1]);

  await doctor.getByRole('textbox', { name: 'Titre' }).fill('Préparer le retour');
  // The lists must match in length and order, as toMatchObject compares arrays whole.
  expect(await save(doctor, '/UpdatePatientStepAlert')).toMatchObject({
    CommentTitle: 'Préparer le retour',
    ReceiverDoctors,
    ReceiverStructures,
  });
});

test('a consent that the nurse withdraws and an e-mail that she types stay when the doctor saves a name', async () => {
  const { nomUsuel } = knownIdentities(createSeed(), 'KESTRAL').ordinaire as Patient;
  const open = (page: Page) => patientLine(page, nomUsuel).first().tap();
  const fill = (page: Page, name: string, text: string) => page.getByRole('textbox', { name }).fill(text);
  for (const page of [doctor, nurse]) {
    // The setup has opened another patient's record, so both phones first return to the list.
    await page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
    await searchPatient(page, nomUsuel);
  }
  await open(doctor);
  await press(doctor, 'Modifier le dossier');
  await fill(doctor, 'Prénom utilisé', 'Corrige');
  await save(doctor, '/UpdatePatient');
  // Her list still shows the former name.
  await open(nurse);
  // The new name in the heading shows that opening the record fetched it afresh instead of reusing
  // the row of her list.
  await nurse.getByRole('heading', { name: `${nomUsuel} Corrige` }).waitFor();

  // The doctor's form stays open, with the values of this moment, during both of the nurse's
  // changes.
  for (const page of [doctor, nurse]) await press(page, 'Modifier le dossier');
  await press(nurse, 'Coordonnées');
  await fill(nurse, 'Email', 'mahaut@courriel.example');
  await save(nurse, '/UpdatePatient');
  await press(nurse, 'Modifier le dossier');
  await press(nurse, 'Validation');
  await press(nurse, 'Annuler le consentement');
  await fill(nurse, "Raison de l'annulation *", 'À sa demande');
  await press(nurse, 'Confirmer');
  // This change does not go through save, so the return to the list is the sign that it is
  // finished.
  await nurse.getByRole('heading', { name: 'Mes patients' }).waitFor();

  await fill(doctor, 'Prénom utilisé', 'Lou');
  // Only the first name is his. The e-mail and the withdrawn consent come from two separate
  // changes by the nurse, and the representative is sent empty along with the withdrawal.
  expect(await save(doctor, '/UpdatePatient')).toMatchObject({
    firstName: 'Lou',
    email: 'mahaut@courriel.example',
    isConsenting: false,
    consentRepresentative: '',
    consentDeletionReason: 'À sa demande',
  });
  await doctor.getByRole('heading', { name: `${nomUsuel} Lou` }).waitFor();
});
