/*
 * Draws a form for each professional with a connected phone, and sends the chosen notification.
 * `listTargets` builds the possible messages by name: the form offers those names, and `send`
 * builds the list again to find the message. The records are thus looked up twice, and the name is
 * the link between both.
 */
import type { EditionCode } from '@/core/config/types';
import type { PushMessage } from '@/platform/push/types';
import { eventsOf } from '../coordination/agenda';
import { knownDossier } from '../coordination/dossiers';
import { FEED_USER, staysOf } from '../coordination/stays';
import { tasksOf } from '../coordination/tasks';
import type { Conversation } from '../messagerie/records';
import { aboutConversation, aboutDossier, aboutEvent, aboutStay, aboutTask, notify } from '../notify';
import { escape } from '../pages/html';
import type { Given } from '../readGiven';
import type { Region } from '../region';
import type { Professionnel } from '../seed/people';
import { choice, form, type Section } from './section';

/** The possible targets of a notification, by the name that the page shows; undefined if the professional has none. */
type Targets = Record<string, PushMessage | undefined>;

/** An identifier that no record has. */
const GONE = 99_999_999;

/**
 * Offers the first conversation of each type that the professional holds. A type he does not have
 * gives undefined, which `drawForm` hides and `send` refuses.
 */
function listMessagingTargets(region: Region, { edition, idTechPs }: Professionnel): Targets {
  const held = region.messagerieOf(edition).heldBy(idTechPs);
  const first = (wanted: Conversation['type']) => held.find(({ type }) => type === wanted);
  const about = (conversation?: Conversation) => conversation && aboutConversation(conversation);
  // Kept in a variable because the video call concerns the same conversation as the chat message.
  const chat = first('Conversation');
  return {
    'Une discussion': about(chat),
    'Un mail': about(first('MSS')),
    'Un courrier': about(first('Courrier')),
    'Un résultat': about(first('Resultat')),
    'Un appel vidéo': chat && {
      notification: { title: 'Un confrère', body: 'vous appelle en vidéo' },
      data: { type: 'visio', idConversation: chat.idConversation },
    },
    'Une discussion disparue': aboutConversation({ idConversation: `${GONE}`, type: 'Conversation', source: 'Chat' }),
  };
}

/**
 * Targets about patients, for the editions other than VORNE. Those built on `GONE` let one try a
 * notification whose record cannot be found.
 */
function listPatientTargets(region: Region, person: Professionnel): Targets {
  if (person.edition === 'VORNE') return {};
  const place = { region, edition: person.edition };
  const dossier = knownDossier(place, 'complet');
  // The first stay serves the ordinary notification. The one from the hospital feed is sought
  // among the others, so the two never show the same stay.
  const [stay, ...otherStays] = staysOf(place).values();
  const fedStay = otherStays.find(({ createdBy: [author] }) => author === FEED_USER.Id);
  // Events and tasks hold users as numbers while `idTechPs` is a string, so without this
  // conversion no match would be found.
  const id = Number(person.idTechPs);
  // An event without patients is passed over, even if the professional takes part in it.
  const event = [...eventsOf(place).values()].find(
    ({ userIds, patients }) => userIds.includes(id) && patients.length > 0,
  );
  // Takes the last task in the list in which he has a status.
  const task = tasksOf(place).findLast(({ statuses }) => statuses.has(id));
  return {
    'Un dossier': dossier && aboutDossier(dossier.id),
    'Un événement': event && aboutEvent(event.id),
    'Une tâche': task && aboutTask(task.id),
    'Une hospitalisation': stay && aboutStay(stay.Id, stay.patientId),
    'Une hospitalisation venue du flux hospitalier': fedStay && aboutStay(fedStay.Id, fedStay.patientId),
    'Un dossier disparu': aboutDossier(GONE),
    'Un événement disparu': aboutEvent(GONE),
    'Une hospitalisation disparue': dossier && aboutStay(GONE, dossier.id),
    'Une tâche disparue': aboutTask(GONE),
  };
}

/**
 * Both lists share one set of names, so a name used in both would keep the patient target.
 */
const listTargets = (region: Region, person: Professionnel): Targets => ({
  ...listMessagingTargets(region, person),
  ...listPatientTargets(region, person),
});

function drawForm(region: Region, person: Professionnel): string {
  const { edition, login, libelle } = person;
  // `flatMap` drops the names whose message is undefined.
  const names = Object.entries(listTargets(region, person)).flatMap(([name, message]) => (message ? name : []));
  // The choice holds just a name, so `send` needs these two fields to find the professional again.
  const hidden = Object.entries({ edition, login }).map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escape(value)}">`,
  );
  return form('/notifications', [...hidden, choice('cible', `À ${libelle} (${edition})`, names)], 'Envoyer');
}

/**
 * A `Set` of professionals, so that someone with two phones gets one form. Devices whose owner is
 * not among the region's people are skipped.
 */
function draw(region: Region): string {
  const paired = new Set(
    [...region.state.devices.values()].flatMap(({ idTechPs }) => region.people.get(idTechPs) ?? []),
  );
  if (paired.size === 0) return '<p>Aucun téléphone connecté. Rechargez la page après une connexion.</p>';
  return [...paired].map((person) => drawForm(region, person)).join('');
}

/**
 * Looks the target up at the time of sending, so the message concerns the records as they are now,
 * not as when the form was drawn. An unknown login or name, or a target that has gone since,
 * throws before anything is sent.
 */
async function send(region: Region, { edition, login, cible }: Given): Promise<object> {
  const person = region.people.findLogin(edition as EditionCode, login);
  const message = person && listTargets(region, person)[String(cible)];
  if (!message) throw new SyntaxError('This professional has no such target.');
  return { message, telephones: await notify(region, person, message) };
}

/**
 * The key in `actions` must stay the path that `drawForm` gives to its form.
 */
export const notifications: Section = {
  title: 'Portail et notifications',
  tries: [
    'Dans KESTRAL, ouvrez l’onglet du portail : « Imagerie » ouvre son application, « Dossier patient » propose d’ajouter un patient.',
    'Dans VORNE, le portail et ses liens s’ouvrent déjà connectés ; le lien « Aide » est refusé.',
    'Fermez l’onglet du médecin et écrivez-lui. Ouvrez la notification sur la page des téléphones, puis son téléphone : après le code, la discussion s’ouvre.',
    'Une notification envoyée d’ici attend sur la page des téléphones, tant que l’onglet du téléphone est caché ou fermé.',
  ],
  draw,
  actions: { '/notifications': send },
};
