/*
 * Tours what a patient's record contains: status, documents, news, notes and hospital stays. A
 * single page goes from tab to tab, and each form opened on the way is left again before the next
 * tab is used. Nothing here depends on the messaging walk having run; only its sample text is
 * shared.
 */
import { COMPTES } from '../../demo/region/seed/accounts';
import { findPatient, openRecord } from '../support/patients';
import { pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';
import { TYPED } from './messaging';

export async function walkRecordContent(world: World): Promise<void> {
  const page = await pairWithPin(world, 20, COMPTES.KESTRAL.medecin);
  const guide = new Guide(page);
  // Taps the names in order, then stops under the given view. With no names it only stops, as for
  // the notebook, where the switch has been tapped beforehand.
  const look = async (view: string, ...names: (string | RegExp)[]) => {
    await guide.tap(...names);
    await guide.stop('DetailPatient', view);
  };
  await openRecord(page, findPatient('complet'));

  await guide.open('PatientStatusDetail', /^Modifier le statut :/);
  await guide.open('HistoryStatus', "Accéder à l'historique", /^Suivi actif, .* - /);
  await guide.back(2);

  await look('documents', /Documents/, /^Biologie d’automne/);
  await guide.open('CategorySelectableList', /^Filtrer les documents/);
  await guide.open('SubCategorySelectableList', /^Choisir Documents médicaux/);
  // Two screens were opened one above the other, the categories and then the subcategories, so two
  // steps lead back to the documents.
  await guide.back(2);
  await look('sending', 'Envoyer des documents', 'Envoyer au DMP', 'Choisir Biologie de printemps');
  await guide.tap('Annuler');
  await guide.glance('AddDocument', 'Nouveau', 'Ajouter un document');
  await guide.tap('Modifier Avis du cardiologue');
  await guide.stop('AddDocument', 'edit');
  await guide.glance('SelectableList', 'Liste des PS *');
  await guide.back();

  await look('news', /Fil d'actualités/, /^Chute à domicile/);
  await look('author', /^Auteur : /);
  await guide.tap('Fermer');
  await guide.glance('ConsultNote', /^Lire la note Chute/);
  await page.getByRole('switch', { name: 'Cahier de liaison' }).tap();
  await look('notebook');
  await guide.tap('Nouveau', /^Ajouter une note/);
  await guide.type('Note personnalisée', TYPED);
  // The note is typed before this switch is tapped, so the glance that follows shows the form with
  // text in it.
  await page.getByRole('switch', { name: 'Note enrichie ?' }).tap();
  await guide.glance('AddNote');
  await guide.tap('Quitter');
  await guide.glance('AddMedicalTheme', 'Nouveau', 'Ajouter une thématique');

  await look('stays', /Hospitalisations/, /^Du /);
  await guide.open('AddHospit', 'Nouveau', 'Ajouter une hospitalisation');
  await guide.glance('AddManuallyOrganization', 'Structure manuelle');
}
