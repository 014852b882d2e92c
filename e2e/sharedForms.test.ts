import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { createForm, findPatient, openRecord } from './support/patients';
import { openTab, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;

let world: World;
let nurse: Page;
let doctor: Page;
/** The phone of the one whose turn it is. */
let page: Page;

const input = (name: string) => page.getByRole('textbox', { name, exact: true }).filter({ visible: true });
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();
const setNetwork = (isConnected: boolean) => world.tellPhone(1, 'network', { isConnected });

async function pressAll(...names: string[]): Promise<void> {
  for (const name of names) await press(page, name);
}

async function openForms(): Promise<void> {
  await openRecord(page, findPatient('complet'));
  await openTab(page, /Questionnaires/);
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  nurse = await pairWithPin(world, 1, infirmiere);
  doctor = await pairWithPin(world, 2, medecin);
  page = nurse;
});
afterAll(() => world.close());

/** Answers every question that is shown. */
async function fillIn(): Promise<void> {
  for (const choice of ['radio', 'checkbox'] as const) {
    const first = page.getByRole(choice).filter({ visible: true }).first();
    if (await first.isVisible()) await first.tap();
  }
  for (const question of await page.getByRole('textbox').filter({ visible: true }).all()) {
    const mode = await question.getAttribute('inputmode');
    if (await question.isEditable()) await question.fill(mode === 'numeric' || mode === 'decimal' ? '64' : 'TA < 10');
  }
}

/** What a form shows, by the names of its questions. */
const readAnswers = () =>
  page.evaluate(() =>
    Array.from(document.querySelectorAll('input, textarea, [role=radio], [role=checkbox]'))
      .filter((element) => element.checkVisibility())
      .map((element) => [
        // A mistake follows the name until the form is opened again.
        element.getAttribute('aria-label')?.split(',')[0],
        (element as HTMLInputElement).value ?? element.getAttribute('aria-checked'),
      ]),
  );

/** Lets both open a form, then fill in one field each, and save one after the other. */
async function fillInTurn(
  open: () => Promise<void>,
  save: () => Promise<void>,
  answers: Record<'nurse' | 'doctor', [string, string]>,
) {
  const turns = [
    { person: nurse, answer: answers.nurse },
    { person: doctor, answer: answers.doctor },
  ];
  for (const { person, answer } of turns) {
    page = person;
    await open();
    await input(answer[0]).fill(answer[1]);
  }
  for (const { person } of turns) {
    page = person;
    await save();
    await see('Tous les questionnaires');
  }
  page = nurse;
}

async function expectBoth(open: () => Promise<void>, answers: Record<string, string>) {
  for (const person of [nurse, doctor]) {
    page = person;
    await open();
    for (const [name, value] of Object.entries(answers))
      expect([name, await input(name).inputValue()]).toEqual([name, value]);
    await goBack();
  }
  page = nurse;
}

test('each kind of form shows the same answers to both once saved, closed and sent', async () => {
  const kinds: [isOnline: boolean, theme: string, type: string, part?: string][] = [
    [true, 'Suivi général', 'Demande d’appui'],
    [true, 'Suivi général', 'Inventaire du matériel', 'Lot 1'],
    [true, 'Diabète', 'Séance d’éducation'],
    [true, 'Diabète', 'Bilan de risque'],
    [false, 'Suivi général', 'Demande d’appui'],
    [false, 'Diabète', 'Bilan de risque'],
  ];
  const read = async (part?: string) => {
    if (part) await press(page, part);
    await page.getByRole('textbox').filter({ visible: true }).first().waitFor();
    return readAnswers();
  };
  await openForms();
  const filled = [];
  for (const [isOnline, theme, type, part] of kinds) {
    await setNetwork(isOnline);
    await createForm(page, theme, type);
    await page.getByText(`Questionnaire : ${type}`).waitFor({ state: 'hidden' });
    await read(part);
    await fillIn();
    const answers = await readAnswers();
    await pressAll('Enregistrer', 'Confirmer');
    await button(`Remplir ${type}`).first().tap();
    expect(await read(part)).toEqual(answers);
    await pressAll('Clôturer', 'Confirmer');
    await see('Tous les questionnaires');
    filled.unshift({ type, part, answers });
  }
  await setNetwork(true);
  await goBack();
  await button(/^Vous avez 2 questionnaire/).tap();
  await see('Les formulaires ont été créés avec succès');
  for (const person of [nurse, doctor]) {
    page = person;
    await openForms();
    const seen: string[] = [];
    for (const { type, part, answers } of filled) {
      await button(`Consulter ${type}`)
        .nth(seen.filter((one) => one === type).length)
        .tap();
      expect([type, await read(part)]).toEqual([type, answers]);
      await goBack();
      seen.push(type);
    }
    await goBack();
  }
  page = nurse;
});

test('in one form, everything that both have answered in turn stands, also after a save without network', async () => {
  const open = () => press(page, 'Remplir Bilan de risque');
  const save = () => pressAll('Enregistrer', 'Confirmer');
  await openForms();
  await createForm(page, 'Diabète', 'Bilan de risque');
  await input('Poids').waitFor();
  await goBack();
  page = doctor;
  await openForms();

  await fillInTurn(open, save, { nurse: ['Poids', '81'], doctor: ['Taille', '180'] });
  await fillInTurn(open, save, { nurse: ['Cigarettes par jour', '10'], doctor: ['Poids cible', '75'] });

  await open();
  await input('Poids').fill('82');
  await setNetwork(false);
  await page.getByText('En attente de réseau').first().waitFor({ state: 'attached' });
  await save();
  await see('Tous les questionnaires');
  page = doctor;
  await open();
  await input('Âge au début').fill('20');
  await save();
  await see('Tous les questionnaires');
  page = nurse;
  await setNetwork(true);
  await button('Remplir Antécédents cardiaques').waitFor();
  await open();
  await see('Des réponses saisies hors-connexion');
  await save();
  await see('Tous les questionnaires');

  for (const [person, weight] of [
    [nurse, '83'],
    [doctor, '84'],
  ] as const) {
    page = person;
    await open();
    await input('Poids').fill(weight);
  }
  page = nurse;
  await save();
  page = doctor;
  await save();
  await see('Un collègue a répondu autrement à « Poids ».');
  await save();
  await see('Tous les questionnaires');

  await expectBoth(open, {
    Poids: '84',
    Taille: '180',
    'Poids cible': '75',
    IMC: '25.9',
    'Cigarettes par jour': '10',
    'Âge au début': '20',
  });
});

test('in one row of a grid too', async () => {
  const open = async () => {
    await button('Remplir Pesée').first().tap();
    await button(/^Pesée, \S+ \d+ \S+ \d{4}$/)
      .last()
      .tap();
  };
  const save = () => pressAll('Sauver', 'Confirmer');
  await fillInTurn(open, save, { nurse: ['Poids', '66'], doctor: ['Taille', '170'] });
  await fillInTurn(open, save, { nurse: ['Poids cible', '65'], doctor: ['Poids', '67'] });
  await fillInTurn(open, save, { nurse: ['Poids', '68'], doctor: ['Poids cible', '64'] });
  await expectBoth(open, { Poids: '68', Taille: '170', 'Poids cible': '64', IMC: '23.5' });
});
