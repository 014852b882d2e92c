import { isSameId } from '@/core/ids';
import { describeError, logWarning } from '@/platform/log';
import type { SearchCriteria } from '@/ui/list/criterias';
import { structureTypes } from '../patient/constants';
import { readStructureCriterias } from '../services/annuaireSearches';
import { AnnuaireService } from '../services/AnnuaireService';
import type { Organization } from '../services/AnnuaireService.types';
import type { Habilitation } from '../services/HabilitationService.types';

/** An organisation of the directory. Until it is chosen it has only a functional identifier. */
export type OrganizationHit = Omit<Organization, 'Id'> & { Id?: string | null; Details?: string };

export class OrganizationsHelper {
  /**
   * Searches for organisations, without those of the given entries. Gives an empty list after a warning,
   * undefined after a failure.
   */
  async searchStructuresAsOrganizationsByCriterias(
    criterias: readonly SearchCriteria[],
    entries: readonly Habilitation[] = [],
  ): Promise<OrganizationHit[] | undefined> {
    const asked = readStructureCriterias(criterias);
    if (!asked) return [];
    try {
      return (await new AnnuaireService().SearchStructuresAsOrganizationsByCriterias(asked))
        .filter((hit) => !entries.some((entry) => isSameId(hit.ExternalId, entry.FreeOrganization?.FunctionalId)))
        .map((hit) => ({
          ...hit,
          Id: hit.FunctionalId,
          Details: structureTypes.find(({ key }) => key === hit.ExternalType)?.value,
        }));
    } catch (error) {
      logWarning('searchStructuresAsOrganizationsByCriterias', describeError(error));
      return undefined;
    }
  }
}
