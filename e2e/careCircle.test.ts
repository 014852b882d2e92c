/*
 * Plays the care circle of a patient through in a browser: adding, editing, habilitating and
 * removing people, organisations and groups, with failures of the server staged through
 * world.disturb. The first five tests share one page and build on each other in order, from a
 * circle with the doctor alone to the moment he leaves it. The last two each close the page and
 * pair another phone for another edition. The save helper links screen and server, as it gives
 * back the body that was sent for what the screen showed.
 */
import type { Page } from 'playwright-core';

import { GROUPES } from '../demo/region/groupes';
import { COMPTES } from '../demo/region/seed/accounts';
import { createSeed } from '../demo/region/seed/seed';
import { add, choose, search } from './support/choices';
import { expectInView } from './support/expectInView';
import { findPatient, openPatientList, openRecord, patientLine, searchPatient } from './support/patients';
import { pairWithPin, press } from './support/people';
import { tapOnceRead } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere } = COMPTES.KESTRAL;
const patient = findPatient('vide');
const seed = createSeed();
const hospital = seed.services.filter(
  ({ edition, estEquipeRessource }) => edition === 'KESTRAL' && !estEquipeRessource,
)[0];

let world: World;
let page: Page;

/**
 * The name is read as a regular expression without regard to case, so callers can anchor it with ^
 * or join parts with .*; the headings and fields below need the exact name instead.
 */
const button = (name: string) => page.getByRole('button', { name: new RegExp(name, 'i') });
const heading = (name: string) => page.getByRole('heading', { name, exact: true });
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const select = (name: string) => page.getByRole('combobox', { name, exact: true });
const toggle = (name: string) => page.getByRole('switch', { name });
/**
 * Takes the last visible match, as the same text can stand in several places of the page at once.
 */
const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).last().waitFor();
const goBack = () => page.getByRole('link', { name: 'Retour', exact: true }).last().click();
const inCircle = () => heading('Modifier le Cercle de soins').waitFor();

async function edit(name: string): Promise<void> {
  await inCircle();
  await button(`^Modifier .*${name}`).tap();
}

/** Saves the open editor, and gives what it has sent. */
async function save(): Promise<unknown> {
  // The wait begins before the press, or a quick request could be missed. Reads are left out, so
  // that a reload of the circle is not taken for the saving.
  const request = page.waitForRequest((one) => one.url().includes('/Habilitation/') && one.method() !== 'GET');
  await press(page, 'Valider');
  await inCircle();
  return (await request).postDataJSON();
}

/**
 * Does not wait for an outcome, since it differs: the removal may be refused, may succeed, or may
 * lead out of the circle. Each caller waits for the one it expects.
 */
async function remove(name: string): Promise<void> {
  await edit(name);
  await press(page, 'Supprimer');
  await press(page, 'Confirmer');
}

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPin(world, 1, medecin);
});
// Ends the disturbances of a test even when it has failed halfway, so that they do not reach the
// next one.
afterEach(() => world.calm());
afterAll(() => world.close());

test('the only member of a circle cannot leave it, and a failed reload keeps him', async () => {
  await openRecord(page, patient);
  await press(page, 'Modifier le Cercle de soins');
  await remove(medecin.nom);
  await see('Suppression impossible, vous devez garder au moins une entrée');
  await goBack();

  // Only the reload fails here. The entry must stay on the screen beside the offer to try again,
  // rather than give way to an empty circle.
  await world.disturb({ path: 'HabilitationsForPatient', status: 500 });
  await press(page, 'Actualiser');
  await button('^Réessayer').waitFor();
  await button(`${medecin.nom}, habilité`).waitFor();
  await world.calm();
  await press(page, 'Réessayer');
});

test('the doctor adds the nurse, gives her a role and habilitates her: she finds the patient', async () => {
  await world.disturb({ path: 'CreatePatientUserHabilitation', status: 500, times: 1 });
  // The same steps twice: the first addition meets the one staged failure and must show its
  // message, the second goes through and must open the editor with its roles.
  for (const outcome of [/Échec de l’ajout au cercle de soins : .*Noizel/i, 'Rôle(s) associé(s)']) {
    await add(page, "Ajouter un professionnel via l'annuaire");
    await search(page, "Rechercher via l'annuaire", infirmiere.nom);
    await choose(page, infirmiere.nom);
    await see(outcome);
  }

  // The role of Médecin traitant is already taken, so it must be refused. That the saved roleIds
  // are [2] alone shows that the refused role has left nothing behind.
  await press(page, 'Rôle(s) associé(s)');
  await choose(page, 'Médecin traitant');
  await see("Il ne peut y avoir qu'un seul utilisateur dans le cercle de soins avec le rôle Médecin traitant");
  await press(page, 'Rôle(s) associé(s)');
  await choose(page, 'Infirmier référent');
  await toggle('Habilité ?').tap();
  await see('Voulez-vous vraiment habiliter le professionnel');
  expect(await save()).toMatchObject({ isHabilite: true, isRejected: false, roleIds: [2] });
  await button(`${infirmiere.nom}, habilité`).tap();
  await see('Infirmier référent');

  // The nurse looks on a phone of her own, which shows that the access counts at the region and
  // not merely on the doctor's screen.
  const nurse = await pairWithPin(world, 2, infirmiere);
  await openPatientList(nurse);
  await searchPatient(nurse, patient.nomUsuel);
  await patientLine(nurse, patient.nomUsuel).filter({ hasText: patient.prenom }).first().waitFor();
  await nurse.close();
});

