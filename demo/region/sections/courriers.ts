/*
 * Shows the patients of VORNE with their access at the start, then the letters that the state has
 * recorded. Both tables are drawn from the region on each call.
 */
import { hasPortalAccount } from '../answers/patients';
import { escape } from '../pages/html';
import type { Region } from '../region';
import { FOLLOWED_AT_START, type Patient } from '../seed/patients';
import { nameTypePiece } from '../seed/typesPieces';
import { type Section, table } from './section';

/**
 * The index must be the patient's rank among those of VORNE, in seed order: ranks below
 * `FOLLOWED_AT_START` mean full access, whatever `aDesIntervenants` says. The cells are plain
 * text, which `drawPatients` escapes.
 */
function describePatient(region: Region, patient: Patient, index: number): string[] {
  // Traits that do not apply are false or undefined, and the filter below drops them before the
  // join.
  const traits = [
    index < FOLLOWED_AT_START ? 'suivi, accès complet' : patient.aDesIntervenants ? 'accès partiel' : 'sans accès',
    patient.supprime && 'désactivé',
    patient.habilitationDossier?.StatutHabilitationDossier,
  ];
  return [
    patient.libelle,
    traits.filter(Boolean).join(', '),
    hasPortalAccount(region, patient) ? 'oui' : 'non',
    patient.adresse.ville,
  ];
}

function drawPatients(region: Region): string {
  // Two rows more than the followed patients, so that the table also shows some whose access is
  // not full.
  const patients = region.seed.patients.filter(({ edition }) => edition === 'VORNE').slice(0, FOLLOWED_AT_START + 2);
  const rows = patients.map((patient, index) => describePatient(region, patient, index).map(escape));
  return table(['Patient de VORNE', 'Au départ', 'Compte Orlisse', 'Ville'], rows);
}

function drawLetters({ state }: Region): string {
  const rows = state.courriers.map(({ auteur, patient, pieces, copies }) => [
    auteur.libelle,
    patient.libelle,
    pieces
      .map(({ libelle, idTypePiece, date }) => `${libelle} (${nameTypePiece(idTypePiece)}, ${date.slice(0, 10)})`)
      .join(', '),
    copies.join(', '),
  ]);
  // The last recorded letter comes first. `reverse` works in place, but on the new array of rows,
  // so the state keeps its order.
  return table(
    ['Courrier de', 'Patient', 'Documents', 'Copies'],
    rows.reverse().map((cells) => cells.map(escape)),
  );
}

export const courriers: Section = {
  title: 'Patients et courriers',
  tries: [
    'Dans VORNE, « Rechercher un patient » du portail ouvre les patients suivis. Dans l’annuaire régional, « ar » en trouve de chaque niveau d’accès, et « e » en trouve trop.',
    'Envoyez un document par le « + » de la boîte de réception : le type « Compte rendu d’imagerie », dans « Résultats », a des sous-types.',
    'Dans VORNE, cochez « Partager sur Orlisse » pour un patient sans compte, créez-le sur la page proposée, puis cochez de nouveau.',
  ],
  draw: (region) => drawPatients(region) + drawLetters(region),
};
