import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { knownIdentities } from '../demo/region/seed/identities';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { createSeed } from '../demo/region/seed/seed';
import { createForm, findPatient, openPatientList, openRecord, patientLine, searchPatient } from './support/patients';
import { expectInbox, openDrawer, openTab, pairWithPin, PIN, press, typePin } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('complet');

let world: World;
let page: Page;

const input = (name: string) => page.getByRole('textbox', { name, exact: true }).filter({ visible: true });
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const radio = (name: string) => page.getByRole('radio', { name, exact: true });
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();
const setNetwork = (isConnected: boolean) => world.tellPhone(1, 'network', { isConnected });
const banner = (count: number) => button(new RegExp(`^Vous avez ${count} questionnaire`));

async function pressAll(...names: string[]): Promise<void> {
  for (const name of names) await press(page, name);
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  page = await pairWithPin(world, 1, infirmiere);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a nurse creates a form, moves it on, shares it with the doctor and closes it', async () => {
  await openRecord(page, patient);
  await openTab(page, /Questionnaires/);
  await createForm(page, 'Suivi général', 'Plan d’aide');
  await press(page, 'Étape suivante');
  await see('Le questionnaire est invalide');
  await input('Besoin exprimé, obligatoire').fill('Un lit, TA < 10');
  await world.disturb({ path: 'UpdatePatientStep', times: 1, status: 500 });
  await pressAll('Étape suivante', 'Confirmer');
  await see('Une erreur est survenue');
  expect(await input('Besoin exprimé, obligatoire').inputValue()).toBe('Un lit, TA < 10');
  await pressAll('Étape suivante', 'Confirmer');
  await input('Action décidée, obligatoire').fill('Commander le lit');

  await press(page, 'Mode de partage');
  await radio('Partagé').tap();
  expect(await radio('Privé').count()).toBe(0);
  expect(await button('Sauvegarder').isDisabled()).toBe(true);
  await press(page, 'Liste des PS *');
  await page.getByText(medecin.nom).filter({ visible: true }).last().tap();
  const circle = page.waitForResponse(/HabilitationsForPatient/);
  await button('Actualiser').filter({ visible: true }).last().tap();
  await circle;
  await button('Valider').last().tap();
  await press(page, 'Sauvegarder');
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  expect(await input('Action décidée, obligatoire').inputValue()).toBe('Commander le lit');

  // The form is read before it is saved. It moves to its next step even if it can't be loaded again afterwards.
  await world.disturb({ path: 'GetPatientStepWorkflow', times: 1, delay: 1 });
  await world.disturb({ path: 'GetPatientStepWorkflow', times: 1, status: 500 });
  await pressAll('Étape suivante', 'Confirmer');
  await input('Suite à donner').fill('Rien');
  await world.disturb({ path: 'UpdatePatientStep', times: 1, status: 503 });
  const refused = page.waitForResponse((response) => response.status() === 503);
  await pressAll('Clôturer', 'Confirmer');
  await refused;
  expect(await page.getByText('Questionnaire cloturé').count()).toBe(0);
  expect(await input('Suite à donner').inputValue()).toBe('Rien');
  await pressAll('Clôturer', 'Confirmer');
  await see('Questionnaire cloturé');
  await button(/^Plan d’aide, .* dossier cloturé/).tap();
  await see(/^partagé$/);

  const nurse = page;
  page = await pairWithPin(world, 2, medecin);
  await openRecord(page, patient);
  await openTab(page, /Questionnaires/);
  await press(page, 'Consulter Plan d’aide');
  await see('Le formulaire est en lecture seule');
  expect(await input('Suite à donner').inputValue()).toBe('Rien');
  expect(await button(/Enregistrer|Mode de partage/).count()).toBe(0);
  await page.close();
  page = nurse;
});