test('he adds a relative and an organisation by hand; saving them again changes nothing', async () => {
  const { ville, codePostal } = seed.lieux[0];
  await add(page, 'Ajouter un professionnel ou un aidant manuellement');
  await heading('Ajout manuel de personne').waitFor();
  await press(page, 'Valider');
  await see('Le nom est obligatoire');
  await field('Nom*').fill('Tilleul');
  await field('Prénom*').fill('Berthe');
  await field('Email').fill('Berthe@Courriel.example');
  // The access that was switched on for a professional must not stay, unseen, with a relative.
  for (const name of ["S'agit-il d'un professionnel", 'accéder au dossier patient', "S'agit-il d'un professionnel"])
    await toggle(name).tap();
  await select("Lien avec le patient/l'usager").selectOption({ label: 'Fille' });
  // The three taps have switched the professional on, the access on and the professional off
  // again. The false expected here shows that the last tap has cleared the access as well.
  expect(await save()).toMatchObject({
    freeUser: { Email: 'Berthe@Courriel.example', LienPatient: 'Fille', CanAccessPatientFile: false },
  });
  // For a relative the field must be absent from the body altogether; a false would not do.
  await edit('Tilleul');
  expect(await save()).not.toHaveProperty('isHabilite');

  await add(page, 'Ajouter une Structure manuellement');
  await field('Libellé').fill('Aide du Vallon');
  await field('Adresse').fill('2 rue Basse');
  await field('Ville').fill(ville);
  // Only the town was typed. The postcode comes with the suggestion tapped here, and the second
  // saving below proves that it has been stored and is sent again unchanged.
  await tapOnceRead(button(`${ville}.*${codePostal}`).first());
  await save();
  await edit('Aide du Vallon');
  expect(await save()).toMatchObject({ freeOrganization: { Address: '2 rue Basse', ZipCode: codePostal } });
});

test('he adds a hospital and a group, reads who acts for the hospital, and removes the relative', async () => {
  await add(page, "Ajouter une Structure via l'annuaire");
  await search(page, 'Nom de la Structure', hospital.libelle);
  await choose(page, hospital.libelle);
  await toggle('Habilité ?').waitFor();
  // A count does not wait, so it would also be 0 before the editor is drawn. The wait for the
  // other switch just above gives it its meaning.
  expect(await toggle('Refus du patient').count()).toBe(0);
  await goBack();
  await button(`^${hospital.libelle}, non habilité`).tap();
  await heading('Utilisateurs Délégués').waitFor();
  await see(/^Référent$/);
  await goBack();

  await add(page, 'Ajouter un groupe');
  await choose(page, GROUPES.vide);
  await see('Le groupe sélectionné ne possède pas de membres.');
  await add(page, 'Ajouter un groupe');
  await choose(page, GROUPES.ordinaire);
  await page.getByRole('checkbox', { name: 'Ajouter tous' }).tap();
  await press(page, 'Valider');
  await press(page, 'Confirmer');
  await see('Le groupe de favoris a bien été ajouté');
  // Counted from zero, so this waits for at least five entries without access.
  await button(', non habilité').nth(4).waitFor();

  await remove('Tilleul');
  await see('Suppression effectuée');
  await inCircle();
  await goBack();
  const card = page.getByRole('tabpanel', { name: 'Informations' });
  await card.getByText('Aide du Vallon').waitFor();
  // Waits for the name to go, as the card may still show the earlier circle for a moment.
  await card.getByText('Tilleul').waitFor({ state: 'detached' });
});

test('removing himself, he ends on the patient list', async () => {
  await press(page, 'Modifier le Cercle de soins');
  // The same removal that the first test saw refused; the circle now has other members, so he may
  // go.
  await remove(medecin.nom);
  await heading('Mes patients').waitFor();
  await patientLine(page, patient.nomUsuel).filter({ hasText: patient.prenom }).waitFor({ state: 'detached' });
});

