import { checkValidEmail, checkValidMobile } from '@/core/GenericFunctions';
import { readNames } from '@/core/helpers/typed';
import { type Id, isSameId } from '@/core/ids';
import { OTHER } from '../directory/person.rules';
import type { Habilitation, HabilitationRole } from '../services/HabilitationService.types';

const TEXTS = {
  Registration: '',
  Email: '',
  Phone: '',
  Mobile: '',
  Establishment: '',
  Unit: '',
  Address: '',
  City: '',
  ZipCode: '',
  LienPatient: '',
  RPPS: '',
  Description: '',
  ProfessionLabel: '',
  SpecialityLabel: '',
};
const SWITCHES = { IsProfessionnel: false, CanAccessPatientFile: false, IsInformed: false, ListeRouge: false };

export type PersonSwitch = keyof typeof SWITCHES;
export type PersonText = keyof typeof TEXTS | 'FirstName' | 'LastName';

export type PersonForm = typeof TEXTS &
  typeof SWITCHES & {
    /** Undefined until somebody types a name: only then, or when saving, is a missing name an error. */
    FirstName?: string;
    LastName?: string;
    ProfessionId: Id | null;
    SpecialityId: Id | null;
    Roles: HabilitationRole[];
  };

export function toPersonForm(entry?: Habilitation): PersonForm {
  const empty = { ...TEXTS, ...SWITCHES, ProfessionId: null, SpecialityId: null, Roles: [] };
  if (!entry) return empty;
  const stored = { ...entry, ...entry.FreeUser } as Record<string, unknown>;
  const absent = { ...empty, FirstName: '', LastName: '', ProfessionId: OTHER, SpecialityId: OTHER };
  return Object.fromEntries(Object.entries(absent).map(([name, value]) => [name, stored[name] ?? value])) as PersonForm;
}

export type Mistake = 'FirstName' | 'LastName' | 'City' | 'ProfessionId' | 'Phone' | 'Mobile' | 'Email';

/**
 * Whether the city is mandatory: a professional who gets access or is informed is looked up in the regional
 * directory by city and profession.
 */
export const needsCity = (form: PersonForm): boolean =>
  form.IsProfessionnel && (form.CanAccessPatientFile || form.IsInformed);

/**
 * The fields with errors. Until the person saves, untouched names and contacts made of blanks are accepted. A stored
 * phone number or e-mail address is checked only once it is changed.
 */
export function findMistakes(form: PersonForm, isSaving: boolean, stored = toPersonForm()): Mistake[] {
  const isMissing = (name: string | undefined) => (name === undefined ? isSaving : !name.trim());
  const fails = (name: 'Phone' | 'Mobile' | 'Email', check: (text: string) => boolean) => {
    const text = form[name];
    return text !== stored[name] && Boolean(isSaving ? text : text.trim()) && !check(text);
  };
  const checks: Record<Mistake, boolean> = {
    FirstName: isMissing(form.FirstName),
    LastName: isMissing(form.LastName),
    City: needsCity(form) && !form.City,
    ProfessionId: needsCity(form) && !form.ProfessionId,
    Phone: fails('Phone', checkValidMobile),
    Mobile: fails('Mobile', checkValidMobile),
    Email: fails('Email', (text) => checkValidEmail(text.toLowerCase())),
  };
  return (Object.keys(checks) as Mistake[]).filter((name) => checks[name]);
}

const NULL_WHEN_EMPTY = [
  ...(['FirstName', 'LastName', 'Email', 'Address', 'City', 'ZipCode', 'LienPatient', 'ProfessionLabel'] as const),
  ...(['SpecialityLabel', 'Establishment', 'Unit', 'RPPS', 'Description'] as const),
];

const NAMES = ['FirstName', 'LastName', 'Email', 'Address', 'Establishment', 'Unit'] as const;

const toKnownId = (id: Id | null) => (!id || isSameId(id, OTHER) ? null : Number(id));

/** The record to save. Fields that the switches hide are sent too. */
export function toFreePerson(typed: PersonForm, entry?: Habilitation) {
  const form = readNames(typed, NAMES, toPersonForm(entry));
  return {
    ...form,
    ...(Object.fromEntries(NULL_WHEN_EMPTY.map((name) => [name, form[name] || null])) as Record<
      (typeof NULL_WHEN_EMPTY)[number],
      string | null
    >),
    ProfessionId: toKnownId(form.ProfessionId),
    SpecialityId: toKnownId(form.SpecialityId),
    FreeUser: entry ? { Id: entry.FreeUser?.Id } : {},
  };
}