test('she filters by theme, deletes a form, and saves a row of a grid with its computed answer', async () => {
  const filter = page.getByRole('combobox', { name: 'Thème médical' });
  await filter.selectOption({ label: 'Diabète (2)' });
  await button(/^Séance d’éducation, .* planifié/).tap();
  await pressAll('Supprimer');
  await see('Voulez-vous vraiment supprimer le questionnaire Séance d’éducation ?');
  await button('Supprimer').last().tap();
  await see('Diabète (1)');

  await filter.selectOption({ label: 'Nutrition (2)' });
  const openRow = async () => {
    await button('Remplir Pesée').first().tap();
    await button(/^Pesée, \S+ \d+ \S+ \d{4}$/)
      .last()
      .tap();
  };
  await openRow();
  await input('Poids').fill('70');
  await input('Taille').fill('175');
  await pressAll('Sauver', 'Confirmer');
  await openRow();
  expect([await input('Poids').inputValue(), await input('IMC').inputValue()]).toEqual(['70', '22.9']);
  await goBack();

  await createForm(page, 'Plaies', 'Avis confidentiel');
  await button('Liste des PS *').waitFor();
  await press(page, 'Fermer');
  await goBack();
  await createForm(page, 'Plaies', 'Orientation');
  await see('Veuillez sélectionner une structure');
  await page.getByRole('combobox', { name: 'Structure' }).selectOption({ index: 1 });
  await press(page, 'Valider');
  await input('Motif de l’orientation').waitFor();
  await goBack();
  await goBack();
});

test('she saves two patients, fills in a form after a start without network, and exports it once', async () => {
  const other = findPatient('decede');
  await openDrawer(page, 'Sauvegarder mes patients');
  await page.keyboard.press('Escape');
  for (const { nomUsuel, prenom } of [other, patient]) {
    await searchPatient(page, nomUsuel);
    await page.getByRole('checkbox', { name: nomUsuel }).filter({ hasText: prenom }).first().tap();
  }
  await world.disturb({ path: 'GetUserStepTypeRightsOnPatient', times: 1, cut: true });
  await press(page, 'Sauvegarder la sélection');
  await see('n’ont pas pu être sauvegardés');
  await press(page, 'Sauvegarder la sélection');
  await see('Les dossiers patient ont été sauvegardés sur votre appareil');

  await setNetwork(false);
  await page.reload();
  await typePin(page, 'Veuillez entrer votre code secret', PIN);
  await expectInbox(page);
  await openPatientList(page);
  await patientLine(page, other.nomUsuel).waitFor();
  await press(page, 'Rechercher');
  await input('Nom de famille').fill(`${patient.nomUsuel}x`);
  await see("Aucun patient n'a été trouvé");
  await input('Nom de famille').fill(patient.nomUsuel);
  await patientLine(page, patient.nomUsuel).tap();
  await openTab(page, /Questionnaires/);
  await see('Aucun questionnaire à afficher');
  await createForm(page, 'Diabète', 'Bilan de risque');
  await input('Poids').fill('81');
  await input('Taille').fill('180');
  await radio('Oui').first().tap();
  await radio('Oui').nth(1).tap();
  await pressAll('Enregistrer', 'Confirmer', 'Remplir Bilan de risque');
  expect([await input('IMC').inputValue(), await input('Strate').inputValue()]).toEqual(['25.0', '5']);
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/fGen_|Bilan de risque/);
  await goBack();
  await goBack();

  await setNetwork(true);
  await world.disturb({ path: 'UpdatePatientStep', times: 1, cut: true });
  await banner(1).tap();
  await see('1 questionnaire n’a pas pu être envoyé');
  await banner(1).tap();
  await see('Les formulaires ont été créés avec succès');
  await banner(1).waitFor({ state: 'hidden' });
  await openRecord(page, patient);
  await openTab(page, /Questionnaires/);
  await press(page, 'Remplir Bilan de risque');
  expect(await input('Poids').inputValue()).toBe('81');

  // The network is lost while a form of the platform is open.
  await input('Poids').fill('');
  await input('Taille').fill('181');
  await setNetwork(false);
  await page.getByText('En attente de réseau').first().waitFor({ state: 'attached' });
  await pressAll('Enregistrer', 'Confirmer');
  await see('Tous les questionnaires');
  await setNetwork(true);
  await button(/(^|, )Orientation, /).waitFor();
  await press(page, 'Remplir Bilan de risque');
  await see('Des réponses saisies hors-connexion');
  expect([await input('Poids').inputValue(), await input('Taille').inputValue()]).toEqual(['', '181']);
  await pressAll('Enregistrer', 'Confirmer');
  await see('Tous les questionnaires');
  expect(await page.evaluate(() => Object.keys(localStorage).join())).not.toContain('savedForm');
});

