import { type EndpointKey, ENDPOINTS } from '@/core/config/endpoints';
import { type Answer, readFields, Refusal, type RegionRequest, type Reply } from './answers/types';
import { formsOf } from './coordination/forms';
import type { Region } from './region';

/**
 * The region as the servers of another operator might be, which keep all that the apps are promised and do the other
 * plausible thing wherever nothing is said. `--other-answers` turns this on.
 */

type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** These lists are promised in an order. */
const ORDERED = /^(listeEchanges|listeDocuments|StepContents)$/;

const isId = (name: string) => /^id[A-Z]|Id$/.test(name);

function otherId(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && /^[1-9]\d{0,14}$/.test(value) ? Number(value) : value;
}

const INSTANT = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/;

/** Writes an instant as local time, without a zone. */
function withoutZone(text: string): string {
  const date = new Date(text);
  return new Date(date.getTime() - date.getTimezoneOffset() * 60000).toISOString().slice(0, -1);
}

/** In these fields "false" means something else than a missing value. */
const KEPT_WHEN_FALSE = /^(IsDone|HasBeenConnectedRecently|EstMorale)$/;

/** The texts of messages may hold tags. Other comments, such as a document's, are plain texts. */
const HTML = /^commentaire/;

const isLeftOut = (name: string, value: unknown) =>
  value === 0 || value === null || (value === false && !KEPT_WHEN_FALSE.test(name));

/** The keys of some records are data, such as identifiers: an unknown one would be one more entry. */
const isMap = (fields: Fields) => Object.keys(fields).every((key) => /^\d/.test(key));

/** A place in a list that no former order explains: an edited record comes back as it was. */
function placeOf(entry: unknown): string {
  const id = isFields(entry) ? Object.entries(entry).find(([name]) => isId(name))?.[1] : undefined;
  return String(id ?? '');
}

interface Manner {
  /** Identifiers may be texts or numbers. */
  hasFreeIds?: boolean;
  isOrdered?: boolean;
}

function vary(value: unknown, manner: Manner, name = ''): unknown {
  if (Array.isArray(value)) {
    const list = value.map((one) => vary(one, manner, name));
    if (list.length === 0) return null;
    const isOrdered = manner.isOrdered || ORDERED.test(name);
    return isOrdered ? list : list.sort((one, other) => placeOf(other).localeCompare(placeOf(one)));
  }
  if (isFields(value)) {
    const kept = Object.entries(value).filter((entry) => !isLeftOut(...entry));
    const fields = Object.fromEntries(kept.map(([key, one]) => [key, vary(one, manner, key)]));
    return isMap(value) ? fields : { ...fields, ajouteDepuis: { valeurs: [null, 1] } };
  }
  if (manner.hasFreeIds && isId(name)) return otherId(value);
  if (typeof value !== 'string') return value;
  if (INSTANT.test(value)) return withoutZone(value);
  return HTML.test(name) ? value.replaceAll('\n', '<br/>') : value;
}

interface Rule extends Manner {
  /** Changes the request before the region reads it. */
  ask?: (request: RegionRequest) => void;
  /** Changes the value that the region answers. */
  give?: (value: never) => unknown;
  /** The app is promised each value of this answer. */
  isPromised?: true;
}

const withSmallerPages: Rule['ask'] = ({ parameters }) => {
  parameters.limit = String(Number(parameters.limit) - 1);
};

const withFewerRows: Rule = {
  hasFreeIds: true,
  ask(request) {
    const query = readFields(request);
    query.pageSize = Number(query.pageSize) - 1;
  },
};

const withUnknownNews = (news: Fields[]) =>
  news.flatMap((item, index) =>
    index === 0 ? [item, { ...item, Id: 1, Domaine: 'AJOUTE_DEPUIS', ActionName: 'AJOUTE_DEPUIS', Data: null }] : item,
  );

const withUnknownType = (counts: Fields) => ({ ...counts, AjouteDepuis: { tous: 1 } });

