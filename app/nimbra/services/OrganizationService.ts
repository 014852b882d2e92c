/*
 * Sends one organisation, nested under freeOrganization, to a single endpoint that serves both
 * creation and change.
 */
import { coordinationCall } from './coordinationClient';
import type { FreeOrganization } from './HabilitationService.types';

/** Organisations that are typed by hand. */
export class OrganizationService {
  CreateOrUpdateFreeOrganization = (freeOrganization: FreeOrganization) =>
    coordinationCall<FreeOrganization>('POST', 'organization_createOrUpdateFreeOrganization', { freeOrganization });
}
