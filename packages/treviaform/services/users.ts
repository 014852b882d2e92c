import { asRecords, asText, readOwn, type Source } from '../base/records';

/** The keys in the order of the stored text. */
const KEYS = [
  'id',
  'functionalId',
  'firstname',
  'lastname',
  'email',
  'profession',
  'specialite',
  'adress',
  'phone',
  'mobile',
  'type',
  'etablissement',
  'unite',
] as const;

export type IUserLDAP = { [Key in (typeof KEYS)[number]]?: unknown };

export const mapUser = (source: IUserLDAP): IUserLDAP => Object.fromEntries(KEYS.map((key) => [key, source[key]]));

export const mapUsersFromJSON = (stored: unknown) => asRecords(stored).map(mapUser);

export const mapUserPickedToIUserLDAP = (user: Source) =>
  mapUser({
    id: user.Id,
    functionalId: user.FunctionalId,
    firstname: user.FirstName,
    lastname: user.LastName,
    email: user.Email,
    profession: user.ProfessionLabel,
    specialite: user.SpecialityLabels,
    adress: user.Address,
    phone: user.Phone,
    mobile: user.Mobile,
    type: 1,
    etablissement: user.etablissement,
    unite: user.unite,
  });

export const mapPatientHabilitationToIUserLDAP = (entry: Source) =>
  mapUser({
    id: entry.Id,
    functionalId: entry.FunctionalId,
    firstname: readOwn(entry.User, 'FirstName') || entry.Name,
    lastname: readOwn(entry.User, 'LastName'),
    email: readOwn(entry.User, 'Email'),
    profession: entry.Profession,
    specialite: entry.Specialite,
    adress: entry.Adresse,
    phone: readOwn(entry.User, 'Phone'),
    mobile: readOwn(entry.User, 'Mobile'),
    type: 1,
    etablissement: entry.etablissement,
    unite: entry.unite,
  });

export interface Place {
  externalId: unknown;
  label: unknown;
}

export interface ProfessionnelEstablishment {
  etablissement: Place;
  unites: Place[];
}

const mapPlace = (place: Source): Place => ({ externalId: place.ExternalId, label: place.Label });

export const mapProfessionnelEstablishment = (answer: unknown): ProfessionnelEstablishment[] =>
  asRecords(readOwn(readOwn(answer, 'data'), 'Etablissements')).map((establishment) => ({
    etablissement: mapPlace(establishment),
    unites: asRecords(establishment.Unites).map(mapPlace),
  }));

export interface UserSollicitationMail {
  UserId: unknown;
  UserFullName: string;
  UserEmail?: string;
  selected: boolean;
  validEmail: boolean;
}

export const mapUsersForMailRequest = (users: IUserLDAP[]): UserSollicitationMail[] =>
  users.map((user) => ({
    UserId: user.id,
    UserFullName: `${asText(user.lastname) ?? ''} ${asText(user.firstname) ?? ''}`,
    UserEmail: asText(user.email),
    selected: Boolean(user.email),
    validEmail: true,
  }));

// An address anywhere in the text is enough: only the end of its first half and the start of its domain are checked.
const EMAIL = /(?:[a-z0-9`!#$%&'*+/=?^_{|}~-]|"[^"]*")@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.[a-z0-9]|\[[^\]\s]+\])/;

export const isValidEmail = (text: string) => EMAIL.test(text);
