import { FilterDatePatientSlash } from '@/core/dates';
import type { FormRecord } from '../services/FormService.types';
import { describeActor } from '../sharing/describeActor';
import type { User } from '../user/user.types';

const STATE_TEXTS = new Map<unknown, string>([
  ['ENCOURS', 'dossier en cours'],
  ['PLANIFIE', 'dossier planifié'],
  ['CLOTURE', 'dossier cloturé'],
  ['ANNULE', 'dossier annulé'],
]);

export const getStateText = ({ State }: FormRecord) => STATE_TEXTS.get(State) ?? 'état du dossier inconnu';

export const getShareText = ({ ShareStatus }: FormRecord) =>
  ['Public', 'Partagé', 'Privé'].find((mode) => ShareStatus?.includes(mode))?.toLowerCase() ??
  'état de partage inconnu';

type Person = User | null | undefined;

/** Describes a step in the history of a form. Without a date, it hasn't happened. */
const describe = (verb: string, date: string | null | undefined, connected: Person, account: Person) =>
  date
    ? `${verb} le ${FilterDatePatientSlash(date)} par ${describeActor(connected, account, { nameOf: (one) => one.FullName })}`
    : [];

export const getHistory = (form: FormRecord): string[] =>
  [
    describe('créé', form.CreationDate, form.CreatorConnectedUser, form.Creator),
    describe('modifié', form.LastUpdateDate, form.LastUpdateConnectedUser, form.LastUpdateUser),
  ].flat();

export function getCreatorNames({ Creator }: FormRecord) {
  const [first, second] = Creator?.libellePsIdentifie?.split(' ') ?? [];
  return { firstName: Creator?.FirstName ?? first, lastName: Creator?.LastName ?? second };
}
