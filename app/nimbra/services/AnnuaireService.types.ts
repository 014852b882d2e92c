import type { Id } from '@/core/ids';
import type { Sparse, Stored } from './sparse.types';

/** A place where somebody works. */
export type AnnuaireAdresse = Sparse<{
  NomSite: string;
  Address1: string;
  ZipCode: string;
  City: string;
  IsPrincipalAddress: boolean;
}>;

type AnnuaireEntry = Stored<{
  /** The identifier. It may begin with "QORB:", which is ignored when comparing. */
  FunctionalId: string;
  ExternalId: string;
  DisplayName: string;
  FullName: string;
  LastConnection: string;
  LastConnectionDate: string;
  Enabled: boolean;
  IsPersonneMorale: boolean;
}>;

export type AnnuaireProfessionnel = AnnuaireEntry &
  Sparse<{
    ExternalUserId: string;
    FirstName: string;
    LastName: string;
    ProfessionLabel: string;
    /** All specialities, joined in one text. */
    SpecialityLabels: string;
    Adresses: AnnuaireAdresse[];
    /** City and postcode, used when there are no `Adresses`. */
    City: string;
    Zip: string;
  }>;

/** An organisation of the directory. */
export type AnnuaireStructure = AnnuaireEntry &
  Sparse<{ StructureType: string; UserAddresses: AnnuaireAdresse[]; HasRelations: boolean }>;

export type Organization = Stored<{
  Label: string;
  FunctionalId: string;
  /** Missing for an organisation that was typed by hand. */
  ExternalId: string;
  /** A key of `structureTypes`. */
  ExternalType: string;
  Annuaire: string;
  CategorieETBS: string;
  CategorieUO: string;
  Finess: string;
  Siren: string;
  Siret: string;
  Address: string;
  FullAddress: string;
  City: string;
  ZipCode: string;
  Phone: string;
  Responsable: string;
}>;

export interface Profession {
  IdProfession: number;
  Nom: string;
}

export interface Specialite {
  IdSpecialite: number;
  Nom: string;
  IdProfession: number;
}

export type ProfessionnelCriteria = Sparse<{
  villeOuCP: string;
  nomPrenom: string;
  siteIdNat: Id;
  professionId: Id;
  specialiteId: Id;
}>;

export type StructureCriteria = Sparse<{
  villeOuCP: string;
  nom: string;
  categorieETBS: string;
  categorieUO: string;
  annuaire: Id;
  includeEstablishment: boolean;
  includeUnitsAndServices: boolean;
}>;
