import type { PushMessage } from '@/platform/push/types';
import type { Region } from './region';
import type { Professionnel } from './seed/people';

/** The demonstration phones have an address for a token; the region posts nowhere else. */
const PHONE = /^http:\/\/(127\.0\.0\.1|localhost):\d+\/telephone-\d+\/push$/;

/** Sends a notification to every phone on which the professional is paired; gives how many took it. */
export async function notify({ state, outbox }: Region, person: Professionnel, message: PushMessage): Promise<number> {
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
