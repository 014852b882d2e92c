import type { Page } from 'playwright-core';

import { LISTES } from '../demo/region/coordination/workLists';
import { GROUPES, PARTAGES } from '../demo/region/groupes';
import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { add, choose, search } from './support/choices';
import { findPatient, openPatientList } from './support/patients';
import { openDrawer, openTab, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const [followed, stranger] = [findPatient('complet'), findPatient('horsCercle')];
const LIST = 'Retours à domicile';

let world: World;
let doctor: Page;
/** The phone that the present test uses. */
let page: Page;

const button = (name: string) => page.getByRole('button', { name: new RegExp(name, 'i') });
const heading = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor();
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).last().waitFor();
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();

async function openFromDrawer(entry: string): Promise<void> {
  await openPatientList(page);
  await openDrawer(page, entry);
}

async function addPatient({ libelle }: { libelle: string }): Promise<void> {
  await press(page, 'Ajouter un patient');
  await search(page, 'Identité du Patient', libelle);
  await choose(page, libelle);
  await button(`^Ouvrir le dossier de ${libelle}`).waitFor();
}

async function confirm(): Promise<void> {
  await press(page, 'Valider');
  await press(page, 'Confirmer');
}

beforeAll(async () => {
  world = await openWorld();
  page = doctor = await pairWithPin(world, 1, medecin);
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a group made from a conversation outlives an unread member and a failed save, and leads back there', async () => {
  await page.getByRole('button', { name: SUJETS.pansement }).tap();
  await press(page, 'Actions de la conversation');
  await world.disturb({ path: 'GetUserById', status: 500, times: 1 });
  await page.getByText('Créer un groupe de favoris à partir de cette conversation').tap();
  await see('Un destinataire de la conversation n’a pas pu être ajouté au groupe. Veuillez l’ajouter vous-même.');
  await field('Nom du groupe *').fill('Pansements');
  await world.disturb({ path: 'CreateUserGroup', status: 500, times: 1 });
  await confirm();
  await see("Une erreur s'est produite");
  await confirm();
  await see('Le groupe de favoris a bien été créé');
  await heading(SUJETS.pansement);
  await goBack();
  await openTab(page, /Dossiers/);
});

test('the doctor makes a list with the nurse, who adds a patient and leaves; he breaks the glass', async () => {
  await openFromDrawer('Listes de travail');
  await press(page, 'Créer une liste');
  await field('Nom de la liste *').fill(LIST);
  await press(page, 'Membres');
  await add(page, 'Ajouter un professionnel');
  await search(page, 'Rechercher un professionnel', infirmiere.nom);
  await choose(page, infirmiere.nom);
  await button(`^Dr .*${medecin.nom}, `).tap();
  await press(page, 'Retirer de la liste');
  await see('Vous êtes le dernier propriétaire de la liste.');
  await press(page, 'Fermer');
  await press(page, 'Valider');
  await heading('Créer une liste');
  await press(page, 'Valider');
  await button(`^${LIST}`).waitFor();
  await press(page, LIST);
  await addPatient(followed);

  page = await pairWithPin(world, 2, infirmiere);
  await openFromDrawer('Listes de travail');
  await press(page, LIST);
  await addPatient(stranger);
  await goBack();
  await press(page, `Modifier ${LIST}`);
  await see('En tant que membre de la liste de travail');
  await press(page, 'Membres');
  await button(`${infirmiere.nom}, `).tap();
  await press(page, 'Retirer de la liste');
  await press(page, 'Me retirer de la liste');
  await heading('Mes listes de travail');
  await button(`^${LIST}`).waitFor({ state: 'detached' });
  await page.close();

  page = doctor;
  await press(page, 'Actualiser');
  await button(`^${stranger.libelle}`).tap();
  await button(`^Demander l’accès au dossier de ${stranger.libelle}`).tap();
  await press(page, 'Accès bris de glace');
  await see(/alerter les utilisateurs habilités/);
  await press(page, 'Continuer');
  await heading(stranger.libelle);
});

