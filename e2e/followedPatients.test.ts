import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { PATIENTS } from '../demo/region/seed/patients';
import { createSeed } from '../demo/region/seed/seed';
import { openTab, pairWithPassword, press } from './support/people';
import { openWorld, type World } from './support/world';

const patients = createSeed().patients.filter(({ edition }) => edition === 'VORNE');
const nameOf = (index: number) => `${patients[index].prenom} ${patients[index].nomUsuel}`;
const SEARCH = "Lancer la recherche dans l'annuaire régional";

let world: World;
let page: Page;

const field = () => page.getByRole('textbox', { name: 'Rechercher un patient' });
const button = (start: string) => page.getByRole('button', { name: new RegExp(`^${start}`) });
const rows = () => page.getByRole('button', { name: /, \d\d\/\d\d\/\d{4}/ });

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPassword(world, 1, COMPTES.VORNE.medecin);
  const { latitude, longitude } = patients[3].adresse;
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: latitude + 0.004, longitude });
  await openTab(page, 'Mon portail');
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('the followed patients are sorted in tabs and filtered, and a record opens', async () => {
  await world.disturb({ path: '/api/v2/patients', status: 500, times: 1 });
  await press(page, 'Rechercher un patient');
  await press(page, 'Réessayer');
  await button(nameOf(0)).waitFor();
  await openTab(page, 'Par distance');
  await rows().first().getByText('445 m').waitFor();

  await field().fill(nameOf(PATIENTS.desactive).toLowerCase());
  await button(nameOf(3)).waitFor({ state: 'detached' });
  await button(nameOf(PATIENTS.desactive)).tap();
  await page.getByText(`a été désactivé - ${patients[PATIENTS.desactive].ippr}`).waitFor();
  expect(await button('Ne plus suivre').count()).toBe(0);

  await press(page, 'Effacer la recherche');
  const opened = page.context().waitForEvent('page');
  await button(nameOf(3)).tap();
  const record = await opened;
  await record.getByRole('heading', { name: 'Dossier du patient' }).waitFor();
  expect(record.url()).toContain(patients[3].ippr);
  await record.close();
});

test('the directory shows only the answer to the typed text, and a refused follow turns back', async () => {
  await field().fill('ar');
  await press(page, SEARCH);
  await page.getByRole('heading', { name: /habilité à voir/ }).waitFor();
  await page.getByRole('heading', { name: /accès partiel/ }).waitFor();
  await page.getByRole('heading', { name: 'Autres dossiers' }).waitFor();

  const name = nameOf(PATIENTS.autre);
  await world.disturb({ path: 'AjouterActeurPatientPS', status: 500, delay: 500, times: 1 });
  await button(`Suivre ${name}`).tap();
  await button(`Ne plus suivre ${name}`).waitFor();
  await button(`Suivre ${name}`).tap();
  await page.getByText('Ce patient a bien été ajouté à votre file active.').waitFor();
  await button(`Ne plus suivre ${name}`).waitFor();

  await world.disturb({ path: 'GetListePatientsParMotsClefs', status: 502, body: '', delay: 1000, times: 1 });
  await field().fill('e');
  await page.keyboard.press('Enter');
  await page.getByText('Chargement…').waitFor();
  expect(await rows().count()).toBe(0);
  await button('Réessayer').waitFor();
  expect(await rows().count()).toBe(0);
  await press(page, 'Réessayer');
  await page.getByText('Trop de patients correspondent à votre recherche.').waitFor();

  const opened = page.context().waitForEvent('page');
  await button('Personne ne correspond').tap();
  const creation = await opened;
  await creation.getByRole('heading', { name: 'Nouveau dossier' }).waitFor();
  await creation.close();
});

test('of 2,000 patients only those near the screen are drawn, and typing asks nothing', async () => {
  await press(page, 'Effacer la recherche');
  const suivis = Array.from({ length: 2000 }, (_, index) => ({
    ippr: `${index}`,
    prenom: 'Ada',
    nomUsuel: `N${index}X`,
    dateNaissance: '1980-03-07',
  }));
  await world.disturb({ path: '/api/v2/patients', body: JSON.stringify({ suivis, derniersConsultes: [] }) });
  await world.disturb({ path: 'GetListeDistancePatients', body: '[]' });
  const distances = page.waitForRequest(/GetListeDistancePatients/);
  await button('Actualiser').tap();
  await button('Ada N0X').waitFor();
  await distances;
  expect(await rows().count()).toBeLessThan(40);

  const requests: string[] = [];
  page.on('request', (request) => /Dravo|patients/.test(request.url()) && requests.push(request.url()));
  await field().pressSequentially('n1999x');
  await button('Ada N1999X').waitFor();
  expect(requests).toEqual([]);
});
