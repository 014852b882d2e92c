import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { findPatient, openRecord } from './support/patients';
import { pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('complet');

let world: World;
let doctor: Page;
let nurse: Page;

/** Saves the open editor, and gives what the app sends to a path. */
async function save(page: Page, path: string): Promise<unknown> {
  const request = page.waitForRequest((one) => one.url().includes(path) && one.method() !== 'GET');
  await press(page, 'Valider');
  return (await request).postDataJSON();
}

beforeAll(async () => {
  world = await openWorld();
  [doctor, nurse] = [await pairWithPin(world, 1, medecin), await pairWithPin(world, 2, infirmiere)];
  for (const page of [doctor, nurse]) await openRecord(page, patient);
});
afterAll(() => world.close());

test('a refusal that the nurse records stays when the doctor saves an entry of the care circle that he opened before', async () => {
  for (const page of [doctor, nurse]) {
    await press(page, 'Modifier le Cercle de soins');
    const entry = await page.getByRole('button', { name: ', habilité, bris de glace' }).getAttribute('aria-label');
    await press(page, `Modifier ${entry?.split(',')[0]}`);
    await page.getByRole('switch', { name: 'Refus du patient' }).waitFor();
  }
  await nurse.getByRole('switch', { name: 'Refus du patient' }).tap();
  expect(await save(nurse, '/Habilitation/')).toMatchObject({ isRejected: true, isHabilite: false });

  await doctor.getByRole('textbox', { name: 'Description' }).fill('Vient le mardi');
  expect(await save(doctor, '/Habilitation/')).toMatchObject({
    description: 'Vient le mardi',
    isRejected: true,
    isHabilite: false,
  });
});
