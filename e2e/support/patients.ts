import type { Page } from 'playwright-core';

import type { EditionCode } from '@/core/config/types';
import { type DossierConnu, knownPatient } from '../../demo/region/seed/patients';
import { createSeed } from '../../demo/region/seed/seed';
import { openTab, press } from './people';

/** One of the patients that the region's page names. */
export function findPatient(name: DossierConnu, edition: EditionCode = 'KESTRAL') {
  const patient = knownPatient(createSeed(), edition, name);
  if (!patient) throw new Error(`The region has no file "${name}".`);
  return patient;
}

/** The lines of the patient list that contain this text. */
export const patientLine = (page: Page, name: string) => page.getByRole('button', { name });

/** Opens the patient list from the first screen of any main tab, which shows the tab bar. */
export async function openPatientList(page: Page): Promise<void> {
  await openTab(page, /Dossiers/);
  await page.getByRole('heading', { name: 'Mes patients' }).waitFor();
}

/** Searches for a last name, in the search bar or in the filter dialog, whichever the edition has. */
export async function searchPatient(page: Page, lastName: string): Promise<void> {
  const field = page.getByRole('textbox', { name: 'Nom de famille' });
  await page.getByRole('heading', { name: 'Mes patients' }).or(field).first().waitFor();
  if (!(await field.isVisible())) await press(page, 'Rechercher');
  if ((await field.inputValue()) === lastName && !(await page.getByRole('dialog').isVisible())) return;
  const answer = page.waitForResponse((response) => new URL(response.url()).searchParams.get('lastName') === lastName);
  await field.fill(lastName);
  if (await page.getByRole('dialog').isVisible()) await press(page, 'Lancer la recherche');
  await answer;
}

/** Opens a patient's record from the first screen of any main tab. */
export async function openRecord(page: Page, { nomUsuel, prenom }: { nomUsuel: string; prenom: string }) {
  await openPatientList(page);
  await searchPatient(page, nomUsuel);
  await patientLine(page, nomUsuel).filter({ hasText: prenom }).first().tap();
  await page.getByRole('heading', { name: `${nomUsuel} ${prenom}` }).waitFor();
}

/** Creates a form of a theme from the list of a record's forms. */
export async function createForm(page: Page, theme: string, type: string, word = 'Questionnaire'): Promise<void> {
  for (const name of ['Nouveau', `Ajouter un ${word.toLowerCase()}`, theme]) await press(page, name);
  await page.getByRole('heading', { name: theme }).waitFor();
  await page.getByText(type).filter({ visible: true }).last().tap();
  await page.getByRole('button', { name: 'Valider', exact: true }).last().tap();
  await page.getByText(`${word} : ${type}`).filter({ visible: true }).first().waitFor();
  await press(page, 'Valider');
}
