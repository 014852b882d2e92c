/*
 * Turns a fixed list of categories into rows of alert settings, one for each category and one for
 * each alert in it, and keeps separate rows for each person. `alertConfigsOf` hands out the stored
 * objects themselves, so a change made to one of them is what `acceptsPush` reads next.
 */
import type { AlertUserConfig } from '@/nimbra/user/user.types';
import type { Professionnel } from '../seed/people';
import { type Place, recordsOf } from './records';

interface Category {
  label: string;
  isOff?: boolean;
  /** `type` is the one in the notification's data. An alert without a type is never sent to phones. */
  alerts: { label: string; type?: string }[];
}

/**
 * The identifiers come from the positions, so a category or alert inserted before others renumbers
 * those after it.
 */
const CATEGORIES: Category[] = [
  {
    label: 'Messagerie',
    alerts: [
      { label: 'Nouveau message', type: 'message' },
      { label: 'Appel vidéo', type: 'visio' },
      { label: 'Résumé quotidien' },
    ],
  },
  {
    label: 'Dossier patient',
    alerts: [
      { label: 'Dossier modifié', type: 'dossier' },
      { label: 'Hospitalisation', type: 'hospitalization' },
    ],
  },
  {
    label: 'Organisation',
    alerts: [
      { label: 'Rendez-vous', type: 'agenda' },
      { label: 'Nouvelle tâche', type: 'tache' },
    ],
  },
  { label: 'Vie du réseau', isOff: true, alerts: [{ label: 'Lettre d’information', type: 'actualite' }] },
  { label: 'Rapports', alerts: [{ label: 'Rapport d’activité' }] },
];

export const CHANNELS = [
  'AcceptApplicationAlert',
  'AcceptMailAlert',
  'AcceptPushAlert',
  'AcceptSMSAlert',
  'AcceptMssAlert',
] as const;

/**
 * Push is missing here because its value depends on the row: on the category's `isOff`, or on
 * whether the alert has a type.
 */
const USUAL = { AcceptApplicationAlert: true, AcceptMailAlert: true, AcceptSMSAlert: false, AcceptMssAlert: false };

interface Row {
  config: AlertUserConfig;
  type?: string;
}

const seedRows = (): Row[] =>
  CATEGORIES.flatMap(({ label, isOff, alerts }, index) => {
    const common = { ...USUAL, AlertCategoryId: index + 1 };
    // Categories get 10, 20 and so on, and their alerts the numbers after: "Messagerie" is 10 and
    // its alerts are 11, 12 and 13. A tenth alert would take the number of the next category.
    const Id = common.AlertCategoryId * 10;
    // The row of the category itself, recognised by its null `AlertId`.
    return [
      { config: { ...common, Id, AlertId: null, AlertLabel: label, AcceptPushAlert: !isOff } },
      ...alerts.map(({ label: AlertLabel, type }, at) => {
        const AlertId = Id + at + 1;
        const push = { IsPushAlert: Boolean(type), AcceptPushAlert: Boolean(type) };
        return { type, config: { ...common, Id: AlertId, AlertId, AlertLabel, ...push } };
      }),
    ];
  });

const rowsByPerson = recordsOf(() => new Map<string, Row[]>());

function rowsOf(place: Place, { idTechPs }: Professionnel): Row[] {
  // The rows are made when a person is first asked about, then stored, so that later changes
  // aren't lost.
  const rows = rowsByPerson(place).get(idTechPs) ?? seedRows();
  rowsByPerson(place).set(idTechPs, rows);
  return rows;
}

export const alertConfigsOf = (place: Place, person: Professionnel) =>
  rowsOf(place, person).map(({ config }) => config);

/**
 * Whether the person accepts notifications of this type: the alert and its category must both be on. A type without
 * an alert can't be refused.
 */
export function acceptsPush(place: Place, person: Professionnel, type: unknown): boolean {
  // Rows without a type hold undefined, so `row.type` is tested first; otherwise a notification
  // without a type would match one of them.
  const alert = rowsOf(place, person).find((row) => row.type && row.type === type)?.config;
  if (!alert) return true;
  const category = alertConfigsOf(place, person).find(
    ({ AlertId, AlertCategoryId }) => AlertId === null && AlertCategoryId === alert.AlertCategoryId,
  );
  // For 'actualite' the alert is on but its category is off, so the answer is false until the
  // category is turned on.
  return alert.AcceptPushAlert && category?.AcceptPushAlert === true;
}
