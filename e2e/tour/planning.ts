/*
 * Tours the tasks and the agenda, each on its own phone and in its own edition. Both walks first
 * look at an existing entry, go back, and then start a new one from a patient's record. They leave
 * their forms through the back and quit steps, which must match the number of screens opened, or
 * the next tap would look for its button on the wrong screen.
 */
import { TACHES } from '../../demo/region/coordination/tasks';
import { COMPTES } from '../../demo/region/seed/accounts';
import { findPatient, openRecord } from '../support/patients';
import { pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

/**
 * Chooses by the visible label of the option. The exact name keeps "Type d'événement" and similar
 * fields apart when one name is part of another.
 */
const select = ({ page }: Guide, name: string, label: string) =>
  page.getByRole('combobox', { name, exact: true }).selectOption({ label });

export async function walkTasks(world: World): Promise<void> {
  const guide = new Guide(await pairWithPin(world, 21, COMPTES.KESTRAL.medecin));
  await guide.open('Task', /Dossiers/, 'Ouvrir le menu', 'Tâches');
  await guide.tap('Dates');
  await guide.inspect('Task-dates');
  await guide.tap('Fermer');
  await guide.open('AddTask', new RegExp(`^${TACHES.complete}`));
  await guide.glance('ConsultNote', 'Lire le commentaire');
  await guide.page.getByText(/^Fichier : /).scrollIntoViewIfNeeded();
  await guide.stop('AddTask', 'end');
  // The file may open in a new window or arrive as a download, so both waits start before the tap
  // and the first to succeed counts. The other one times out later without harm, because the race
  // has already settled and absorbs its rejection.
  const viewer = Promise.race([guide.page.waitForEvent('popup'), guide.page.waitForEvent('download')]);
  await guide.tap('Ouvrir le fichier');
  const shown = await viewer;
  // A Playwright page has a close method and a download has none, so this test tells the two apart
  // and closes only a window.
  if ('close' in shown) await shown.close();
  await guide.back();
  await guide.open('TaskRecipientsList', 'Nouveau', 'Créer une tâche', 'Destinataires');
  await guide.tap('Nouveau', 'Ajouter une structure');
  await guide.stop('SelectableList', 'structures');
  await guide.back(4);

  await openRecord(guide.page, findPatient('complet'));
  await guide.tap('Nouveau', 'Ajouter une tâche');
  await select(guide, 'Type de tâche', 'Entretien familial');
  await guide.tap('Autre(s) patient(s) concerné(s)');
  await guide.stop('SelectableList', 'relatives');
}

/** Walks through the agenda, in the edition that shows the documents of an event. */
export async function walkAgenda(world: World): Promise<void> {
  const guide = new Guide(await pairWithPin(world, 121, COMPTES.MIRVO.medecin, 'MIRVO'));
  const patient = findPatient('complet', 'MIRVO');
  // The region's "today" is that of Paris: the phone gets the same time zone.
  const session = await guide.page.context().newCDPSession(guide.page);
  // The override goes through the DevTools protocol, which Playwright offers for Chromium only. It
  // is in place before the agenda opens, so that dates near midnight fall on the same day on the
  // phone and in the region.
  await session.send('Emulation.setTimezoneOverride', { timezoneId: 'Europe/Paris' });
  await guide.open('Agenda', /Dossiers/, 'Ouvrir le menu', 'Agenda');
  await guide.open('AgendaEvent', /Entretien personnel/);
  await guide.open('AgendaEditEvent', 'Modifier');
  await guide.tap('Annuler');
  await select(guide, "Raison de l'annulation", 'Autre');
  await guide.inspect('AgendaEditEvent-cancel');
  await guide.tap('Fermer');
  await guide.back(2);

  await guide.tap('Nouvel événement');
  await select(guide, "Type d'événement", 'Atelier');
  await select(guide, 'Titre', 'Alimentation');
  await guide.stop('AgendaNewEvent', 'titles');
  await guide.back();
  await guide.tap('Quitter');
  await guide.back();

  await openRecord(guide.page, patient);
  await guide.tap('Nouveau', 'Ajouter un RDV');
  await select(guide, "Type d'événement", 'Rendez-vous');
  await guide.stop('AgendaNewEvent');
  await guide.open('CreateReccurence', 'Récurrence : Jamais');
  // Each type of recurrence gets a stop of its own, named after it.
  for (const type of ['Quotidien', 'Hebdomadaire', 'Mensuel']) {
    await select(guide, 'Type de récurrence', type);
    await guide.stop('CreateReccurence', type);
  }
  await guide.back();
  await guide.tap('Quitter');
  await guide.open('PatientInEvent', new RegExp(`^${patient.nomUsuel}`), 'Rappel par SMS');
  await guide.back();
  await guide.page.getByText('Ajouter un document').scrollIntoViewIfNeeded();
  await guide.stop('AgendaNewEvent', 'end');
}
