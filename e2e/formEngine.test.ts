import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { APPUIS_AVEC_FORMULAIRE, SUJETS } from '../demo/region/seed/knownConversations';
import { expectInbox, pairWithPin, press } from './support/people';
import { tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

let world: World;
let page: Page;

const input = (name: string) => page.getByRole('textbox', { name, exact: true });
const select = (name: string) => page.getByRole('combobox', { name, exact: true });
const box = (name: string) => page.getByRole('checkbox', { name, exact: true });
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const pressFirst = (name: RegExp) => page.getByRole('dialog').getByRole('button', { name }).first().tap();
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();

async function pressAll(...names: string[]): Promise<void> {
  for (const name of names) await press(page, name);
}

async function openForm(sujet: string): Promise<void> {
  await page
    .getByText(SUJETS.appui)
    .first()
    .evaluate((row) => row.scrollIntoView());
  await page.getByText(sujet).first().click();
  await press(page, 'Accéder au questionnaire');
}

async function leave({ isEdited = false } = {}): Promise<void> {
  await goBack();
  if (isEdited) await press(page, 'Quitter');
  await page.getByRole('button', { name: 'Accéder au questionnaire' }).waitFor();
  await goBack();
  await expectInbox(page);
}

async function saveAndReopen(): Promise<void> {
  await pressAll('Enregistrer', 'Confirmer');
  await see('Mise à jour effectuée');
  await press(page, 'Accéder au questionnaire');
}

async function pickColleague(nom: string): Promise<void> {
  await press(page, 'Référent : Rechercher un professionnel');
  await select('Choisir une profession').selectOption({ label: 'Infirmier' });
  await input('Saisir un nom').fill(nom);
  await press(page, 'Rechercher');
  await pressFirst(new RegExp(nom, 'i'));
}

beforeAll(async () => {
  world = await openWorld({ conversations: 20 });
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor fills in every kind of field, saves, and finds his answers again', async () => {
  const { infirmiere } = COMPTES.KESTRAL;
  await openForm(SUJETS.appui);
  await input('Motif de la demande, obligatoire').fill("Perte d'appétit, TA < 10");
  await input('Pathologie principale').fill('denu');
  await tapOnceRead(page.getByRole('button', { name: 'Dénutrition' }));
  await box('Vit seul').press('Space');
  await input('Personne à prévenir').fill('Sa fille');
  await select('Logement').selectOption({ label: 'Autre' });
  await input('Logement : Précisions').fill('Péniche');
  await box('Portage de repas').tap();
  await input('Portages par semaine').fill('15');
  await see('La valeur doit être comprise entre 1 et 14');
  await press(page, 'Régimes : Sélectionner des valeurs');
  for (const name of ['Mixé', 'Sans sel']) await box(name).press('Space');
  await press(page, 'Fermer');
  await page.getByRole('radio', { name: 'La moitié' }).tap();
  await page.getByRole('slider', { name: 'Appétit' }).press('ArrowRight');
  await press(page, 'Heure du dîner : Choisissez une date');
  await input('Heure (HH:MM)').fill('19:30');
  await input('Calories à midi').fill('600');
  await input('Calories le soir').fill('450');
  await input('Poids').fill('61,5');
  await pressAll('Début des difficultés : Choisissez une date', '2024', 'Février');
  await pressAll('29', 'Visite prévue : Choisissez une date', '2025', 'Mars', '05');
  await input('Heure (HH:MM)').fill('10:00');

  await press(page, 'Poids : historique');
  await pressFirst(/ : \d+,4$/);
  await see(/Valeur : \d+,4/);
  await press(page, 'Fermer');

  await pickColleague(infirmiere.nom);
  await pressAll('Référent : Envoyer un mail');
  await page.getByRole('textbox', { name: /Email à notifier/ }).fill('zelie@cabinet.example');
  await press(page, 'Envoyer');
  await see('1 mail(s) envoyé(s)');
  expect((await world.readSent(infirmiere.login))[0]).toMatchObject({ adresse: 'zelie@cabinet.example' });
  await press(page, 'À informer : Rechercher un professionnel');
  await page.getByRole('checkbox', { name: /Médecin traitant/ }).tap();
  await pressAll('Fermer', 'Structure sollicitée : Rechercher une structure');
  await input('Nom de la structure').fill('e');
  await press(page, 'Rechercher');
  await pressFirst(/, \d{5} /);
  await press(page, 'Calmidol 500 mg');
  await see('05/03/2024');

  // Neither a lost network nor a failed save costs an answer.
  await world.tellPhone(1, 'network', { isConnected: false });
  await see("Ce champ n'est pas remplissable hors-connexion");
  await world.tellPhone(1, 'network', { isConnected: true });
  await see('Calmidol 500 mg');
  await world.disturb({ path: 'UpdatePatientStep', times: 1, status: 500 });
  await pressAll('Enregistrer', 'Confirmer');
  await see('Une erreur est survenue');
  await saveAndReopen();

  const answers = {
    'Motif de la demande, obligatoire': "Perte d'appétit, TA < 10",
    'Pathologie principale': 'Dénutrition',
    'Personne à prévenir': 'Sa fille',
    'Logement : Précisions': 'Péniche',
    'Total du jour': '1050',
    'Délai en mois': '12 mois',
    'Eau par jour (l)': '1.85',
    Poids: '61,5',
  };
  for (const [name, value] of Object.entries(answers))
    expect([name, await input(name).inputValue()]).toEqual([name, value]);
  expect(await page.getByRole('radio', { name: 'La moitié' }).isChecked()).toBe(true);
  for (const text of ['Valeur sélectionnée : 1', '19:30', '29/02/2024', '05/03/2025 10:00']) await see(text);
  expect(await page.getByRole('button', { name: /^Retirer / }).count()).toBe(5);
  await leave();
});

test('a form in steps shows the current one, a long one adds up, and a broken one can not be saved', async () => {
  await openForm(APPUIS_AVEC_FORMULAIRE.etapes);
  await input('Besoin exprimé, obligatoire').fill('Un lit médicalisé');
  await select('Étape').selectOption({ label: '2. Plan' });
  await see("Vous n'avez pas accès à cette partie.");
  await select('Étape').selectOption({ label: '1. Évaluation' });
  expect(await input('Besoin exprimé, obligatoire').inputValue()).toBe('Un lit médicalisé');
  await leave({ isEdited: true });

  await openForm(APPUIS_AVEC_FORMULAIRE.long);
  await press(page, 'Lot 10');
  await input('Article 10.19').fill('7');
  expect(await input('Total du lot 10').inputValue()).toBe('7');
  await leave({ isEdited: true });

  await openForm(APPUIS_AVEC_FORMULAIRE.casse);
  await see('Une erreur est survenue durant le chargement du questionnaire.');
  expect(await page.getByRole('button', { name: 'Enregistrer' }).count()).toBe(0);
});

test('ZOLVA offers its own structures and a colleague’s establishments', async () => {
  page = await pairWithPin(world, 2, COMPTES.ZOLVA.medecin, 'ZOLVA');
  await openForm(SUJETS.appui);
  await pickColleague(COMPTES.ZOLVA.infirmiere.nom);
  await select('Référent : établissement').selectOption({ index: 1 });
  await select('Référent : unité').selectOption({ index: 1 });
  await pressAll('Structure sollicitée : Rechercher une structure', 'Recherche Locale');
  await input('Nom de la structure').fill('e');
  await press(page, 'Rechercher');
  await pressFirst(/, \d{5} /);
  // Without the list of places, the chosen one is still shown.
  await world.disturb({ path: 'GetProfessionnelHabilitationByUserId', status: 500 });
  await saveAndReopen();
  expect(await select('Référent : unité').evaluate((list: HTMLSelectElement) => list.selectedIndex)).toBe(1);
  await page.getByRole('button', { name: /^Retirer .*, \d{5}, / }).waitFor();
});
