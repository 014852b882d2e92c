/*
 * Describes what to try with care circles, work lists and groups, with the names of lists, shares
 * and nurses taken from the data that defines them.
 */
import { LISTES } from '../coordination/workLists';
import { PARTAGES } from '../groupes';
import { COMPTES } from '../seed/accounts';
import type { Section } from './section';

/**
 * The share is looked up under the key null. Without such an entry the sentence would show the
 * word "undefined".
 */
export const cercles: Section = {
  title: 'Cercles de soins, listes de travail et groupes',
  tries: [
    `Avec le médecin de KESTRAL, ouvrez le dossier presque vide, ajoutez ${COMPTES.KESTRAL.infirmiere.nom} à son cercle de soins et habilitez-la : elle le trouve alors parmi ses patients.`,
    `Avec le médecin de MIRVO, modifiez le cercle du dossier complet : il a un onglet de modules, et ${COMPTES.MIRVO.infirmiere.nom} a deux établissements.`,
    `Dans « Listes de travail », le médecin possède « ${LISTES.possedee} » et « ${LISTES.cohorte} » (2 000 patients). Il est simple membre de « ${LISTES.partagee} », dont un dossier ne s’ouvre que par un bris de glace.`,
    `Avec le médecin de ZOLVA, ouvrez « Mes groupes » : le partage de « ${PARTAGES.get(null)} » attend sa réponse.`,
  ],
};
