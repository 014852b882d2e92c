import { type DateInput, FilterDatePatient } from '@/core/dates';
import { readName } from '@/core/helpers/typed';
import type { AccountId, Id } from '@/core/ids';
import type { PatientAddress } from './AddressService.types';
import { coordinationCall, listCall } from './coordinationClient';
import type {
  Commune,
  Country,
  DraftPhone,
  PatientInCreation,
  PatientsVigilance,
  PatientVigilance,
} from './CreatePatientService.types';
import type { Patient } from './PatientService.types';

type Text = string | null | undefined;

const lowerFirst = (key: string) => key.charAt(0).toLowerCase() + key.slice(1);

const numbered = (records: readonly object[]) =>
  records.length > 0 ? records.map((record, index) => ({ ...record, Id: index + 1 })) : undefined;

/** Searches for existing identities, creates patients, and gives access to existing records. */
export class CreatePatientService {
  createPatient = async (
    identity: PatientInCreation,
    phones: readonly DraftPhone[] = [],
    addresses: readonly Partial<PatientAddress>[] = [],
    account?: AccountId | null,
  ) => {
    // Without a date the platform would store today's.
    if (!identity.BirthDate) throw new Error('A patient cannot be created without a birth date.');
    const body = {
      patientId: identity.Id,
      ...Object.fromEntries(Object.entries(identity).map(([key, value]) => [lowerFirst(key), value])),
      birthDateStr: FilterDatePatient(identity.BirthDate),
      phones: numbered(phones),
      addresses: numbered(addresses),
    };
    return coordinationCall<Patient>('POST', 'patient_creation', body, 'response', account);
  };

  SearchPatientsForVigilance = (
    birthFirstName: Text,
    birthLastName: Text,
    birthDate: DateInput,
    sex: Text,
    birthCity: Text,
  ) =>
    coordinationCall<PatientVigilance[]>('GET', 'patient_searchPatientVigilance', {
      birthFirstName: readName(birthFirstName),
      birthLastName: readName(birthLastName),
      birthDate: FilterDatePatient(birthDate),
      sex,
      birthCity,
    });

  SearchExtendedSearchPatients = (
    identity: PatientInCreation,
    exactSearch: boolean | null | undefined,
    birthDate?: Text,
  ) =>
    coordinationCall<PatientsVigilance>('GET', 'patient_extendedSearchPatients', {
      birthFirstName: readName(identity.BirthFirstName),
      birthLastName: readName(identity.BirthLastName),
      exactSearch,
      birthDate: birthDate || '',
      exactDate: Boolean(identity.BirthDate),
      sex: identity.Sexe || '',
      birthCountry: identity.BirthCountry || '',
      birthCity: identity.BirthCity || '',
      lifeCity: readName(identity.CityOfResidence),
    });

  SynchronizePatientFromId = (
    id: Id,
    regionalId: Text,
    regionalCentralId: Text,
    isConsenting: boolean,
    consentRepresentative: Text,
    account?: AccountId | null,
  ) =>
    coordinationCall(
      'POST',
      'patient_synchronizePatientFromId',
      { id, regionalId, regionalCentralId, isConsenting, consentRepresentative },
      'response',
      account,
    );

  CreateAutoHabilitation = (PatientId: Id, IDCardDocumentId: Id | null, IDCardType: Text) =>
    coordinationCall('POST', 'patient_createAutoHabilitation', { PatientId, IDCardDocumentId, IDCardType });

  CreateAccesBrisDeGlace = (PatientId: Id) => coordinationCall('POST', 'patient_createBrisDeGlace', { PatientId });

  GetAllCountries = () => listCall<Country>('GET', 'patient_getAllCountries');

  GetMatchedCities = (labelOrCP: string, date?: DateInput, withBirthDate?: boolean) =>
    listCall<Commune>('GET', 'patient_getMatchedCities', {
      labelOrCP: readName(labelOrCP),
      withBirthDate,
      birthDate: date ? FilterDatePatient(date) : null,
    });

  GetCityByCodeInsee = (codeInsee: string) =>
    coordinationCall<Commune | null>('GET', 'patient_getCityByInsee', { codeInsee });
}