test('in MIRVO he adds the holder of a module to the circle, and chooses a colleague’s establishment and unit', async () => {
  const nurse = COMPTES.MIRVO.infirmiere.nom;
  await page.close();
  // The helpers read page at each call, so from here on they act on the new phone.
  page = await pairWithPin(world, 3, COMPTES.MIRVO.medecin, 'MIRVO');
  await openRecord(page, findPatient('complet', 'MIRVO'));
  await press(page, 'Modifier le Cercle de soins');
  await page.getByRole('tab', { name: 'Habilitations modules' }).tap();
  await button(', habilité').nth(1).waitFor();
  // The entries of this tab must not be editable. The wait above makes sure that they are drawn
  // before the buttons are counted.
  expect(await button('^Modifier ').count()).toBe(0);
  const line = await button(', habilité').first().getAttribute('aria-label');
  // Keeps what stands before the first comma, without the title: 'Dr Untel, habilité' gives
  // 'Untel'. A missing label gives an empty name.
  const holder = (line ?? '').split(',')[0].replace(/^Dr /, '');
  await page.getByRole('tab', { name: 'Habilitations dossier' }).tap();
  await add(page, "Ajouter un professionnel via l'annuaire");
  await search(page, "Rechercher via l'annuaire", holder);
  await choose(page, holder);
  await see('Rôle(s) associé(s)');
  await goBack();
  await button(`^Modifier .*${holder}`).waitFor();

  await edit(nurse);
  await select('Établissement').selectOption({ index: 1 });
  await select('Unité').selectOption({ index: 1 });
  // Begun before the saving, whose reload could otherwise be over before anyone waits for it. The
  // checks that follow need the reloaded entry, not the one on the screen before.
  const reloaded = page.waitForResponse(/HabilitationsForPatient/);
  const { etablissement, unite } = (await save()) as Record<string, object>;
  await reloaded;
  expect(unite).toMatchObject({ ExternalId: expect.any(String), Label: expect.any(String) });
  await button(`${nurse}, habilité`).tap();
  await button('^Unité : ').waitFor();
  await edit(nurse);
  await select('Unité').waitFor();
  // Nothing was touched in the editor, so the establishment and the unit must go out exactly as
  // they did the first time.
  expect(await save()).toMatchObject({ etablissement, unite, isHabilite: true, roleIds: [2] });

  await edit(nurse);
  await select('Établissement').selectOption({ index: 2 });
  await toggle('Refus du patient').tap();
  // The delay holds back the answer to the saving. Between its request and that answer the next
  // disturbance is put in place, so that the saving succeeds and only the reload after it fails.
  await world.disturb({ path: 'PatchPatientUserHabilitation', delay: 1000 });
  const sending = page.waitForRequest(/PatchPatientUserHabilitation/);
  const saved = save();
  await sending;
  await world.disturb({ path: 'HabilitationsForPatient', status: 500 });
  // Another establishment empties the unit, and the patient's refusal takes the access away with
  // it.
  expect(await saved).toMatchObject({ unite: { ExternalId: null }, isHabilite: false, isRejected: true });
  // The reload has failed: saving the entry again must not give her the access back.
  await button('^Réessayer').waitFor();
  await edit(nurse);
  await select('Établissement').waitFor();
  await world.calm();
  expect(await save()).toMatchObject({ isHabilite: false, isRejected: true });

  // The region gives a default role to the second of its ordinary professionals.
  const ordinary = seed.professionnels.filter(({ edition, particularite }) => edition === 'MIRVO' && !particularite);
  // His role must be in the editor before saving, and must then be sent although nobody has chosen
  // it here.
  await edit(ordinary[1].nom);
  await see('Intervenant à domicile');
  expect(await save()).toMatchObject({ isHabilite: false, roleIds: [5] });
});

test('the seven entries of ZOLVA’s menu fit on a small phone', async () => {
  await page.close();
  page = await pairWithPin(world, 4, COMPTES.ZOLVA.medecin, 'ZOLVA');
  // Made small before the record is opened, so that the menu is laid out for this size from the
  // start.
  await page.setViewportSize({ width: 320, height: 568 });
  await openRecord(page, findPatient('vide', 'ZOLVA'));
  await press(page, 'Modifier le Cercle de soins');
  await inCircle();
  await press(page, 'Nouveau');
  await expectInView(button('^Inviter un confrère'));
  await expectInView(button('^Ajouter un professionnel via'));

  const clinic = seed.services.filter(({ edition }) => edition === 'ZOLVA')[0].libelle;
  await press(page, 'Ajouter une Structure via une recherche locale');
  await search(page, 'Nom de la Structure', clinic);
  await choose(page, clinic);
  await heading('Modifier les détails').waitFor();
});
