/*
 * Shows the patients that serve to try identity checks, one row for each special case and one
 * column for each of two editions. `draw` joins the known identities with one known patient, then
 * looks each case up by its key.
 */
import { ENDED_COMMUNE, MERGED_COMMUNE } from '../coordination/nomenclatures';
import { COMMON_NAME, DIRECTORY_ONLY } from '../coordination/regionalIdentities';
import { escape } from '../pages/html';
import { knownIdentities, NIRS } from '../seed/identities';
import { knownPatient, type Patient } from '../seed/patients';
import { type Section, table } from './section';

/**
 * A shorter list than the seed's `EDITIONS`, which it must not be mistaken for; it gives both the
 * headings and the columns.
 */
const EDITIONS = ['KESTRAL', 'ZOLVA'] as const;

/**
 * The keys are looked up in the objects built by `draw`, so each must be a key of
 * `knownIdentities` or be `horsCercle`. Their order is the order of the rows.
 */
const PARTICULARITES = {
  ordinaire: 'Suivi par le médecin : son dossier s’ouvre, et tout s’y modifie',
  horsCercle: 'Hors du cercle du médecin : bris de glace, ou auto-habilitation avec une pièce vérifiée',
  sansInfirmiere: 'Hors du cercle de l’infirmière : aucune action sans pièce vérifiée',
  verifie: 'Identité vérifiée, avec son document',
  transmis: 'Document transmis au SRIR',
  referentiel: 'Identité validée par le référentiel régional',
  etranger: 'Né à l’étranger',
  nouveauNe: 'Nouveau-né, enregistré sous le prénom « ENFANT 2 »',
  communeDisparue: 'Identité vérifiée, commune de naissance absente de la nomenclature',
};

/**
 * Keeps the day of an ISO date and turns it round: '1980-03-05T00:00:00' gives '05/03/1980'.
 */
const toDay = (date: string) => date.slice(0, 10).split('-').reverse().join('/');
/**
 * Shows the birth name, then the name used in the list, because the two can differ. A missing
 * patient gives a dash.
 */
const describe = (patient?: Patient) =>
  patient
    ? `${patient.nomNaissance} ${patient.prenomNaissance}, ${toDay(patient.dateNaissance)} (liste : ${patient.nomUsuel})`
    : '-';

export const identites: Section = {
  title: 'Identité des patients',
  tries: [
    'Avec le médecin de KESTRAL, pressez « + » dans « Dossiers » et cherchez une identité du tableau, sans ses accents.',
    `${DIRECTORY_ONLY.BirthLastName} ${DIRECTORY_ONLY.BirthFirstName}, née le ${toDay(DIRECTORY_ONLY.BirthDate)}, n’est que dans l’annuaire régional. Dans ZOLVA, le nom ${COMMON_NAME} seul donne trop de résultats.`,
    `Préremplissez avec le NIR ${NIRS.commune} (née en mars 1980) ou ${NIRS.pays} (né en juillet 1975 au Portugal).`,
    `${ENDED_COMMUNE.Name} est devenue ${MERGED_COMMUNE.Name} en 1973 : choisissez-la, puis changez la date de naissance.`,
    'L’infirmière ne peut ni modifier des traits stricts, ni faire un bris de glace, ni déclarer un décès.',
  ],
  draw: ({ seed }) => {
    // `horsCercle` comes from the known patients and is set after the spread, so it would win over
    // an identity of the same key.
    const known = EDITIONS.map((one) => ({
      ...knownIdentities(seed, one),
      horsCercle: knownPatient(seed, one, 'horsCercle'),
    }));
    return table(
      ['Identité', ...EDITIONS],
      (Object.keys(PARTICULARITES) as (keyof typeof PARTICULARITES)[]).map((name) =>
        [PARTICULARITES[name], ...known.map((patients) => describe(patients[name]))].map((text) => escape(text)),
      ),
    );
  },
};
