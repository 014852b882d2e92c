/*
 * Shows and edits the profile of the account acted for: email, phones and addresses. Handlers find
 * the stored profile through actedFor, or through named when the request also names a user, and
 * change its lists in place. readOwn then limits phone and address changes to items of that
 * profile. listAddresses is the exception, since it may read another user's addresses.
 */
import type { EndpointKey } from '@/core/config/endpoints';
import type { UserAddress, UserPhone, UserProfile } from '@/nimbra/user/user.types';
import { profileOf } from '../../coordination/profiles';
import { nextId } from '../../coordination/records';
import { findUser, organizationIdOf, structuresOfUser } from '../../coordination/users';
import { type Answer, coordinationAnswer, readActing, readFields, type RegionRequest, requireTexts } from '../types';
import { refusal } from './guard';

const PHONE_TYPES = ['Bureau', 'Mobile', 'Domicile', 'Fax'];

const asText = (value: unknown) => (typeof value === 'string' ? value : null);

const actedFor = (request: RegionRequest) => profileOf(request, readActing(request));

/**
 * For requests that name a user: the id must be that of the account acted for. String lets it
 * arrive as a number or as text.
 */
function named(request: RegionRequest, userId: unknown) {
  if (String(userId) !== readActing(request).idTechPs) throw refusal(403, 'Ce compte n’est pas le vôtre.');
  return actedFor(request);
}

function describeAddress(address: UserAddress): UserAddress {
  const { Address1, Address2, Address3, ZipCode, City, Country } = address;
  // Empty and null parts are dropped first, so they leave no double spaces.
  const CompleteAdress = [Address1, Address2, Address3, ZipCode, City, Country].filter(Boolean).join(' ');
  return { ...address, CompleteAdress };
}

function describeProfile(request: RegionRequest): UserProfile {
  const account = readActing(request);
  const { email, phones, addresses } = actedFor(request);
  const absence = request.region.presence.absenceOf(account);
  // An account with this trait shows no organizations and no roles, while its contact details are
  // still given.
  const isBare = account.traits.profilVide;
  return {
    FullName: account.libelle,
    Login: account.login,
    NotifiedMobile: phones.find(({ IsNotified }) => IsNotified)?.Number ?? null,
    Email: email,
    MainFullAdress: addresses.map(describeAddress)[0]?.CompleteAdress ?? null,
    UserOrganizations: (isBare ? [] : structuresOfUser(request, account)).map((service) => ({
      Organization: { Id: organizationIdOf(service), Label: service.libelle },
    })),
    Roles: (isBare ? [] : [account.profession, 'Coordination']).map((RoleLabel, at) => ({ Id: at + 1, RoleLabel })),
    AwayStatusStartDate: absence?.DateDebutAbsence ?? null,
    AwayStatusEndDate: absence?.DateFinAbsence ?? null,
    AwayStatusMessage: absence?.MessageAbsence ?? null,
  };
}

function updateEmail(request: RegionRequest) {
  const email = asText(readFields(request).email);
  // An empty text is accepted and clears the email, while a value that isn't text is refused.
  if (email === null || (email && !email.includes('@'))) throw refusal(400, 'Veuillez renseigner un email valide');
  actedFor(request).email = email || null;
  return true;
}

/**
 * Finds an item by strict comparison, so the text "5" doesn't match the id 5. Searching only the
 * given list keeps a request from reaching another profile's items.
 */
function readOwn<Item extends { Id: number }>(items: Item[], id: unknown): Item {
  const item = items.find(({ Id }) => Id === id);
  if (!item) throw refusal(403, 'Ces coordonnées ne sont pas celles de ce compte.');
  return item;
}

function readPhoneFields(request: RegionRequest) {
  const { Type, Number } = requireTexts(request, 'Type', 'Number');
  if (!PHONE_TYPES.includes(Type) || Number.length > 30) throw refusal(400, 'Téléphone invalide.');
  return { Type, Number, Commentaire: asText(readFields(request).Commentaire) };
}

function createPhone(request: RegionRequest): UserPhone {
  const { UserId } = readFields(request);
  const { phones } = named(request, UserId);
  // The first phone of a profile becomes its main one. This is read before the push, while the
  // list is still empty.
  const flags = { IsMain: phones.length === 0, IsPrivate: false, IsNotified: false, IsFromRor: false };
  const phone = { Id: nextId(request), UserId: Number(UserId), ...readPhoneFields(request), ...flags };
  phones.push(phone);
  return phone;
}

