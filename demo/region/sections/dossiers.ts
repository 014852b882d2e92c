/*
 * Shows which patient plays each special role in each edition that has files. Rows follow the keys
 * of `PARTICULARITES`, columns follow `EDITIONS_WITH_FILES`.
 */
import { escape } from '../pages/html';
import { COMPTES, DELEGUES } from '../seed/accounts';
import { type DossierConnu, knownPatient } from '../seed/patients';
import { EDITIONS } from '../seed/seed';
import { type Section, table } from './section';

/**
 * Used for both the headings and the cells, which keeps the columns aligned.
 */
const EDITIONS_WITH_FILES = EDITIONS.filter((edition) => edition !== 'VORNE');

/**
 * The `Record` type makes the compiler demand a description for each `DossierConnu`, so a new kind
 * of file cannot miss its row.
 */
const PARTICULARITES: Record<DossierConnu, string> = {
  complet: 'Tout est renseigné ; un cercle de soins avec chaque sorte de membre',
  decede: 'Décédé',
  vide: 'Presque vide',
  restreint: 'Peu de droits',
  horsCercle: 'Suivi par l’infirmière, hors du cercle du médecin',
  archive: 'Archivé : seul le filtre « Archivés » le trouve',
  volumineux: '300 documents',
};

export const dossiers: Section = {
  title: 'Dossiers des patients',
  tries: [
    'Avec le médecin de KESTRAL, ouvrez « Dossiers », faites défiler ses patients, puis cherchez ceux du tableau.',
    `Avec ${DELEGUES.KESTRAL.login}, choisissez un compte dans le menu : le Dr ${COMPTES.KESTRAL.medecin.nom} lui ouvre ses dossiers, ${COMPTES.KESTRAL.infirmiere.prenom} ${COMPTES.KESTRAL.infirmiere.nom} non.`,
    'Avec le médecin de MIRVO, cherchez par filtres et choisissez-en un par défaut. « Ancien filtre » est illisible.',
  ],
  // An edition without a patient for the role gets a dash, so that the row keeps its length.
  draw: ({ seed }) =>
    table(
      ['Dossier', ...EDITIONS_WITH_FILES],
      (Object.keys(PARTICULARITES) as DossierConnu[]).map((name) =>
        [PARTICULARITES[name], ...EDITIONS_WITH_FILES.map((one) => knownPatient(seed, one, name)?.libelle ?? '-')].map(
          (text) => escape(text),
        ),
      ),
    ),
};
