import type { Page } from 'playwright-core';

import { GROUPES } from '../demo/region/groupes';
import { COMPTES, PASSWORD } from '../demo/region/seed/accounts';
import { NOM_FREQUENT, VILLE_DESERTE } from '../demo/region/seed/confreres';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { createSeed } from '../demo/region/seed/seed';
import { openTab, pairWithPassword, pairWithPin, press, type } from './support/people';
import { hold, swipe, tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

let world: World;
let page: Page;

const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const tick = (name: string, checked?: boolean) => page.getByRole('checkbox', { name: `Sélectionner ${name}`, checked });
const chip = (name: string) => page.getByRole('group', { name: 'Destinataires choisis' }).getByText(name);
const suggestion = (name: string) => page.getByRole('group', { name: 'Propositions' }).getByRole('button', { name });
const composer = () => page.getByRole('textbox', { name: 'Rédiger un message...' });

async function openPicker(): Promise<void> {
  await press(page, 'Ajouter des destinataires');
  await page.getByRole('tab', { name: 'Acteurs', selected: true }).waitFor();
}

beforeAll(async () => {
  world = await openWorld();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a doctor finds colleagues and adds them, and his unfinished answer waits for him', async () => {
  const WHO = 'Nom, prénom, email';
  const invited = await pairWithPin(world, 2, { login: 'melisse.triplon', password: PASSWORD });
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  await page.getByText(SUJETS.pansement).first().tap();
  await composer().fill('TA < 10, à surveiller');
  await openPicker();
  expect(await tick('Zélie NOIZEL', true).isDisabled()).toBe(true);

  // The person is ticked, but the choice isn't validated.
  await type(page, WHO, 'dormix');
  await tick('Anatole DORMIX').tap();
  await see(/ne s'est pas connecté depuis 60 jours/);
  await press(page, 'Non');
  await chip('Anatole DORMIX').waitFor();
  await page.keyboard.press('Escape');
  await press(page, 'Quitter');
  await openPicker();
  expect(await chip('Anatole DORMIX').count()).toBe(0);

  await world.disturb({ path: 'SearchPPAndServices', status: 500, times: 1 });
  await type(page, WHO, NOM_FREQUENT);
  await see(/la recherche n'a pas pu aboutir/);
  await press(page, 'Réessayer');
  await see(/Il y a plus de 20 résultats/);

  await page.getByLabel(WHO, { exact: true }).fill('');
  await page.getByLabel('Profession, spécialité', { exact: true }).fill('medecin gen');
  await hold(suggestion('Médecin généraliste'));
  await type(page, WHO, 'vacancel');
  await press(page, 'Fiche de Dr Capucine VACANCEL, Absent');
  await see('En congé, de retour le mois prochain.');
  const card = page.getByRole('dialog');
  await card.getByRole('button', { name: 'Ajouter Dr Capucine VACANCEL aux favoris' }).tap();
  await card.getByRole('button', { name: 'Retirer Dr Capucine VACANCEL des favoris' }).waitFor();
  await card.getByRole('button', { name: 'Fermer' }).last().tap();
  await tick('Dr Capucine VACANCEL').tap();

  await openTab(page, 'Favoris');
  await press(page, `Membres du groupe ${GROUPES.ordinaire}`);
  await see('Dr Honoré ZÉROPAP - Médecin généraliste');
  await tick(GROUPES.ordinaire).tap();
  await tick(GROUPES.ordinaire, true).waitFor();
  await page.getByRole('button', { name: /^Retirer Honoré ZÉROPAP/ }).tap();

  // Going back from a screen in the patients' tab shows the picker as it was.
  await press(page, 'Créer un groupe');
  await page.getByRole('tab', { name: 'Favoris' }).waitFor({ state: 'hidden' });
  await page.keyboard.press('Escape');
  await press(page, 'VALIDER');
  await see(/Ajout de Capucine VACANCEL, Mélisse TRIPLON dans la conversation/);
  expect(await composer().inputValue()).toBe('TA < 10, à surveiller');
  await invited.getByText(SUJETS.pansement).first().waitFor();
});

test('in VORNE he gets suggestions, searches around a place and himself, and completes an address', async () => {
  const [WHO, WHERE] = ['Nom, spécialité, service', 'Ville, départ, établ.'];
  const [town] = createSeed().lieux;
  page = await pairWithPassword(world, 3, COMPTES.VORNE.medecin);
  await page.getByText(SUJETS.pansement).first().tap();
  await openPicker();

  // In a browser the tabs count a swipe anew when their lists arrive, and a slow swipe must cross
  // well over half the screen.
  await openTab(page, 'Récents');
  await page.getByRole('checkbox').first().waitFor();
  await swipe(page.getByRole('heading', { name: 'PROFESSIONNELS' }), { x: 310 });
  await page.getByRole('tab', { name: 'Favoris', selected: true }).waitFor();

  await press(page, 'Rechercher');
  await see('Merci de préciser votre recherche');

  await page.getByLabel(WHERE, { exact: true }).fill('trou');
  // During a slow click the field must not close its list.
  await suggestion(VILLE_DESERTE).click({ delay: 600 });
  await press(page, 'Rechercher');
  await see('Aucun résultat sur le lieu sélectionné, la zone de recherche a été élargie');
  await page
    .getByRole('button', { name: `- ${town.ville}` })
    .first()
    .waitFor();
  await page.getByRole('button', { name: `Retirer ${VILLE_DESERTE}` }).tap();

  await page.getByLabel(WHERE, { exact: true }).fill(town.codePostal);
  await suggestion(town.ville).waitFor();
  for (const key of ['ArrowDown', 'Enter']) await page.keyboard.press(key);
  await press(page, 'Rechercher');
  await press(page, 'Elargir la zone de recherche');
  await see(/Il y a plus de 20 résultats/);
  await page.getByRole('button', { name: `Retirer ${town.ville}` }).tap();

  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: town.latitude, longitude: town.longitude });
  await press(page, 'Rechercher autour de moi');
  await press(page, 'Filtre : Tout le monde');
  await page.getByRole('radio', { name: 'Comptes de service seulement' }).tap();
  await see('AUTOUR DE MOI');
  await press(page, 'Rechercher');
  await see("Il n'y a pas de professionnels à afficher");
  await press(page, 'Filtre : Comptes de service seulement');
  await page.getByRole('radio', { name: 'Tout le monde' }).tap();

  await page.getByLabel(WHO, { exact: true }).fill('muet');
  await tapOnceRead(suggestion('Berthe MUETIS'));
  await press(page, "SAISISSEZ L'ADRESSE EMAIL DU PS");
  await type(page, 'Adresse email', ' ');
  await see("Merci d'entrer un mail valide");
  await type(page, 'Adresse email', ' Berthe@courriel.example ');
  await chip('B. MUETIS').waitFor();

  await page.getByLabel(WHO, { exact: true }).fill('lointel');
  await world.disturb({ path: 'GetInfosStatut', delay: 2000 });
  await tapOnceRead(suggestion('Dr Gaspard LOINTEL'));
  await press(page, 'VALIDER');
  await see(/Ajout de B\. MUETIS, G\. LOINTEL dans la conversation/);
  await openPicker();
  await type(page, WHO, 'lointel');
  expect(await tick('Dr Gaspard LOINTEL', true).isDisabled()).toBe(true);

  await page.getByLabel(WHO, { exact: true }).fill('souflix');
  await tapOnceRead(suggestion('Dr Bertille SOUFLIX'));
  await press(page, 'Demander une téléexpertise');
  await see('Démarrer la téléexpertise');
  await see('Dr. Bertille SOUFLIX');
});