function updatePhone(request: RegionRequest): UserPhone {
  const { UserId, Id } = readFields(request);
  const phone = readOwn(named(request, UserId).phones, Id);
  if (phone.IsFromRor) throw refusal(403, 'Ce numéro provient de l’annuaire régional.');
  // The fields are checked in full before the stored phone is touched.
  const fields = readPhoneFields(request);
  // Only a mobile can receive notifications, so a notified number that changes from Mobile to
  // Bureau loses its flag.
  return Object.assign(phone, fields, { IsNotified: phone.IsNotified && fields.Type === 'Mobile' });
}

/**
 * Builds the handler for one flag. The flag's name is also the name of the request field that
 * carries its new value.
 */
const setFlag = (flag: 'IsMain' | 'IsPrivate' | 'IsNotified') => (request: RegionRequest) => {
  const { PhoneId, [flag]: isOn } = readFields(request);
  const { phones } = actedFor(request);
  const phone = readOwn(phones, PhoneId);
  if (typeof isOn !== 'boolean') throw refusal(400, `Le champ ${flag} est obligatoire.`);
  if (isOn && flag === 'IsNotified' && phone.Type !== 'Mobile') throw refusal(400, 'Seul un mobile reçoit des SMS.');
  // At most one phone is main and one is notified, so switching either on first clears it from all
  // of them. IsPrivate is independent for each phone. Switching a flag off doesn't pass it to
  // another phone.
  if (isOn && flag !== 'IsPrivate') for (const other of phones) other[flag] = false;
  phone[flag] = isOn;
  return phone;
};

function remove<Item extends { Id: number }>(items: Item[], id: unknown): true {
  // readOwn throws for an unknown id, so indexOf can't give -1 here, which would make splice
  // remove the last item.
  items.splice(items.indexOf(readOwn(items, id)), 1);
  return true;
}

function readAddressFields(request: RegionRequest) {
  const given = readFields(request);
  const names = ['Address1', 'Address2', 'Address3', 'ZipCode', 'City', 'Country', 'Complement', 'Comment'];
  // The request names are wholly in small letters: ZipCode reads zipcode. Missing fields become
  // null, so an update empties what it leaves out.
  return Object.fromEntries(names.map((name) => [name, asText(given[name.toLowerCase()])]));
}

/** The addresses of any user: they are also shown to his colleagues. */
function listAddresses(request: RegionRequest) {
  const { userId } = readFields(request);
  const person = request.region.people.get(userId);
  // Someone unknown to people, or from another edition, has no profile to read here. Their
  // addresses come from findUser, or the list is empty.
  if (person?.edition !== request.edition) return findUser(request, userId)?.UserAddresses ?? [];
  return profileOf(request, person).addresses.map(describeAddress);
}

function createAddress(request: RegionRequest) {
  const { userId, codeInsee } = readFields(request);
  const { addresses } = named(request, userId);
  const address = { Id: nextId(request), ...readAddressFields(request), CodeInsee: asText(codeInsee) };
  // The first address becomes the administrative one. The stored object is a copy with this flag,
  // so the answer is read back from the list.
  addresses.push({ ...address, IsAdministrativeAddress: addresses.length === 0 });
  return describeAddress(readOwn(addresses, address.Id));
}

function updateAddress(request: RegionRequest) {
  const address = readOwn(actedFor(request).addresses, readFields(request).addressId);
  // Assigning onto the stored address keeps its Id and its IsAdministrativeAddress flag.
  return describeAddress(Object.assign(address, readAddressFields(request)));
}

const post = (key: EndpointKey, give: (request: RegionRequest) => unknown) => coordinationAnswer('POST', key, give);

export const profileAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getUserProfile', describeProfile),
  post('user_updateUserEmail', updateEmail),
  coordinationAnswer(
    'GET',
    'userPhone_getUserPhonesByUserId',
    (request) => named(request, request.parameters.userId).phones,
  ),
  post('userPhone_createUserPhone', createPhone),
  post('userPhone_updateUserPhone', updatePhone),
  post('userPhone_updateUserPhoneIsMain', setFlag('IsMain')),
  post('userPhone_updateUserPhoneIsPrivate', setFlag('IsPrivate')),
  post('userPhone_updateUserPhoneIsNotified', setFlag('IsNotified')),
  post('userPhone_deleteUserPhone', (request) => remove(actedFor(request).phones, readFields(request).PhoneId)),
  post('userAddresses_getUserAddressesByUserId', listAddresses),
  post('user_createUserAddress', createAddress),
  post('user_updateUserAddress', updateAddress),
  post('user_deleteUserAddress', (request) => remove(actedFor(request).addresses, readFields(request).addressId)),
];
