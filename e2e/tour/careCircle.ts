/*
 * Walks a doctor's phone through user groups, work lists and a patient's care circle, checking
 * each screen, menu and dialog on the way. It is one continuous path: each part has to close what
 * it opened, because the next taps start from the screen left behind. The names to tap come from
 * the same seed data that the demo region uses.
 */
import { LISTES } from '../../demo/region/coordination/workLists';
import { GROUPES } from '../../demo/region/groupes';
import { COMPTES } from '../../demo/region/seed/accounts';
import { createSeed } from '../../demo/region/seed/seed';
import { findPatient, openPatientList, openRecord } from '../support/patients';
import { pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

export async function walkCareCircle(world: World): Promise<void> {
  const { medecin, infirmiere } = COMPTES.ZOLVA;
  const page = await pairWithPin(world, 22, medecin, 'ZOLVA');
  const guide = new Guide(page);

  await openPatientList(page);
  await guide.open('UserGroups', 'Ouvrir le menu', /Mes groupes/);
  await guide.open('UserGroupEdit', `Modifier ${GROUPES.ordinaire}`);
  await guide.glance('UserGroupUserList', 'Membres');
  await guide.back();
  await guide.tap('Groupes partagés', /, activé/);
  await guide.stop('UserGroups', 'shared');
  await guide.back();

  await guide.open('WorkList', 'Ouvrir le menu', /Listes de travail/);
  await guide.open('WorkListEdit', `Modifier ${LISTES.possedee}`);
  // Two taps lead to one stop: the members are opened, then the doctor's own entry, whose removal
  // is looked at next.
  await guide.open('WorkListMembers', 'Membres', new RegExp(`^Dr .*${medecin.nom}, `, 'i'));
  await guide.tap('Retirer de la liste');
  await guide.stop('WorkListMembers', 'removal');
  await guide.tap('Fermer');
  // Two steps lead from the members through the list's editor back to the work lists, where the
  // shared list is tapped next.
  await guide.back(2);
  await guide.open('PatientWorkList', LISTES.partagee, new RegExp(`^${findPatient('horsCercle', 'ZOLVA').libelle}, `));
  await guide.tap(/^Demander l’accès/);
  await guide.stop('PatientWorkList', 'access');
  await guide.tap('Fermer');
  await guide.back(2);

  await openRecord(page, findPatient('complet', 'ZOLVA'));
  await guide.open('ChangeHabilitations', 'Modifier le Cercle de soins');
  await guide.glance('PopupEditHabilitation', new RegExp(`^Modifier .*${infirmiere.nom}`, 'i'));
  // The seed holds services of several editions, so the first one of this edition is taken;
  // without one, the destructuring would throw.
  const { libelle } = createSeed().services.filter(({ edition }) => edition === 'ZOLVA')[0];
  await guide.glance('StructureHabilitation', `${libelle}, habilité`);
  await guide.tap('Nouveau');
  await guide.stop('ChangeHabilitations', 'menu');
  await guide.open('AddManuallyUser', 'Ajouter un professionnel ou un aidant manuellement');
  // The switch changes the form on the same route, so it is checked a second time under another
  // view name.
  await page.getByRole('switch', { name: "S'agit-il d'un professionnel ?" }).tap();
  await guide.stop('AddManuallyUser', 'professional');
  await guide.back();
  await guide.tap('Quitter');
  await guide.tap('Nouveau', 'Ajouter un groupe', `Choisir ${GROUPES.ordinaire}`, 'Valider');
  await guide.open('AddUserGroup', 'Ajouter tous');
}
