import type { EndpointKey } from '@/core/config/endpoints';
import { readName } from '@/core/helpers/typed';
import type { AccountId } from '@/core/ids';
import type { User } from '../user/user.types';
import type {
  AnnuaireProfessionnel,
  AnnuaireStructure,
  Organization,
  Profession,
  ProfessionnelCriteria,
  Specialite,
  StructureCriteria,
} from './AnnuaireService.types';
import { coordinationCall, listCall, type Target, withQuery } from './coordinationClient';

const getList = async <Element>(target: Target, parameters?: object) =>
  (await listCall<Element>('GET', target, parameters)).data;
const post = <Body>(key: EndpointKey, body: object, account?: AccountId | null) =>
  coordinationCall<Body>('POST', key, body, 'body', account);

const searchProfessionnels = (key: EndpointKey, criteria: ProfessionnelCriteria) => {
  const { villeOuCP, nomPrenom, siteIdNat, professionId, specialiteId } = criteria;
  return getList<AnnuaireProfessionnel>(
    withQuery(key, {
      villeOuCP: readName(villeOuCP),
      nomPrenom: readName(nomPrenom),
      siteIdNat,
      professionId,
      specialiteId,
    }),
  );
};

const searchStructures = <Found>(key: EndpointKey, criteria: StructureCriteria) =>
  getList<Found>(
    withQuery(key, {
      villeOuCP: readName(criteria.villeOuCP),
      nom: readName(criteria.nom),
      categorieETBS: criteria.categorieETBS,
      categorieUO: criteria.categorieUO,
      annuaire: criteria.annuaire,
      includeEstablishment: Boolean(criteria.includeEstablishment),
      includeUnitsAndServices: Boolean(criteria.includeUnitsAndServices),
    }),
  );

/**
 * The regional directory. Choosing an entry gives its account on the platform. Every method
 * resolves with the answer's body.
 */
export class AnnuaireService {
  SearchProfessionnelsAsUsersByCriterias = (criteria: ProfessionnelCriteria) =>
    searchProfessionnels('annuaireMervil_searchProfessionnelsAsUsersByCriteria', criteria);

  SearchProfessionnelsByCriterias = (criteria: ProfessionnelCriteria) =>
    searchProfessionnels('annuaireMervil_searchProfessionnelsByCriteria', criteria);

  PickUser = (professionnel: Partial<AnnuaireProfessionnel>, account?: AccountId | null) =>
    post<User>('userMervil_pickUser', professionnel, account);

  GetAllProfessions = () => getList<Profession>('userMervil_getAllProfessions');

  GetAllSpecialites = () => getList<Specialite>('userMervil_getAllSpecialites');

  /** The categories of establishments (1), or those of units and services (2). */
  GetAllCategoriesByType = (type: number) => getList<string>(withQuery('admin_getAllCategoriesByType', { type }));

  SearchStructuresAsOrganizationsByCriterias = (criteria: StructureCriteria) =>
    searchStructures<Organization>('annuaireMervil_searchStructuresAsOragnization', criteria);

  SearchStructuresAsUsersByCriterias = (criteria: StructureCriteria) =>
    searchStructures<AnnuaireStructure>('annuaireMervil_searchStructuresAsUsersByCriterias', criteria);

  PickOrganization = (organization: Omit<Organization, 'Id'>) =>
    post<Organization>('admin_pickOrganization', organization);

  PickPersonneMorale = (
    personneMoralePicked: Omit<AnnuaireStructure, 'Id'>,
    createAsDisabled: boolean,
    account?: AccountId | null,
  ) => post<User>('annuaireMervil_pickPersonneMorale', { personneMoralePicked, createAsDisabled }, account);

  PickUserByDisplayNames = ({ query, isPersonneMorale }: { query: string; isPersonneMorale?: boolean }) =>
    getList<User>('user_pickUserByDisplayNames', { query: readName(query), isPersonneMorale });
}
