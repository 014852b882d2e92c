import type { EditionCode } from '@/core/config/types';
import type { PushMessage } from '@/platform/push/types';
import { notify } from '../notify';
import type { Region } from '../region';
import { choice, form, type Given, type Section, textInput } from './section';

const TYPES = ['message', 'visio', 'dossier', 'agenda', 'hospitalization', 'tache'];
const DETAILS = [
  ...['idConversation', 'patientId', 'eventId', 'hospitalizationId', 'patientStepAlertId'],
  ...['typeConversation', 'sourceConversation'],
];

function draw({ state, people }: Region): string {
  const paired = [...state.devices.values()].flatMap(({ idTechPs, model }) => {
    const person = people.get(idTechPs);
    return person ? [[idTechPs, `${person.libelle} (${person.edition}, ${model})`] as const] : [];
  });
  if (paired.length === 0) return '<p>Aucun téléphone connecté. Rechargez la page après une connexion.</p>';
  const fields = [
    choice('idTechPs', 'À', paired),
    choice('type', 'Type', TYPES),
    textInput('title', 'Titre'),
    textInput('body', 'Texte'),
    ...DETAILS.map((name) => textInput(name)),
  ];
  return form('/notifications', fields, 'Envoyer la notification');
}

/** A notification's data as the apps expect it: texts only. `data` is an object, or the fields of the page's form. */
function toMessage({ title, body, data, ...fields }: Given): PushMessage {
  const entries = Object.entries((data as Given | undefined) ?? fields).filter(([, value]) => value !== '');
  return {
    notification: { title: String(title ?? ''), body: String(body ?? '') },
    data: Object.fromEntries(entries.map(([name, value]) => [name, String(value)])),
  };
}

async function send(region: Region, { idTechPs, login, edition, ...message }: Given): Promise<object> {
  const person = idTechPs ? region.people.get(idTechPs) : region.people.findLogin(edition as EditionCode, login);
  return { telephones: person ? await notify(region, person, toMessage(message)) : 0 };
}

export const notifications: Section = { title: 'Envoyer une notification', draw, actions: { '/notifications': send } };
