import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { findPatient, openPatientList, openRecord, patientLine, searchPatient } from './support/patients';
import { pairWithPin, PIN, press, typePin } from './support/people';
import { openWorld, type World } from './support/world';

let world: World;

beforeAll(async () => {
  world = await openWorld();
});
afterAll(() => world?.close());
afterEach(() => world.calm());

const lines = (page: Page) => page.getByRole('button', { name: /\d\d\/\d\d\/\d{4} - / });

async function scrollUntil(page: Page, isThere: () => Promise<boolean> | boolean) {
  await page.mouse.move(200, 400);
  for (let turn = 0; turn < 100 && !(await isThere()); turn += 1) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(100);
  }
  expect(await isThere()).toBe(true);
}

test('a doctor scrolls his patients, finds one by name and opens the record', async () => {
  const [complet, decede] = [findPatient('complet'), findPatient('decede')];
  await world.disturb({ path: 'SearchPatients', status: 500, times: 1 });
  const page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  await openPatientList(page);

  // A failed search must not look like one that found nobody: the user would create the patient a second time.
  await page.getByText('La recherche des patients n’a pas pu aboutir.').waitFor();
  await press(page, 'Réessayer');
  await patientLine(page, complet.nomUsuel).first().waitFor();

  const pages: (string | null)[] = [];
  page.on('request', (request) => {
    if (request.url().includes('SearchPatientsMobile')) pages.push(new URL(request.url()).searchParams.get('page'));
  });
  await world.disturb({ path: 'SearchPatientsMobile', status: 500, times: 1 });
  await scrollUntil(page, () => page.getByText('La suite n’a pas pu être chargée.').isVisible());
  await press(page, 'Réessayer');
  await scrollUntil(page, () => pages.length >= 3);
  expect(pages.slice(0, 3)).toEqual(['2', '2', '3']);

  await searchPatient(page, 'Zzz');
  await page.getByText("Aucun patient n'a été trouvé").waitFor();
  await searchPatient(page, decede.nomUsuel);
  await page.getByText(/^Décédé le /).waitFor();

  await openRecord(page, complet);
  await page.getByRole('link', { name: 'Retour', exact: true }).tap();
  await world.tellPhone(1, 'network', { isConnected: false });
  await page.getByText("Aucun patient n'a été trouvé").waitFor();
  await world.tellPhone(1, 'network', { isConnected: true });
  await lines(page).nth(5).waitFor();
  expect(await page.getByRole('textbox', { name: 'Nom de famille' }).inputValue()).toBe('');
});

test('a doctor searches with filters, and saves one as his default', async () => {
  const decede = findPatient('decede', 'MIRVO');
  const page = await pairWithPin(world, 2, COMPTES.MIRVO.medecin, 'MIRVO');
  const chooseFilter = (label: string) => page.getByLabel('Filtres enregistrés').selectOption({ label });
  const lastName = page.getByRole('textbox', { name: 'Nom de famille' });
  await openPatientList(page);
  await lines(page).nth(5).waitFor();

  await press(page, 'Rechercher');
  await press(page, 'Gérer les filtres');
  await chooseFilter('Ancien filtre');
  await press(page, 'Supprimer le filtre');
  await world.disturb({ path: 'DeleteUserSearchFilter', status: 500, times: 1 });
  await press(page, 'Confirmer');
  await page.getByText('Une erreur est survenue').waitFor();

  await lastName.fill(decede.nomUsuel);
  const [year, month, day] = decede.dateNaissance.slice(0, 10).split('-');
  await page.getByRole('textbox', { name: 'Date de naissance' }).fill(`${day}/${month}/${year}`);
  await press(page, 'Plus de critères');
  await press(page, 'Nouveau filtre');
  await page.getByLabel('Nom du nouveau filtre').fill('Mon patient');
  await press(page, 'Enregistrer le filtre');
  await press(page, 'Confirmer');
  await page.getByText('Sauvegarde effectuée').waitFor();
  await chooseFilter('Mon patient');
  await press(page, 'Utiliser par défaut');
  await press(page, 'Confirmer');
  await page.getByText('Mise à jour effectuée').waitFor();

  await page.reload();
  await typePin(page, 'code secret', PIN);
  await openPatientList(page);
  await patientLine(page, decede.nomUsuel).waitFor();
  expect(await lines(page).count()).toBe(1);

  await press(page, 'Rechercher');
  expect(await lastName.inputValue()).toBe(decede.nomUsuel);
  await press(page, 'Plus de critères');
  await page.getByRole('switch', { name: 'Patiens décédés ?' }).tap();
  await press(page, 'Réinitialiser les filtres');
  await lines(page).nth(5).waitFor();
});
