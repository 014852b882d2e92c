/*
 * Leads one paired phone from a conversation into its questionnaire, fills in some fields and
 * stops at one section after another, then at the history of a measure and the search for a
 * professional. The steps share one page, so each starts from the screen left by the one before.
 */
import { COMPTES } from '../../demo/region/seed/accounts';
import { SUJETS } from '../../demo/region/seed/knownConversations';
import { pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

export async function walkFormEngine(world: World): Promise<void> {
  const page = await pairWithPin(world, 18, COMPTES.KESTRAL.medecin);
  const guide = new Guide(page);
  const show = async (text: string, view: string) => {
    await page.getByText(text, { exact: true }).evaluate((label) => label.scrollIntoView());
    await guide.stop('FormDisplay', view);
  };

  await guide.tap(new RegExp(SUJETS.appui), 'Accéder au questionnaire');
  await guide.tap('Sur ordinateur seulement', 'Calmidol 500 mg', 'Portage de repas');
  await guide.type('Poids', '61,5');
  await show('Situation', 'situation');
  await show('Régimes', 'choices');
  await show('Mesures', 'measures');
  await show('Intervenants', 'pickers');

  // Looks for a name that ends like " : 61,4"; the 61,5 typed above does not fit the pattern.
  await guide.tap('Poids : historique', / : \d+,4$/);
  await guide.stop('FormDisplay', 'history');
  await guide.tap('Fermer', 'Référent : Rechercher un professionnel');
  await guide.type('Saisir un nom', COMPTES.KESTRAL.infirmiere.nom);
  await guide.tap('Rechercher');
  await guide.stop('FormDisplay', 'search');
}
