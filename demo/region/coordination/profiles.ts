/*
 * Keeps the editable contact data of each person, separately for each region and edition. The data
 * is seeded when a profile is first asked for, then the same object is handed out again, so
 * changes made to it last.
 */
import type { UserAddress, UserPhone } from '@/nimbra/user/user.types';
import type { Professionnel } from '../seed/people';
import { nextId, type Place, recordsOf } from './records';
import { describeProfessionnel } from './users';

/** The contact data that a user can change. */
interface Profile {
  email: string | null;
  phones: UserPhone[];
  addresses: UserAddress[];
}

function seedProfile(place: Place, person: Professionnel): Profile {
  if (person.traits.profilVide) return { email: null, phones: [], addresses: [] };
  const [practice] = describeProfessionnel(place, person).UserAddresses;
  const phones = [
    { Type: 'Mobile', Number: person.mobile, IsMain: true, IsNotified: true },
    { Type: 'Bureau', Number: '0199001020', Commentaire: 'Secrétariat', IsFromRor: true },
    { Type: 'Domicile', Number: '0199003040', IsPrivate: true },
    { Type: 'Fax', Number: '0199001021' },
  ];
  const addresses = [
    { ...practice, Country: 'France', IsAdministrativeAddress: true },
    { Address1: '8 rue du Soufflet', ZipCode: '0999', City: 'Brume-lez-Grelot', Country: 'Belgique' },
  ];
  // These defaults are spread before each phone, so its own values win: the mobile stays main and
  // notified, while the fax has all four flags false.
  const flags = { IsMain: false, IsPrivate: false, IsNotified: false, IsFromRor: false };
  return {
    email: person.email,
    phones: phones.map((phone) => ({ Id: nextId(place), UserId: Number(person.idTechPs), ...flags, ...phone })),
    addresses: addresses.map((address) => ({ ...address, Id: nextId(place) })),
  };
}

/**
 * The key is the person object itself, not an identifier: a copy of the person would get a fresh
 * profile.
 */
const profilesOf = recordsOf(() => new Map<Professionnel, Profile>());

export function profileOf(place: Place, person: Professionnel): Profile {
  const profile = profilesOf(place).get(person) ?? seedProfile(place, person);
  profilesOf(place).set(person, profile);
  return profile;
}
