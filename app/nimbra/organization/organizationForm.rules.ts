import { checkValidEmail, checkValidMobile } from '@/core/GenericFunctions';
import { readNames } from '@/core/helpers/typed';
import type { FreeOrganization, FreeOrganizationForm, Habilitation } from '../services/HabilitationService.types';

export type OrganizationForm = FreeOrganizationForm & Pick<Habilitation, 'Description'>;

const EMPTY: OrganizationForm = {
  Label: '',
  ShortLabel: '',
  Finess: '',
  Siret: '',
  Siren: '',
  Adresse: '',
  City: '',
  ZipCode: '',
  Responsable: '',
  Phone: '',
  Email: '',
  Description: '',
};

export function toOrganizationForm({ Address, ...fields }: FreeOrganization = {}): OrganizationForm {
  return { ...EMPTY, ...fields, Adresse: Address ?? '' };
}

export function toEntryForm(entry?: Habilitation): OrganizationForm {
  const form = toOrganizationForm(entry?.FreeOrganization ?? {});
  // In a care circle the address ends with the commune, which has a field of its own in this form.
  const zipCode = entry?.FreeOrganizationZipCode;
  const street = zipCode ? form.Adresse?.split(`, ${zipCode}`)[0] : form.Adresse;
  return { ...form, Adresse: street, Description: entry?.Description ?? '' };
}

export type Mistake = 'Label' | 'Phone' | 'Email';

/** The fields with errors. A stored phone number or e-mail address is checked only once it is changed. */
export function findMistakes({ Label, Phone, Email }: OrganizationForm, stored: OrganizationForm): Mistake[] {
  const checks = {
    Label: !Label,
    Phone: Phone && Phone !== stored.Phone && !checkValidMobile(Phone),
    Email: Email && Email !== stored.Email && !checkValidEmail(Email.toLowerCase()),
  };
  return (Object.keys(checks) as Mistake[]).filter((name) => checks[name]);
}

const NAMES = ['Label', 'ShortLabel', 'Adresse', 'Responsable', 'Email'] as const;

/** The form as it is sent, with its typed names as they were meant. */
export const readForm = (form: OrganizationForm, stored: OrganizationForm): OrganizationForm =>
  readNames(form, NAMES, stored);

export const toFreeOrganization = (form: OrganizationForm): FreeOrganization => ({
  Address: form.Adresse,
  City: form.City,
  Email: form.Email,
  ExternalId: form.ExternalId,
  ExternalType: form.ExternalType,
  Finess: form.Finess,
  FunctionalId: form.FunctionalId,
  Id: form.Id,
  Label: form.Label,
  Phone: form.Phone,
  Responsable: form.Responsable,
  ShortLabel: form.ShortLabel,
  Siren: form.Siren,
  Siret: form.Siret,
  ZipCode: form.ZipCode,
});