const ofPlatform = (rules: Partial<Record<EndpointKey, Rule>>) =>
  Object.entries(rules).map(([key, rule]): [string, Rule] => [
    `/${ENDPOINTS[key as EndpointKey].replace(/^\//, '')}`,
    rule,
  ]);

/** The rules of single answers, by their address. */
const RULES = new Map<string, Rule>([
  // A switch that is sent replaces the app's own, one that isn't sent doesn't.
  ['/api/Configuration/GetFeaturesConfigurationsMobile', { isPromised: true }],
  ['/api/v2/configs/GetFeaturesConfigurationsMobile', { isPromised: true }],
  // An expert's preference that is sent offers a field, even if it is "false".
  ['/api/sollicitation/preferences-sollicitation', { isPromised: true }],
  ['/api/v2/conversations', withFewerRows],
  ['/api/v2/mails', withFewerRows],
  ['/api/v2/conversations/non-lues/count', { give: withUnknownType }],
  ...ofPlatform({
    patient_searchPatients: { ask: withSmallerPages },
    patient_searchPatientsMobile: { ask: withSmallerPages },
    patient_getAlertForDashboard: {
      ask: withSmallerPages,
      give: ({ Alerts }: { Alerts: unknown[] }) => ({ Alerts, Count: Alerts.length }),
    },
    patient_patientNews: { isOrdered: true, give: withUnknownNews },
    patient_loadMoreNews: { isOrdered: true },
    patient_getPatientSteps: { isOrdered: true },
    // The dates of stays are in UTC.
    patient_getHospitalizations: { isPromised: true },
    patient_getPatientStatusesForHistoric: {
      give: (statuses: { EndDate?: string | null }[]) => statuses.filter(({ EndDate }) => EndDate),
    },
    patient_updatePatientStep: {
      ask(request) {
        const fields = readFields(request);
        fields.WorkflowInstanceVersionId = formsOf(request).get(Number(fields.PatientStepId))?.version;
      },
    },
  }),
]);

/** Whether the answer is about conversations, whose identifiers may be texts or numbers. */
const isMessaging = ({ path }: Answer) => /^\/api\/(v2\/(conversations|mails|documents)|Messagerie)\b/.test(path);

/** Answers a request in the other way. */
export async function answerOtherwise(answer: Answer, request: RegionRequest): Promise<Reply> {
  const rule = RULES.get(answer.path) ?? { hasFreeIds: isMessaging(answer) };
  rule.ask?.(request);
  let reply: Reply;
  try {
    reply = await answer.reply(request);
  } catch (error) {
    const isForgotten = error instanceof Refusal && error.status === 404 && /-?travail/i.test(answer.path);
    throw isForgotten ? new Refusal(400, error.body) : error;
  }
  if (rule.isPromised || !String(reply.headers?.['Content-Type']).includes('json')) return reply;
  const value: unknown = JSON.parse(String(reply.body));
  const varied = vary(rule.give ? rule.give(value as never) : value, rule);
  return varied === null ? { status: 204 } : { ...reply, body: JSON.stringify(varied) };
}

interface Packet {
  data: [string, ...unknown[]];
}

/** Sends each live event late and twice, and tells no inbox of an unread number that hasn't changed. */
export function announceOtherwise(
  { people, messagerieOf }: Region,
  adapter: { broadcast(packet: Packet, options: { rooms: Set<string> }): void },
): void {
  const known = new Map<string, number>();
  const hasChanged = (room: string) => {
    const person = people.get(room.replace('inbox ', ''));
    if (!person) return true;
    const count = messagerieOf(person.edition).inboxOf(person.idTechPs).unread.length;
    const isNew = known.get(room) !== count;
    known.set(room, count);
    return isNew;
  };
  const broadcast = adapter.broadcast.bind(adapter);
  adapter.broadcast = (packet, options) => {
    const isNumber = packet.data[0] === 'conversation-nb-non-lus-changed';
    const rooms = new Set([...options.rooms].filter((room) => !isNumber || hasChanged(room)));
    for (const delay of [400, 900]) setTimeout(() => broadcast(packet, { ...options, rooms }), delay);
  };
}
