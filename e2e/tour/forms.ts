/*
 * Walks through two ways of filling in a questionnaire from a patient's record: one that is there
 * already, then new ones chosen by theme and type. Both use the same page, so the first form is
 * left before the second is added.
 */
import { COMPTES } from '../../demo/region/seed/accounts';
import { findPatient, openRecord } from '../support/patients';
import { pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

export async function walkForms(world: World): Promise<void> {
  const page = await pairWithPin(world, 19, COMPTES.KESTRAL.infirmiere);
  const guide = new Guide(page);
  const chooseType = async (theme: string, type: string) => {
    await guide.tap(theme);
    await page.getByRole('heading', { name: theme }).waitFor();
    // Waiting for the theme's heading keeps this from searching too early. Hidden copies of the
    // text are dropped, and the last visible one gets the tap.
    await page.getByText(type).filter({ visible: true }).last().tap();
    await guide.tap('Valider');
  };

  await openRecord(page, findPatient('complet'));
  await guide.tap(/Questionnaires/, /^Antécédents.*, Le /);
  await guide.stop('DetailPatient', 'forms');
  // Fits a label such as "Pesée, lundi 3 mars 2025".
  await guide.tap('Remplir Pesée', /^Pesée, \S+ \d+ \S+ \d{4}$/);
  await guide.stop('FormDisplay', 'grid');
  await guide.back();

  await guide.open('AddForm', 'Nouveau', 'Ajouter un questionnaire');
  await chooseType('Plaies', 'Orientation');
  await guide.stop('AddForm', 'structure');
  await chooseType('Suivi général', 'Plan d’aide');
  await guide.tap('Valider');
  await guide.type('Besoin exprimé, obligatoire', 'Un lit médicalisé');
  await guide.tap('Étape suivante', 'Confirmer');
  await guide.type('Action décidée, obligatoire', 'Commander le lit');
  await guide.stop('FormDisplay', 'workflow');
  await guide.tap('Mode de partage', 'Partagé');
  await guide.stop('FormDisplay', 'share');
}
