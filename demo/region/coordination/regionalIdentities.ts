import type { PatientVigilance } from '@/nimbra/services/CreatePatientService.types';
import { MERGED_COMMUNE } from './nomenclatures';
import { recordsOf } from './records';

/** The greatest number of results of the extended search. */
export const THRESHOLD = 20;
export const COMMON_NAME = 'PLURIEL';
export const DIRECTORY_ONLY = {
  BirthLastName: 'QUENOUIL',
  BirthFirstName: 'Ysaline',
  BirthDate: '1984-05-17T00:00:00',
  Sex: 'F',
};

/** The identities of the regional directory without a record. When one gets a record, it leaves this list. */
export const regionalIdentitiesOf = recordsOf((): PatientVigilance[] =>
  [
    { ...DIRECTORY_ONLY, Mobile: '0639980077' },
    ...Array.from({ length: THRESHOLD + 5 }, (_, index) => ({
      BirthLastName: COMMON_NAME,
      BirthFirstName: index % 2 ? 'Basile' : 'Colombe',
      Sex: index % 2 ? 'M' : 'F',
      BirthDate: `${1975 + index}-02-11T00:00:00`,
    })),
  ].map((identity, index) => ({
    Id: 90_000 + index,
    RegionalId: `RD${index}`,
    RegionalCentralId: `RC${index}`,
    IdentityStatus: 'PROV',
    BirthCity: MERGED_COMMUNE.Name,
    BirthZipCode: MERGED_COMMUNE.CP,
    BirthCountry: 'FRANCE',
    IsFromExternalBase: true,
    IsFromInternalBase: false,
    IsUserHabilitedOnPatient: false,
    ...identity,
  })),
);
