/*
 * Tours the screens that establish and change a patient's identity, in two editions. One walk
 * searches for a known verified patient, goes on to the creation screen, backs out and then opens
 * that same patient's record to change it. The other searches by year of birth and follows the
 * search to the information given to a new patient. Each pairs its own phone, so neither depends
 * on where the other ends.
 */
import { COMPTES } from '../../demo/region/seed/accounts';
import { knownIdentities, NIRS } from '../../demo/region/seed/identities';
import { createSeed } from '../../demo/region/seed/seed';
import { openPatientList, openRecord } from '../support/patients';
import { openTab, pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

/** Walks through the forms, without saving anything. */
export async function walkIdentity(world: World): Promise<void> {
  const { verifie } = knownIdentities(createSeed(), 'KESTRAL');
  // Stops at once with a clear reason when the seed has nobody to search for, and lets the lines
  // below use the patient without further checks.
  if (!verifie) throw new Error('The region has no verified patient.');
  const page = await pairWithPin(world, 17, COMPTES.KESTRAL.medecin);
  const guide = new Guide(page);
  await openPatientList(page);
  await guide.open('SearchVigilance', 'Nouveau');
  await guide.type('Nom de naissance *', verifie.nomNaissance);
  await guide.type('1er prénom de naissance *', verifie.prenom);
  await guide.type('Date de naissance *', '05/03/1980');
  await guide.type('NIR ouvrant droit', NIRS.commune);
  await guide.tap('Préremplir');
  await guide.stop('SearchVigilance', 'NIR');
  await guide.open('Vigilance', 'Confirmer', 'Rechercher');
  await guide.open('NewPatient', 'Créer un nouveau patient');
  await guide.back(3);
  await guide.tap('Quitter');

  // The search form has been left by now, so the record opens from outside it, for the patient
  // whose name was typed above.
  await openRecord(page, verifie);
  await guide.open('ChangeInformations', 'Modifier le dossier');
  await guide.tap('Modifier les traits stricts', 'Identité', 'Coordonnées');
  await guide.stop('ChangeInformations', 'contacts');
  await guide.glance('ChangePhone', /^Téléphone mobile/);
  await guide.glance('ChangeAdress', /^Adresse administrative/);
  await guide.tap('Coordonnées', 'Validation');
  await guide.stop('ChangeInformations', 'validation');
  await guide.glance('ReportDeath', 'Déclarer le décès');
  await guide.tap('Annuler le consentement');
  await guide.stop('ChangeInformations', 'consent');
}

/**
 * Runs in the ZOLVA edition, where the search takes a birth criterion: choosing "Année" replaces
 * the full date that the other walk types.
 */
export async function walkExtendedSearch(world: World): Promise<void> {
  const page = await pairWithPin(world, 117, COMPTES.ZOLVA.medecin, 'ZOLVA');
  const guide = new Guide(page);
  await openTab(page, /Dossiers/);
  await guide.tap('Nouveau');
  await guide.type('Nom', 'quenou');
  await page.getByRole('combobox', { name: 'Critère de naissance' }).selectOption({ label: 'Année' });
  await guide.stop('SearchVigilance', 'extended');
  await guide.tap('Aide sur l’âge et l’année de naissance');
  await guide.stop('SearchVigilance', 'help');
  await guide.tap('Fermer', 'Rechercher');
  await guide.stop('Vigilance', 'extended');
  await guide.tap('Créer le dossier', 'Information patient');
  await guide.stop('NewPatient', 'information');
}
