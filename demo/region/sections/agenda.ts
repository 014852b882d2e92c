/*
 * Describes what to try with tasks and the agenda. Titles come from the constants of the
 * coordination data, so a renamed event or task is renamed here too.
 */
import { EVENEMENTS } from '../coordination/agenda';
import { TACHES } from '../coordination/tasks';
import type { Section } from './section';

/**
 * Days such as « demain » or « dans neuf jours » are plain text: if the event moves, the sentence
 * must be changed by hand.
 */
export const agenda: Section = {
  title: 'Tâches et agenda',
  tries: [
    'Avec le médecin de KESTRAL, ouvrez un dossier et confiez un « Soin à domicile » à l’infirmière. Elle le trouve sous « Tâches », dans le menu de « Dossiers » ; chacun y garde son statut.',
    `« ${TACHES.complete} » a un commentaire mis en forme, un fichier, un rappel et un proche du patient. ZOLVA n’a pas de tâches.`,
    `Sous « Agenda », le médecin a aujourd’hui un événement privé, un annulé, un clôturé et un inaccessible ; demain « ${EVENEMENTS.long} » et « ${EVENEMENTS.rcp} » ; dans neuf jours « ${EVENEMENTS.complet} », dont MIRVO montre le document.`,
    'Un « Rendez-vous » a des programmes et des rappels au patient, un « Atelier » une liste de titres. Une série sans occurrence est refusée.',
  ],
};
