/*
 * Answers the requests about saved search filters and supplies the choices of the filter dialog.
 * Filters of all owners share one list, so handlers reach them through ownFilters or readFilter,
 * which keep to the person of the request. Listing, creating and choosing a default also check
 * with guardSelf that the userId sent is that person's.
 */
import type { StructureDelegante, UserInformations, UserSearchFilter } from '@/nimbra/services/SearchService.types';
import { ROLES } from '../../coordination/circles';
import { filtersOf, type SavedFilter } from '../../coordination/filters';
import { nextId } from '../../coordination/records';
import { STATUS_TYPES } from '../../coordination/statusTypes';
import { THEMES } from '../../coordination/themes';
import { organizationIdOf, structuresOfUser } from '../../coordination/users';
import { readReached } from '../access';
import { type Answer, coordinationAnswer, readActing, readFields, type RegionRequest, requireTexts } from '../types';
import { guardSelf, refusal } from './guard';

/**
 * Gives a new array holding the stored objects: changing a filter through it works, but adding or
 * removing must be done on filtersOf itself.
 */
const ownFilters = (request: RegionRequest) =>
  filtersOf(request).filter(({ owner }) => owner === request.person.idTechPs);

/**
 * Somebody else's filter gives the same 404 as one that doesn't exist.
 */
function readFilter(request: RegionRequest): SavedFilter {
  const filter = ownFilters(request).find(({ Id }) => Id === Number(readFields(request).filterId));
  if (!filter) throw refusal(404, 'Ce filtre n’existe pas.');
  return filter;
}

function makeDefault(request: RegionRequest, filter: SavedFilter): void {
  // Leaves one default for each owner and doesn't touch the filters of others.
  for (const one of ownFilters(request)) one.IsDefault = one === filter;
}

function list(request: RegionRequest): UserSearchFilter[] {
  guardSelf(request, request.parameters.userId);
  // The owner is internal, so it is taken out of the copies sent.
  return ownFilters(request).map(({ owner: _owner, ...filter }) => filter);
}

function create(request: RegionRequest): void {
  const { userId, isDefault } = readFields(request);
  const owner = guardSelf(request, userId).idTechPs;
  const { name, content } = requireTexts(request, 'name', 'content');
  const filter = { Id: nextId(request), Name: name, Content: content, IsDefault: false, owner };
  // The filter must be in the list before makeDefault runs, since that goes through the stored
  // filters to set the flag.
  filtersOf(request).push(filter);
  if (isDefault === true) makeDefault(request, filter);
}

function describeUser(request: RegionRequest): UserInformations {
  // Looks at the user named in the request, whereas listStructures uses the acting one. The ids
  // differ too: organizationIdOf here, idTechPs there.
  const structures = structuresOfUser(request, readReached(request, request.parameters.userId));
  return { UserOrganizations: structures.map((one) => ({ Id: organizationIdOf(one), Label: one.libelle })) };
}

const listStructures = (request: RegionRequest): StructureDelegante[] =>
  structuresOfUser(request, readActing(request)).map((one) => ({
    Id: Number(one.idTechPs),
    DisplayName: one.libelle,
    Libelle: one.libelle,
  }));

export const filterAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getSearchFilters', list),
  coordinationAnswer('POST', 'user_createUserFilter', create),
  coordinationAnswer('POST', 'user_updateDefaultFilter', (request) => {
    guardSelf(request, readFields(request).userId);
    makeDefault(request, readFilter(request));
  }),
  coordinationAnswer('POST', 'user_deleteSearchFilter', (request) => {
    const filters = filtersOf(request);
    // An unknown filter throws before splice runs. Otherwise indexOf would give -1, and splice
    // would remove the last filter of the list.
    filters.splice(filters.indexOf(readFilter(request)), 1);
  }),

  // The choices of the filter dialog.
  coordinationAnswer('GET', 'user_getInformations', describeUser),
  coordinationAnswer('GET', 'admin_getStructuresDelegantes', listStructures),
  coordinationAnswer('GET', 'patient_getStatusType', () => STATUS_TYPES),
  coordinationAnswer('GET', 'patient_getHabilitationRoles', () => ROLES),
  coordinationAnswer('GET', 'admin_getMedicalThemes', () => THEMES),
];
