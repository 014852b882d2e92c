import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { DOSSIERS, PATIENTS } from '../demo/region/seed/patients';
import { createSeed } from '../demo/region/seed/seed';
import { findPatient, openRecord } from './support/patients';
import { expectInbox, openTab, pairWithPassword, pairWithPin, press } from './support/people';
import { tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

const { patients } = createSeed();

let world: World;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const entry = (page: Page, name: string) => page.getByRole('group', { name });

async function attach(page: Page, ...names: string[]): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Ajouter une pièce jointe');
  await (
    await chooser
  ).setFiles(names.map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-') })));
}

async function choosePatient(page: Page, edition: string, index: number): Promise<void> {
  const { prenom, nomUsuel } = patients.filter((patient) => patient.edition === edition)[index];
  await press(page, 'Patient *');
  await page.getByRole('textbox', { name: 'Rechercher un patient' }).fill(nomUsuel);
  await page.getByRole('button', { name: new RegExp(`^${prenom} ${nomUsuel}`) }).tap();
  await button(page, 'Retirer le patient').waitFor();
}

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a letter leaves with exactly the listed documents, under their shown types and dates', async () => {
  const page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  await press(page, 'Nouveau');
  await press(page, 'Transmettre un document');
  await choosePatient(page, 'KESTRAL', DOSSIERS.complet);
  const record = page.getByRole('checkbox', { name: /^Partager sur le dossier régional/ });
  if (!(await record.isChecked())) await record.tap();
  await page.getByRole('checkbox', { name: 'Envoyer une copie dans mon logiciel métier' }).tap();

  await world.disturb({ path: 'fichiers-travail', delay: 1500, times: 3 });
  await attach(page, 'echo-hanche.pdf', 'erreur.pdf', 'sortie.pdf');
  await press(page, 'Supprimer erreur');
  await entry(page, 'echo-hanche').locator('input[type=date]').fill('2024-03-15');
  await entry(page, 'echo-hanche').getByRole('button', { name: 'Choisir le type de document' }).tap();
  await press(page, 'Résultats');
  await press(page, 'Sous-types de Compte rendu d’imagerie');
  await press(page, 'Échographie');
  await button(page, 'Modifier le type : Échographie').waitFor();
  expect(await button(page, 'Envoyer').isDisabled()).toBe(true);

  await press(page, 'Choisir le type de document');
  await page.getByRole('textbox', { name: 'Filter les types' }).fill('LIAISON');
  await press(page, 'Lettre de liaison');

  // The region stores this file but its answer is lost: the file must not be sent with the letter. The trial tap first
  // waits until the types are stored, because the fault would hit those requests.
  await button(page, 'Envoyer').tap({ trial: true });
  await world.disturb({ path: 'fichiers-travail', cut: true, late: true, times: 1 });
  await attach(page, 'perdu.pdf');
  await page.getByText("Impossible d'ajouter le fichier perdu").waitFor();
  await press(page, 'Supprimer perdu, transmission non confirmée');

  // The region accepts the first try, but its answer is lost.
  await world.disturb({ path: 'create/courrier', cut: true, late: true, times: 1 });
  await press(page, 'Envoyer');
  await page.getByText(/peut-être déjà envoyé/).waitFor();
  await button(page, 'Modifier la date : 15/03/2024').waitFor();
  await press(page, 'Envoyer');
  await page.getByText('Votre document a bien été envoyé').waitFor();
  await expectInbox(page);

  const sent = await world.readRegionPage();
  expect(
    sent.match(/echo-hanche \(Échographie, 2024-03-15\), sortie \(Lettre de liaison, [\d-]+\)<td>.*?logiciel métier/g),
  ).toHaveLength(1);

  await openRecord(page, findPatient('complet'));
  await openTab(page, /Documents/);
  await page.getByRole('button', { name: /^echo-hanche/ }).waitFor();
});

test('a letter reaches a colleague, and the portal once its patient has an account there', async () => {
  const page = await pairWithPassword(world, 2, COMPTES.VORNE.medecin);
  const portal = (checked: boolean) => page.getByRole('checkbox', { name: 'Partager sur Orlisse', checked });
  await press(page, 'Nouveau');
  await press(page, 'Envoyer un document');
  expect(await portal(false).isDisabled()).toBe(true);
  await choosePatient(page, 'VORNE', PATIENTS.avecPortail);
  await portal(false).tap();
  await portal(true).waitFor();

  await press(page, 'Retirer le patient');
  await choosePatient(page, 'VORNE', PATIENTS.sansPortail);
  await portal(false).tap();
  const opened = page.context().waitForEvent('page');
  await press(page, 'Oui');
  const registration = await opened;
  await registration.getByRole('button', { name: 'Créer le compte' }).click();
  await registration.getByText('a un compte sur le portail').waitFor();
  await registration.close();
  await portal(false).tap();
  await portal(true).waitFor();

  await page.getByRole('button', { name: /^À : / }).tap();
  await page.getByRole('textbox', { name: /^Nom, / }).fill('sanzarob');
  await tapOnceRead(page.getByRole('group', { name: 'Propositions' }).getByRole('button', { name: 'Lucien SANZAROB' }));
  await page.getByText(/il ne dispose pas d'une adresse MSSanté/).waitFor();
  await page.getByRole('textbox', { name: /^Nom, / }).fill('MOUFY');
  await page.keyboard.press('Enter');
  await page.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
  await page.getByRole('checkbox', { name: /^Sélectionner .*Apolline MOUFY/ }).tap();
  await press(page, 'VALIDER');
  await attach(page, 'genou.pdf');
  await press(page, 'Choisir le type de document');
  await page.getByRole('textbox', { name: 'Filter les types' }).fill('radio');
  await press(page, 'Radiographie');
  const colleague = await pairWithPassword(world, 3, COMPTES.VORNE.sms);
  await press(page, 'Envoyer');
  await colleague.getByText('genou.pdf').waitFor();
  expect(await world.readRegionPage()).toMatch(/genou \(Radiographie, [\d-]+\)<td>[^<]*portail du patient/);
});
