import type { Locator, Page } from 'playwright-core';

import { LISTES } from '../demo/region/coordination/workLists';
import { COMPTES } from '../demo/region/seed/accounts';
import { findPatient, openPatientList, openRecord } from './support/patients';
import { expectInbox, openDrawer, openTab, pairWithPin, press } from './support/people';
import { SCREEN, tapTwice } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('complet');

let world: World;
let page: Page;

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (name: string | RegExp) => page.getByRole('textbox', { name, exact: true });
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();

/** Taps a button twice, and gives what the app asks the servers to change because of that. */
async function writesOf(name: string | RegExp): Promise<string[]> {
  const writes: string[] = [];
  page.on('request', (request) => {
    const [path] =
      /Delete\w+|ChangeStatus|StatusAndSharing|create\/courrier|Create\w+|fichiers-travail/.exec(request.url()) ?? [];
    if (path && request.method() !== 'OPTIONS') writes.push(path);
  });
  await tapTwice(button(name).first());
  await page.waitForTimeout(1000);
  page.removeAllListeners('request');
  return writes;
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  page = await pairWithPin(world, 1, medecin);
});
afterAll(() => world.close());

test('a double tap removes one file of a letter, and doesn’t send the letter when its recipients are chosen', async () => {
  await press(page, 'Nouveau');
  await press(page, 'Transmettre un document');
  await press(page, 'Patient *');
  await field('Rechercher un patient').fill(patient.nomUsuel);
  await button(new RegExp(`^${patient.prenom} ${patient.nomUsuel}`)).tap();
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Ajouter une pièce jointe');
  const files = ['hanche.pdf', 'genou.pdf'].map((name) => ({
    name,
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-'),
  }));
  await (await chooser).setFiles(files);
  await button('Supprimer genou').waitFor();
  await writesOf('Supprimer hanche');
  expect(await button(/^Supprimer (hanche|genou)/).count()).toBe(1);

  await press(page, 'Choisir le type de document');
  await field('Filter les types').fill('LIAISON');
  await press(page, 'Lettre de liaison');
  await button(/^À : /).tap();
  await field(/^Nom, /).fill(infirmiere.nom);
  await page.keyboard.press('Enter');
  await page
    .getByRole('checkbox', { name: new RegExp(`^Sélectionner .*${infirmiere.nom}`, 'i') })
    .first()
    .tap();
  expect(await writesOf('VALIDER')).toEqual([]);
  expect(await button('Envoyer').isEnabled()).toBe(true);
  await goBack();
  await press(page, 'Quitter');
  await expectInbox(page);
});

test('a double tap shares a form once, only asks before deleting it, and changes no other task than the tapped one', async () => {
  await openRecord(page, patient);
  await openTab(page, /Questionnaires/);
  await press(page, 'Remplir Plan d’aide');
  await press(page, 'Mode de partage');
  expect(await writesOf('Sauvegarder')).toEqual(['StatusAndSharing']);
  await goBack();

  await button(/^Séance d’éducation, .* planifié/).tap();
  // The screen gets the height at which the question's button appears right under the finger.
  const top = async (which: Locator) => {
    await which.tap({ trial: true });
    return Math.round((await which.boundingBox())?.y ?? NaN);
  };
  const own = await top(button('Supprimer'));
  await press(page, 'Supprimer');
  const height = SCREEN.height - (await top(button('Supprimer').last())) + own;
  await press(page, 'Annuler');
  await page.setViewportSize({ ...SCREEN, height });
  expect(await writesOf('Supprimer')).toEqual([]);
  await page.getByText('Voulez-vous vraiment supprimer le questionnaire Séance d’éducation ?').waitFor();
  await press(page, 'Annuler');
  await page.setViewportSize(SCREEN);

  await openTab(page, /Tâches/);
  // The task stays under the finger: both touches are meant for it.
  expect(await writesOf(/^A traiter : changer le statut/)).toEqual(['ChangeStatus', 'ChangeStatus']);
  // Now it leaves the list, and the next one moves up.
  await page.getByRole('checkbox', { name: 'En cours' }).tap();
  expect(await writesOf(/^A traiter : changer le statut/)).toEqual(['ChangeStatus']);
  await goBack();
});

test('a double tap on an unknown patient of a list only asks how to open the record', async () => {
  await openPatientList(page);
  await openDrawer(page, 'Listes de travail');
  const answer = page.waitForResponse(/GetPatienstByWorkListId/);
  await press(page, LISTES.cohorte);
  // The last patients of the large list are followed by nobody.
  const [{ Patient }] = (await (await answer).json()).slice(-1);
  await field('Nom du patient').fill(Patient.LastName + Patient.FirstName);
  expect(await writesOf(/^Demander l’accès/)).toEqual([]);
  await button('Auto-habilitation').waitFor();
});
