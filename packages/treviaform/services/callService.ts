import type { Source } from '../base/records';
import type { UserSollicitationMail } from './users';

type Id = string | number;

/** A request of the host. Its answer is `unknown`: the engine checks what it reads. */
type Service<Argument> = (argument: Argument) => Promise<unknown>;

interface Arguments {
  StructureService_GetAllCategoriesByType: 1 | 2;
  StructureService_SearchStructuresAsOrganizationsByCriterias: {
    villeOuCP: string;
    nom: string;
    annuaire: '0';
    categorieETBS: string;
    categorieUO: string;
    includeUnitsAndServices: boolean;
    includeEstablishment: boolean;
  };
  StructureService_PickOrganization: Source;
  UserService_PickUserByDisplayNames: { isPersonneMorale: true; query: string };
  PatientHabilitationService_GetHabilitationsForPatient: Id;
  UserService_GetAllProfessions: object;
  UserService_GetAllSpecialites: object;
  AnnuaireService_SearchProfessionnelsAsUsersByCriterias: {
    villeOuCP: string;
    nomPrenom: string;
    siteIdNat: string;
    professionId: string;
    specialiteId: string;
  };
  UserService_PickUser: Source;
  AdminService_GetProfessionnelHabilitationForUser: Id;
  AdminService_SendPatientStepAffectationMail: UserSollicitationMail[];
  GetData: { method: string; text: string };
  CallPlugin: { directLinkCode?: Id | null; namePlugin: string; nameWS: string; param: { sharedDataKey?: string } };
}

export type ServiceFunctions = { [Key in keyof Arguments]?: Service<Arguments[Key]> };

/** All requests that the engine makes through its host. */
export interface TreviaServices extends ServiceFunctions {
  showToast?: (message: string) => void;
  isLocalStructureInSearch?: boolean;
  isExternalStructureInSearch?: boolean;
  isProfessionnelEstablishmentPicker?: boolean;
}

export interface TreviaParameters {
  patientId?: Id | null;
}

export type Call = <Key extends keyof Arguments>(key: Key, argument: Arguments[Key]) => Promise<unknown>;

/** Calls a service of the host. Without a connection the promise never settles. */
export async function callService<Argument>(
  service: Service<Argument> | undefined,
  argument: Argument,
  hasConnection: boolean | undefined,
): Promise<unknown> {
  if (!hasConnection) return new Promise(() => {});
  if (!service) throw new Error('Service non disponible');
  return service(argument);
}
