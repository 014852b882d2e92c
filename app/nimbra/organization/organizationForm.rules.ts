import type { FreeOrganization, FreeOrganizationForm, Habilitation } from '../services/HabilitationService.types';

export type OrganizationForm = FreeOrganizationForm & Pick<Habilitation, 'Description'>;

const EMPTY: OrganizationForm = {
  ...{ Label: '', ShortLabel: '', Finess: '', Siret: '', Siren: '', Adresse: '', City: '', ZipCode: '' },
  ...{ Responsable: '', Phone: '', Email: '', Description: '' },
};

export function toOrganizationForm(entry?: Habilitation, organization?: FreeOrganization | null): OrganizationForm {
  const { Address, ...fields } = (entry ? entry.FreeOrganization : organization) ?? {};
  // In a care circle the address ends with the commune, which has a field of its own in this form.
  const zipCode = entry?.FreeOrganizationZipCode;
  const street = zipCode ? Address?.split(`, ${zipCode}`)[0] : Address;
  return { ...EMPTY, ...fields, Adresse: street ?? '', Description: entry?.Description ?? '' };
}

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
