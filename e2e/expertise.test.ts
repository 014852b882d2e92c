import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { EXPERTS, findEquipe } from '../demo/region/seed/experts';
import { DEMANDES } from '../demo/region/seed/knownRequests';
import { createSeed } from '../demo/region/seed/seed';
import { expectInbox, openDrawer, pairWithPassword, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const { patients, services } = createSeed();
const firstPatient = (edition: string) => patients.filter((patient) => patient.edition === edition)[0];

const FINALISE = "Finaliser l'expertise";
const ASK_EXPERT = 'Demander une téléexpertise';

let world: World;
let page: Page;

const see = (text: string | RegExp, phone = page) => phone.getByText(text).filter({ visible: true }).first().waitFor();
const button = (name: string | RegExp, phone = page) => phone.getByRole('button', { name, exact: true });
const field = (name: string | RegExp, phone = page) => phone.getByRole('textbox', { name });
const formField = (label: string, phone = page) =>
  phone.getByTitle('Formulaire de l’expert').contentFrame().getByLabel(label);
const synthese = (phone = page) => phone.getByRole('link', { name: /Synthèse/ });

async function goToInbox(phone = page): Promise<void> {
  await phone.getByRole('link', { name: 'Retour', exact: true }).last().tap();
  await expectInbox(phone);
}

async function begin(entry: string): Promise<void> {
  await press(page, 'Nouveau');
  await press(page, entry);
}

/** Searches for somebody in the directory, and presses the request button in his panel. */
async function ask(name: string, request = ASK_EXPERT): Promise<void> {
  await button(/^À : /).tap();
  await field(/^Nom, /).fill(name);
  await field(/^Nom, /).press('Enter');
  await page.getByRole('tab', { name: 'Recherche', selected: true }).waitFor();
  await button(new RegExp(`^(Téléexpertise|Équipe ressource) : .*${name}`, 'i'))
    .first()
    .tap();
  await press(page, request);
}

async function choosePatient(edition: string): Promise<void> {
  const { prenom, nomUsuel } = firstPatient(edition);
  await button(/^Patient( \*)?$/).tap();
  await field('Rechercher un patient').fill(nomUsuel);
  await button(new RegExp(`^${prenom} ${nomUsuel}`)).tap();
}

async function write(text: string, phone = page): Promise<void> {
  await field('Rédiger un message...', phone).fill(text);
  await press(phone, 'Envoyer');
}

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPassword(world, 1, EXPERTS.demandeur);
  // The screen that chooses a patient asks for the phone's position.
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 45, longitude: 3 });
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('an expert without form gets patient, INS and number with the first message; another one his tool', async () => {
  const { ins, ippr } = firstPatient('VORNE');
  await begin('Démarrer une Téléexpertise');
  await ask(EXPERTS.sansPreferences.nom);
  await see("Erreur lors de la récupération des préférences de l'expert");
  await ask(EXPERTS.insObligatoire.nom);
  await choosePatient('VORNE');
  expect(await button('Démarrer la téléexpertise').isDisabled()).toBe(true);
  await field('INS').fill(ins);
  await field('Votre numéro de facturation').fill('AM-4242');
  await press(page, 'Démarrer la téléexpertise');
  await see('Merci de joindre un ECG de moins de trois mois.');
  expect(await button('Actions de la conversation').count()).toBe(0);
  // The request for a first message has no place for its importance.
  expect(await page.getByRole('checkbox', { name: 'Message important' }).count()).toBe(0);
  const sent = page.waitForRequest(/create\/sollicitation$/);
  await write('Palpitations, TA < 10');
  expect((await sent).postDataJSON()).toMatchObject({ nir: ins, patient: ippr, message: 'Palpitations, TA < 10' });
  await button('Actions de la conversation').waitFor();
  expect(await world.readRegionPage()).toContain('AM-4242');
  await goToInbox();

  await begin('Démarrer une conversation');
  await ask(EXPERTS.outil.nom);
  await see('Redirection vers l’outil de l’expert');
  await choosePatient('VORNE');
  const opened = page.context().waitForEvent('page');
  await press(page, "Continuer dans l'outil de l'expert");
  const tool = await opened;
  for (const value of [`patient : ${ippr}`, 'auteur : Dr Ulysse QUÉMANDEL', /demandeur : 99\d+/])
    await see(value, tool);
  await tool.close();
  await expectInbox(page);
});

