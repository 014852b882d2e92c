import { asRecords, readText, type Source } from '../base/records';

/** The keys in the order of the stored text, each with the names under which it may be read. */
const KEYS = {
  address: ['address', 'Address'],
  annuaire: ['annuaire', 'Annuaire'],
  categorieEtbs: ['categorieETBS', 'CategorieETBS', 'categorieEtbs'],
  categorieUo: ['categorieUO', 'CategorieUO', 'categorieUo'],
  city: ['city', 'City'],
  finess: ['finess', 'Finess'],
  fullAddress: ['fullAddress', 'FullAddress'],
  functionalId: ['functionalId', 'FunctionalId'],
  label: ['label', 'Label'],
  id: ['id', 'Id'],
  phone: ['phone', 'Phone'],
  responsable: ['responsable', 'Responsable'],
  siren: ['siren', 'Siren'],
  siret: ['siret', 'Siret'],
  zipCode: ['zipCode', 'ZipCode'],
};

export type IStructureLDAP = { [Key in keyof typeof KEYS]?: unknown };

export const mapStructure = (source: Source): IStructureLDAP =>
  Object.fromEntries(
    Object.entries(KEYS).map(([name, keys]) => [name, keys.map((key) => source[key]).find(Boolean) ?? source[keys[1]]]),
  );

export const mapStructuresFromJSON = (stored: unknown) => asRecords(stored).map(mapStructure);

export const mapStructurePickedToOrganisationLDAP = mapStructure;

/** Adds a label to an organisation of the platform, which is otherwise stored as it came. */
export function labelLocalStructure(row: Source): Source {
  const [address] = asRecords(row.Adresses);
  const parts = [readText(row, 'FullName'), readText(address, 'ZipCode'), readText(address, 'City')];
  return { ...row, label: parts.filter(Boolean).join(', ') };
}
