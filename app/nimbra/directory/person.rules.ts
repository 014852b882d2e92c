import { type Id, isSameId } from '@/core/ids';
import type { Habilitation } from '../services/HabilitationService.types';
import type { User, UserAddress } from '../user/user.types';

/** Stands for a profession or a speciality that is typed rather than chosen. */
export const OTHER = -1;

/** A person with contact data: an entry of a care circle, or a news item, which describes its author. */
export type PersonEntry = Omit<Habilitation, 'Id'>;

type Professional = Pick<User, 'ProfessionLabel' | 'SpecialityLabel' | 'ProfessionSpeciality'>;

export function getProfession(user: Professional | null | undefined): string | null | undefined {
  if (!user?.ProfessionLabel) return user?.ProfessionSpeciality;
  return user.SpecialityLabel ? `${user.ProfessionLabel} (${user.SpecialityLabel})` : user.ProfessionLabel;
}

export function getRoles({ CreatorId, ConnectedUserRole, Roles }: PersonEntry, account: Id | null): string[] {
  if (ConnectedUserRole && isSameId(account, CreatorId)) return [ConnectedUserRole];
  return Roles?.map(({ Libelle }) => Libelle) ?? ['Pas de rôles'];
}

const writeAddress = ({ NomSite, CompleteAdress }: UserAddress) =>
  [NomSite, CompleteAdress].filter(Boolean).join(' - ');

/** The lines of contact data that have a value, from top to bottom. */
export function getContactLines(entry: PersonEntry, addresses: readonly UserAddress[] = []) {
  const known = entry.User ? (entry.User.UserAddresses ?? []) : addresses;
  const written = entry.User || known.length > 0 ? known.map(writeAddress) : [entry.Adresse];
  return [
    ...written.map((value) => ({ title: 'Adresse', value })),
    { title: 'Responsable', value: entry.FreeOrganization?.Responsable },
    entry.Unite?.Label
      ? { title: 'Unité', value: entry.Unite.Label }
      : { title: 'Établissement', value: entry.Etablissement?.Label },
    { title: 'Fonction', value: entry.Fonction },
    { title: 'Mail', value: entry.UserEmail },
    { title: 'Téléphone', value: entry.UserPhoneNumber },
    { title: 'Description', value: entry.Description },
  ].flatMap(({ title, value }) => (value ? { title, value } : []));
}