test('a form travels to its expert, who answers, bills and closes; both read the synthesis', async () => {
  const expert = await pairWithPassword(world, 2, EXPERTS.formulaire);
  await begin('Démarrer une Téléexpertise');
  await ask(EXPERTS.formulaire.nom);
  await choosePatient('VORNE');
  await press(page, 'Démarrer la téléexpertise');
  await see(/sera activée après l'enregistrement du formulaire/);
  await press(page, 'Afficher le formulaire');
  await formField('Motif de la demande').fill('Tache de 2*3 mm');
  await world.disturb({ path: 'start/sollicitation', status: 500, times: 1 });
  await press(page, 'ENREGISTRER');
  await see("Erreur lors de l'envoi du message. Veuillez réessayer.");
  await press(page, 'ENREGISTRER');
  await write('Hors sujet : bonnes vacances.');

  await button(/bonnes vacances/, expert).tap();
  await press(expert, 'Afficher le formulaire');
  await formField('Avis de l’expert', expert).fill('Bénin.');
  expect(await formField('Motif de la demande', expert).inputValue()).toBe('Tache de 2*3 mm');
  await write('Merci d’avance.');
  await expert.getByText('Merci d’avance.').last().waitFor({ state: 'attached' });
  expect(await formField('Avis de l’expert', expert).inputValue()).toBe('Bénin.');
  await press(expert, 'ENREGISTRER');

  await press(expert, FINALISE);
  await expert
    .getByRole('combobox', { name: 'Niveau de facturation' })
    .selectOption({ label: 'Téléexpertise complexe' });
  await field("Numéro de facturation de l'expert", expert).fill('EX-77');
  await press(expert, 'CONFIRMER LA FINALISATION');
  await see('3 / 3', expert);
  await expert.getByRole('checkbox', { name: /bonnes vacances/ }).tap();
  await see('2 / 3', expert);
  await press(page, 'Afficher le formulaire');
  await formField('Motif de la demande').fill('Tache de 4 mm');
  await world.disturb({ path: '/facturation', status: 500, times: 1 });
  await press(expert, FINALISE);
  await see("Une erreur s'est produite lors de finalisation de la téléexpertise", expert);
  await press(expert, FINALISE);
  // What the asker has typed meanwhile can't be saved any more, and stays in view.
  await page
    .getByText(/a clôturé la demande/)
    .last()
    .waitFor({ state: 'attached' });
  await press(page, 'ENREGISTRER');
  await see(/votre saisie n’a pas été enregistrée/);
  expect(await formField('Motif de la demande').inputValue()).toBe('Tache de 4 mm');
  await press(page, 'FERMER');
  await press(page, 'Fermer sans enregistrer');
  for (const phone of [page, expert]) {
    await see(/a clôturé la demande/, phone);
    expect(await synthese(phone).count()).toBe(1);
  }
  expect(await world.readRegionPage()).toMatch(/Téléexpertise complexe<td>Dr Ulysse.*?<td>.*?\(EX-77\)/);

  await press(page, 'Afficher le formulaire');
  expect(await formField('Avis de l’expert').inputValue()).toBe('Bénin.');
  expect(await formField('Avis de l’expert').isEditable()).toBe(false);
  expect(await formField('Motif de la demande').inputValue()).toBe('Tache de 2*3 mm');
  await press(page, 'ENREGISTRER');
  await synthese().tap();
  await page.getByRole('heading', { name: /Synthèse/ }).waitFor();
  await page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
  await button('Afficher le formulaire').waitFor();
  await goToInbox();
  await expert.close();
});

test('a form that does not load says so, but not while it may still come, and a member makes a plain synthesis', async () => {
  await world.disturb({ path: 'expertise/formulaire', status: 500 });
  await page.clock.install();
  // Nobody has answered the request yet: it isn't among the received messages.
  await openDrawer(page, /^Tous les messages/);
  await button(new RegExp(DEMANDES.Initialisee)).tap();
  await press(page, 'Afficher le formulaire');
  // The form's minute begins once its address has come.
  await page.getByTitle('Formulaire de l’expert').waitFor();
  await page.clock.fastForward(45_000);
  expect(await page.getByText('Le formulaire n’a pas pu être chargé.').count()).toBe(0);
  await page.clock.fastForward(20_000);
  await see('Le formulaire n’a pas pu être chargé.');
  await world.calm();
  await press(page, 'Réessayer');
  await formField('Motif de la demande').fill('Rien');
  await page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
  await press(page, 'Continuer la saisie');
  expect(await formField('Motif de la demande').inputValue()).toBe('Rien');
  await press(page, 'FERMER');
  await press(page, 'Fermer sans enregistrer');
  await page.getByRole('link', { name: 'Retour', exact: true }).last().tap();

  await button(new RegExp(DEMANDES.EnCours)).tap();
  await see('Je propose une échographie.');
  expect(await button(/^(Afficher le formulaire|Finaliser)/).count()).toBe(0);
  await press(page, 'Actions de la conversation');
  await page.getByText('Éditer la synthèse de la conversation').tap();
  await page.getByRole('checkbox', { name: /^cocher ou décocher/ }).tap();
  await see('0 / 2');
  await page.getByText('Je propose une échographie.').last().tap();
  await see('1 / 2');
  await press(page, 'Générer la synthèse');
  await synthese().waitFor();
  await field('Rédiger un message...').waitFor();
  await page.close();
});

test('in MIRVO a support request reaches the delegate of its team, with its patient form', async () => {
  const delegue = await pairWithPin(world, 4, EXPERTS.delegue, 'MIRVO');
  page = await pairWithPin(world, 3, COMPTES.MIRVO.medecin, 'MIRVO');
  await begin('Solliciter une équipe ressource');
  await ask(findEquipe(services, 'MIRVO')?.libelle ?? '', "Solliciter l'équipe ressource");
  await choosePatient('MIRVO');
  await press(page, "Solliciter l'équipe ressource");
  await write('Pouvez-vous passer jeudi ?');
  await button(/Pouvez-vous passer jeudi/, delegue).tap();
  await write('Jeudi à 10 h.', delegue);
  await see('Jeudi à 10 h.');
  await button(/^Accéder au /).tap();
  await see('Vit seul');
  await Promise.all([page.close(), delegue.close()]);
});

test('in DANTEL a new conversation turns into a request, which its expert closes without billing', async () => {
  const expert = await pairWithPin(world, 6, EXPERTS.sansIns, 'DANTEL');
  page = await pairWithPin(world, 5, COMPTES.DANTEL.medecin, 'DANTEL');
  await begin('Démarrer une conversation');
  await ask(EXPERTS.sansIns.nom);
  await press(page, 'Démarrer la téléexpertise');
  await write('Que faire après deux chutes ?');
  await button(/deux chutes/, expert).tap();
  await press(expert, FINALISE);
  await see('1 / 1', expert);
  await press(expert, FINALISE);
  await see(/a clôturé la demande/);
  await synthese().waitFor();
  await field('Rédiger un message...', expert).waitFor();
});
