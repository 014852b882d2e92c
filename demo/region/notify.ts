import type { PushMessage } from '@/platform/push/types';
import type { Conversation } from './messagerie/records';
import { acceptsPush } from './coordination/alertConfigs';
import type { Region } from './region';
import type { Professionnel } from './seed/people';

/** The push tokens of the demonstration phones are addresses of this form. The region sends to no other address. */
const PHONE = /^http:\/\/(127\.0\.0\.1|localhost):\d+\/telephone-\d+\/push(\?\d+)?$/;

/**
 * Sends a notification to the professional's paired phones, unless he refuses this type. Gives the
 * number of phones that took it.
 */
export async function notify(region: Region, person: Professionnel, message: PushMessage): Promise<number> {
  const { state, outbox } = region;
  if (!acceptsPush({ region, edition: person.edition }, person, message.data?.type)) return 0;
  const devices = [...state.devices.values()].filter(({ idTechPs }) => idTechPs === person.idTechPs);
  const results = await Promise.all(
    devices.map(async ({ token, model }) => {
      if (!PHONE.test(token)) return false;
      const answer = await fetch(token, { method: 'POST', body: JSON.stringify(message) }).catch(() => undefined);
      if (!answer?.ok) return false;
      const { title, body = '' } = message.notification ?? {};
      outbox.send(person, { moyen: 'notification', adresse: model, objet: title, texte: body });
      return true;
    }),
  );
  return results.filter(Boolean).length;
}

/** Notifies each of these accounts once, except the one that caused the event. */
export function notifyAll(region: Region, ids: unknown[], sender: string, message: PushMessage): void {
  for (const person of new Set(ids.map((id) => region.people.get(id)))) {
    if (person && person.idTechPs !== sender) void notify(region, person, message);
  }
}

/**
 * Makes a notification. It may show on a locked phone, so it names no patient and quotes no
 * message. Its data are texts.
 */
const about = (title: string, body: string, data: Record<string, string | number>): PushMessage => ({
  notification: { title, body },
  data: Object.fromEntries(Object.entries(data).map(([name, value]) => [name, String(value)])),
});

const TITLES: Partial<Record<Conversation['type'], string>> = { MSS: 'Nouveau mail', Courrier: 'Nouveau courrier' };

export const aboutConversation = (
  { idConversation, type, source }: Pick<Conversation, 'idConversation' | 'type' | 'source'>,
  author = 'Un correspondant',
) =>
  about(TITLES[type] ?? 'Nouveau message', `${author} vous a écrit.`, {
    type: 'message',
    idConversation,
    typeConversation: type,
    sourceConversation: source,
  });

export const aboutDossier = (patientId: number) =>
  about('Dossier suivi', 'Il y a du nouveau dans un dossier que vous suivez.', { type: 'dossier', patientId });

export const aboutEvent = (eventId: number) =>
  about('Nouveau rdv', 'Vous avez un nouveau rdv.', { type: 'agenda', eventId });

export const aboutStay = (hospitalizationId: number, patientId: number) =>
  about('Nouvelle hospitalisation', 'Un de vos patients est hospitalisé.', {
    type: 'hospitalization',
    hospitalizationId,
    patientId,
  });

export const aboutTask = (patientStepAlertId: number) =>
  about('Nouvelle tâche', 'Vous avez une nouvelle tâche.', { type: 'tache', patientStepAlertId });
