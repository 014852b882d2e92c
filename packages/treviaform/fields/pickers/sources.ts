import { asRecords, asText, isRecord, isSameId, readText, type Source } from '../../base/records';
import type { IconProps } from '../../look/kit';
import type { Call } from '../../services/callService';
import { labelLocalStructure, mapStructurePickedToOrganisationLDAP } from '../../services/structures';
import { mapPatientHabilitationToIUserLDAP, mapUserPickedToIUserLDAP } from '../../services/users';

/** The part in which searches differ. */
export interface SearchSource {
  /** The name of a row, then the lines below it. */
  describe: (row: Source) => unknown[];
  getNote?: (row: Source) => string | undefined;
  isSame: (row: Source, record: Source) => boolean;
  /** Gives the record to store; with undefined, nothing is chosen. */
  pick: (row: Source, call: Call) => Promise<Source | undefined>;
  icons: Record<'unique' | 'multiple', IconProps['name']>;
  empty: string;
  failureLog: string;
}

export const joinNames = (...names: unknown[]) => names.map(asText).filter(Boolean).join(' ');

const withoutPrefix = (id: unknown) => asText(id)?.replace(/^QORB:/, '');

const mapAnswer = (answer: unknown, map: (picked: Source) => Source) => (isRecord(answer) ? map(answer) : undefined);

const NO_STRUCTURE = 'Aucune structure à afficher. Lancez une recherche.';

export const DIRECTORY_STRUCTURES: SearchSource = {
  describe: (row) => [row.FullName, row.Label, row.FullAddress],
  isSame: (row, record) => isSameId(record.functionalId, row.FunctionalId),
  pick: async (row, call) =>
    mapAnswer(await call('StructureService_PickOrganization', row), mapStructurePickedToOrganisationLDAP),
  icons: { unique: 'chevron-right', multiple: 'circle' },
  empty: NO_STRUCTURE,
  failureLog: 'ERREUR searchFromSourceAll SearchModalStructurePickerLdap',
};

export const LOCAL_STRUCTURES: SearchSource = {
  describe: (row) => [row.FullName, row.Label, readText(asRecords(row.Adresses)[0], 'CompleteAdress')],
  getNote: (row) => (row.HasRelations ? 'Des professionels de santé sont rattachés à cette Structure.' : undefined),
  isSame: (row, record) => isSameId(record.Id, row.Id),
  pick: async (row) => labelLocalStructure(row),
  icons: { unique: 'chevron-right', multiple: 'circle' },
  empty: NO_STRUCTURE,
  failureLog: 'ERREUR searchFromSourceAll SearchModalStructurePickerLocal',
};

export const CARE_CIRCLE: SearchSource = {
  describe: (row) => [row.Name, readText(row.Role, 'Libelle'), row.Profession],
  isSame: (row, record) => isSameId(record.id, row.Id),
  pick: async (row) => mapPatientHabilitationToIUserLDAP(row),
  icons: { unique: 'chevron-right', multiple: 'chevron-right' },
  empty: 'Aucun professionel à afficher.',
  failureLog: 'ERREUR searchFromSourceHabilitation SearchModalUserPickerLdap',
};

export const DIRECTORY_USERS: SearchSource = {
  describe: (row) => [joinNames(row.FirstName, row.LastName), row.ProfessionLabel, row.specialite],
  isSame: (row, record) =>
    row.Id
      ? isSameId(record.id, row.Id)
      : isSameId(withoutPrefix(record.functionalId), withoutPrefix(row.FunctionalId)),
  pick: async (row, call) => mapAnswer(await call('UserService_PickUser', row), mapUserPickedToIUserLDAP),
  icons: { unique: 'check-circle', multiple: 'chevron-right' },
  empty: 'Aucun professionel à afficher. Lancez une recherche.',
  failureLog: 'ERREUR searchFromSourceAll SearchModalUserPickerLdap',
};
