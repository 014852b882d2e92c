/*
 * Answers the requests about a patient's addresses and phones, and exports addPhone and
 * addAddress, which work on a dossier without checking rights. Creation names the patient and goes
 * through editDossier. The other changes name just the phone or address, so editOne searches the
 * dossiers for it and then checks the right on the one that holds it. Handlers change the stored
 * objects in place.
 */
import type { PatientAddress } from '@/nimbra/services/AddressService.types';
import type { PatientPhone } from '@/nimbra/services/PatientService.types';
import { type Dossier, dossiersOf, updateIdentity } from '../../coordination/dossiers';
import { nextId, type Place } from '../../coordination/records';
import { type Answer, coordinationAnswer, readFields, type RegionRequest, requireTexts } from '../types';
import { guardDossier, refusal } from './guard';

type Lines = Omit<PatientAddress, 'Id'>;

/**
 * Anything but a text becomes null, while an empty text stays as it is.
 */
const text = (value: unknown) => (typeof value === 'string' ? value : null);

/**
 * Builds the one-line address, leaving out empty parts: "3 rue Haute", "69001" and "Lyon" give "3
 * rue Haute, 69001 Lyon". Complement and country aren't part of it. It must run again whenever a
 * line changes, or the text goes stale.
 */
function withCompleteAddress(lines: Lines): Lines {
  const town = [lines.ZipCode, lines.City].filter(Boolean).join(' ');
  return {
    ...lines,
    CompleteAdress: [lines.Address1, lines.Address2, lines.Address3, town].filter(Boolean).join(', '),
  };
}

/** Adds a phone. The first one of a patient is his main phone. */
export function addPhone(place: Place, { identity }: Dossier, { Number, Type, Indicatif }: Omit<PatientPhone, 'Id'>) {
  // A dossier may have no list of phones yet; the assignment stores the new one in the identity,
  // so the push isn't lost.
  const phones = (identity.Phones ??= []);
  phones.push({ Id: nextId(place), Number, Type, Indicatif, IsMain: phones.length === 0, IsPrivate: false });
}

/** Adds an address. The first one of a patient has every role. */
export function addAddress(place: Place, { addresses }: Dossier, lines: Lines) {
  // Read before the push, as the list is no longer empty afterwards.
  const isFirst = addresses.length === 0;
  const roles = { IsAdministrativeAddress: isFirst, IsHomeAddress: isFirst, IsDeliveryAddress: isFirst };
  addresses.push({ ...withCompleteAddress(lines), ...roles, Id: nextId(place) });
}

/**
 * Returns all lines, with null for those the request lacks, so editing an address clears what
 * isn't sent again.
 */
function readLines(request: RegionRequest): Lines {
  const { address1, address2, address3, zipcode, city, country, complement, comment } = readFields(request);
  return {
    Address1: text(address1),
    Address2: text(address2),
    Address3: text(address3),
    Complement: text(complement),
    ZipCode: text(zipcode),
    City: text(city),
    Country: text(country),
    Comment: text(comment),
  };
}

function readPhone(request: RegionRequest) {
  const { number, type } = requireTexts(request, 'number', 'type');
  return { Number: number, Type: type, Indicatif: text(readFields(request).indicatif) };
}

/**
 * The right is checked before updateIdentity runs. The caller then makes its change on the
 * returned dossier.
 */
function editDossier(request: RegionRequest, patientId: unknown): Dossier {
  const { dossier } = guardDossier(request, patientId, 'CanModifyPatients');
  updateIdentity(request, dossier);
  return dossier;
}

/** Changes the record that a field of the request names, if it belongs to the patient. */
function editOne<One extends { Id: number }>(
  request: RegionRequest,
  field: string,
  listOf: (dossier: Dossier) => One[],
) {
  // A missing field gives NaN, which equals no id and so ends in the 404.
  const id = Number(readFields(request)[field]);
  // The first match wins, so ids must be unique across patients, not just within one.
  for (const dossier of dossiersOf(request).values()) {
    const one = listOf(dossier).find(({ Id }) => Id === id);
    if (one) return { one, all: listOf(editDossier(request, dossier.id)) };
  }
  throw refusal(404, 'Cette coordonnée n’existe plus.');
}

const editPhone = (request: RegionRequest, field = 'phoneId') =>
  editOne(request, field, ({ identity }) => identity.Phones ?? []);
/**
 * The field name is a parameter because requests differ: editing an address sends addId, the
 * others addressId.
 */
const editAddress = (request: RegionRequest, field = 'addressId') =>
  editOne(request, field, ({ addresses }) => addresses);

/**
 * Needs the very object from the list, as indexOf compares by identity. No other phone or address
 * takes over its role.
 */
const remove = <One>({ one, all }: { one: One; all: One[] }) => all.splice(all.indexOf(one), 1).length > 0;

const giveRole =
  (role: 'IsAdministrativeAddress' | 'IsDeliveryAddress' | 'IsHomeAddress') => (request: RegionRequest) => {
    const { one, all } = editAddress(request);
    // A role belongs to one address at a time, so it is taken from the others in the same pass.
    // One address may hold several roles.
    for (const address of all) address[role] = address === one;
    return one;
  };

export const contactAnswers: Answer[] = [
  coordinationAnswer(
    'POST',
    'patient_getAddresses',
    (request) => guardDossier(request, readFields(request).patientId).dossier.addresses,
  ),
  coordinationAnswer('POST', 'patient_createAddress', (request) =>
    addAddress(request, editDossier(request, readFields(request).patientId), readLines(request)),
  ),
  coordinationAnswer('POST', 'patient_editAddress', (request) =>
    Object.assign(editAddress(request, 'addId').one, withCompleteAddress(readLines(request)), {
      CodeInsee: text(readFields(request).codeInsee),
    }),
  ),
  coordinationAnswer('POST', 'patient_deleteAddress', (request) => remove(editAddress(request))),
  coordinationAnswer('POST', 'patient_setAdministrative', giveRole('IsAdministrativeAddress')),
  coordinationAnswer('POST', 'patient_setDelivery', giveRole('IsDeliveryAddress')),
  coordinationAnswer('POST', 'patient_setHome', giveRole('IsHomeAddress')),

  coordinationAnswer('POST', 'patient_createPhone', (request) =>
    addPhone(request, editDossier(request, readFields(request).patientId), readPhone(request)),
  ),
  coordinationAnswer('POST', 'patient_editPhone', (request) =>
    Object.assign(editPhone(request).one, readPhone(request)),
  ),
  coordinationAnswer('POST', 'patient_deletePhone', (request) => remove(editPhone(request))),
  coordinationAnswer('POST', 'patient_changeMainPhone', (request) => {
    const { one, all } = editPhone(request);
    // Keeps a single main phone by clearing the flag on the others.
    for (const phone of all) phone.IsMain = phone === one;
    return one;
  }),
  coordinationAnswer('POST', 'patient_changePrivatePhone', (request) =>
    Object.assign(editPhone(request, 'PatientPhoneId').one, { IsPrivate: readFields(request).IsPrivate === true }),
  ),
];
