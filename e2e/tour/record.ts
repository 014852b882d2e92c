/*
 * Tours the patient list and a patient's record as seen by a delegate, who acts for one account
 * after another, and opens the filters of the list in a second edition. The record is visited tab
 * by tab, and the walk ends with a refusal that the region is told to give.
 */
import { COMPTES, DELEGUES } from '../../demo/region/seed/accounts';
import { SUJETS } from '../../demo/region/seed/knownConversations';
import { findPatient, openRecord } from '../support/patients';
import { pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

const TABS = [
  ...['Discussions', "Fil d'actualités", 'Documents', 'Questionnaires'],
  ...['Listes de travail', 'Tâches', 'Agenda', 'Hospitalisations'],
];

export async function walkRecord(world: World): Promise<void> {
  const { medecin, infirmiere } = COMPTES.KESTRAL;
  const guide = new Guide(await pairWithPin(world, 16, DELEGUES.KESTRAL));
  // Ignores case, so the name is found however the menu writes it. It starts by opening the menu,
  // which therefore has to be closed.
  const actFor = (name: string) => guide.tap('Ouvrir le menu', /^Compte affiché/, new RegExp(name, 'i'));

  await guide.tap('Dossiers');
  await actFor(infirmiere.nom);
  await guide.stop('PatientsList', 'noAccess');
  await actFor(medecin.nom);
  await guide.stop('PatientsList');
  await guide.tap('Ouvrir le menu');
  await guide.inspect('PatientsList-drawer');
  await guide.tap('Mes patients');

  await openRecord(guide.page, findPatient('complet'));
  await guide.stop('DetailPatient');
  for (const tab of TABS) {
    // Playwright accepts a name that contains the text, so a tab whose label also has a count is
    // found.
    await guide.page.getByRole('tab', { name: tab }).first().tap();
    await guide.stop('DetailPatient', tab);
  }
  await guide.tap('Nouveau');
  await guide.stop('DetailPatient', 'actions');
  await guide.tap('Nouveau', 'Retour', 'Discussions', new RegExp(SUJETS.pansement));

  const body = JSON.stringify({ Message: 'Vous ne faites pas partie du cercle de soins de ce patient.' });
  // Has to be set before the tap below. It answers one request with 403, and the record then opens
  // on the NotFound screen; later requests get their usual answers.
  await world.disturb({ path: 'GetPatientSearchByPatientId', status: 403, body, times: 1 });
  await guide.glance('NotFound', /^Ouvrir le dossier/);
}

export async function walkFilters(world: World): Promise<void> {
  const guide = new Guide(await pairWithPin(world, 116, COMPTES.MIRVO.medecin, 'MIRVO'));
  await guide.tap('Dossiers', 'Rechercher', 'Gérer les filtres', 'Plus de critères');
  await guide.inspect('PatientsList-filters');
}