test('a list made from that record holds the patient, and is made once although adding him fails', async () => {
  await add(page, 'Ajouter à une liste de travail');
  await button(`^Ajouter à ${LISTES.possedee}`).waitFor();
  expect(await button(LIST).count()).toBe(0);
  await press(page, 'Créer une liste');
  await field('Nom de la liste *').fill('Urgences');
  await world.disturb({ path: 'AddPatientToWorkList', status: 500, times: 1 });
  await press(page, 'Valider');
  await see('La liste est enregistrée, mais le patient n’a pas pu y être ajouté.');
  await press(page, 'Valider');
  await press(page, `Ajouter à ${LISTES.possedee}`);

  await heading(stranger.libelle);
  await page.getByRole('tab', { name: 'Listes de travail' }).tap();
  await button(`^${LISTES.possedee}`).waitFor();
  await button('^Urgences').waitFor();
  await goBack();
  await button(`^Ouvrir le dossier de ${stranger.libelle}`).waitFor();
  await goBack();
  await button('^Urgences').waitFor();
  expect(await button('^Urgences').count()).toBe(1);

  await press(page, LISTES.cohorte);
  await button('dossier de').first().waitFor();
  expect(await button('dossier de').count()).toBeLessThan(40);
});

test('he habilitates himself from a list, drops an unsaved list, hands one over and deletes another', async () => {
  // The last patients of the large list are followed by nobody.
  const answer = page.waitForResponse(/GetPatienstByWorkListId/);
  await press(page, 'Actualiser');
  const [{ Patient }] = (await (await answer).json()).slice(-1);
  await field('Nom du patient').fill(Patient.LastName + Patient.FirstName);
  await button('^Demander l’accès').first().tap();
  await press(page, 'Auto-habilitation');
  await press(page, 'Continuer');
  await page.getByRole('tab', { name: 'Informations' }).waitFor();
  await goBack();
  await heading('Listes de patient');
  await goBack();

  const removeHimself = async () => {
    await press(page, 'Membres');
    await button(`^Dr .*${medecin.nom}, `).tap();
    await press(page, 'Retirer de la liste');
  };
  const writes: string[] = [];
  page.on(
    'request',
    (one) => void (one.method() === 'POST' && writes.push(...(/(?<=WorkList\/)\w+/.exec(one.url()) ?? []))),
  );

  await press(page, 'Créer une liste');
  await removeHimself();
  await press(page, 'Supprimer la liste');
  await press(page, `Modifier ${LISTES.possedee}`);
  await removeHimself();
  await page.getByRole('combobox', { name: 'Choisir un nouveau propriétaire' }).selectOption({ index: 1 });
  await press(page, 'Transférer la propriété');
  await press(page, 'Confirmer');
  await press(page, 'Valider');
  await heading('Modifier une liste');
  expect(writes).toEqual([]);
  await button('^Enregistrer').dblclick();
  await heading('Mes listes de travail');
  await button(`^${LISTES.possedee}`).waitFor({ state: 'detached' });

  await press(page, 'Modifier Urgences');
  await press(page, 'Supprimer');
  await see('Voulez-vous supprimer la liste « Urgences » pour tous ses membres ?');
  await button('^Supprimer$').last().tap();
  await heading('Mes listes de travail');
  await button('^Urgences').waitFor({ state: 'detached' });
  expect(writes).toEqual(['UpdateWorkList', 'RemoveWorklist']);
});

test('in ZOLVA he shares a group, and she accepts it', async () => {
  const accounts = COMPTES.ZOLVA;
  page = await pairWithPin(world, 3, accounts.medecin, 'ZOLVA');
  await openFromDrawer('Mes groupes');
  await press(page, 'Créer un groupe');
  await field('Nom du groupe *').fill('Secteur nord');
  await press(page, 'Partages');
  await add(page, "Ajouter un professionnel via l'annuaire");
  await search(page, "Rechercher via l'annuaire", accounts.infirmiere.nom);
  await choose(page, accounts.infirmiere.nom);
  await button(`^Retirer .*${accounts.infirmiere.nom}`).waitFor();
  await press(page, 'Valider');
  await heading('Créer le groupe');
  await confirm();
  await button('^Modifier Secteur nord').waitFor();
  await press(page, `Modifier ${GROUPES.vide}`);
  await press(page, 'Supprimer');
  await press(page, 'Confirmer');
  await heading('Mes groupes');
  await button(`^${GROUPES.vide}`).waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: 'Groupes partagés' }).tap();
  await button(`^Refuser le partage du groupe ${PARTAGES.get('VALIDE')}`).waitFor();
  await button(`^${PARTAGES.get('VALIDE')}`).tap();

  page = await pairWithPin(world, 4, accounts.infirmiere, 'ZOLVA');
  await openFromDrawer('Mes groupes');
  await page.getByRole('tab', { name: 'Groupes partagés' }).tap();
  await press(page, 'Accepter le partage du groupe Secteur nord');
  await button('^Refuser le partage du groupe Secteur nord').waitFor();
});