test('on a Wi-Fi without internet only the right PIN opens the saved patients, and the app goes live by itself', async () => {
  await world.disturb({ path: '/', delay: 600_000 });
  await page.reload();
  await typePin(page, 'Veuillez entrer votre code secret', '0000');
  await typePin(page, 'Code pin erroné', PIN);
  await expectInbox(page);
  await see('En attente de réseau');
  await openPatientList(page);
  await patientLine(page, patient.nomUsuel).tap();
  await openTab(page, /Questionnaires/);
  await see('Aucun questionnaire à afficher');

  await world.calm();
  await button('Remplir Bilan de risque').waitFor();
  expect(await page.getByText('En attente de réseau').filter({ visible: true }).count()).toBe(0);
  await goBack();
  await openTab(page, 'Discussions');
  await see(SUJETS.pansement);
  await openRecord(page, patient);
  await openTab(page, /Questionnaires/);
});

test('a waiting form that the doctor has closed meanwhile can be read, then dropped', async () => {
  await press(page, 'Remplir Bilan de risque');
  await input('Poids').fill('79');
  await setNetwork(false);
  await page.getByText('En attente de réseau').first().waitFor({ state: 'attached' });
  await pressAll('Enregistrer', 'Confirmer');
  await see('Tous les questionnaires');
  await goBack();

  const nurse = page;
  page = await pairWithPin(world, 4, medecin);
  await openRecord(page, patient);
  await openTab(page, /Questionnaires/);
  await pressAll('Remplir Bilan de risque', 'Clôturer', 'Confirmer');
  await see('Questionnaire cloturé');
  await page.close();
  page = nurse;

  await setNetwork(true);
  await banner(1).tap();
  await see('Ce questionnaire n’est plus modifiable.');
  await button(/^Ouvrir Bilan de risque/).tap();
  await see('Elles n’ont pas été ajoutées au dossier');
  expect(await input('Poids').inputValue()).toBe('79');
  await goBack();
  await button(/^Supprimer Bilan de risque/).tap();
  await press(page, 'Supprimer');
  await see('Les réponses ont été supprimées de votre appareil');
  expect(await page.evaluate(() => Object.keys(localStorage).join())).not.toContain('savedForm');
});

test('in DANTEL a stored "ENFANT 2" lets the e-mail be corrected; a "Formulaire" becomes private', async () => {
  page = await pairWithPin(world, 3, COMPTES.DANTEL.infirmiere, 'DANTEL');
  const newborn = knownIdentities(createSeed(), 'DANTEL').nouveauNe;
  if (!newborn) throw new Error('The region has no newborn.');
  await openRecord(page, newborn);
  await press(page, 'Modifier le dossier');
  expect(await input('1er prénom de naissance *').inputValue()).toBe('ENFANT 2');
  await press(page, 'Coordonnées');
  await input('Email').fill('parents@courriel.example');
  await press(page, 'Valider');
  await button('parents@courriel.example').waitFor();
  await goBack();
  await openRecord(page, findPatient('complet', 'DANTEL'));
  await openTab(page, /Formulaires/);
  await createForm(page, 'Diabète', 'Séance d’éducation', 'Formulaire');
  await press(page, 'Mode de partage');
  await radio('Privé').tap();
  await press(page, 'Sauvegarder');
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await goBack();
  await button(/^Séance d’éducation, .* en cours/).tap();
  await see(/^privé$/);
});
