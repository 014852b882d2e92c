import type { FreeOrganization } from '@/nimbra/services/HabilitationService.types';
import { recordsOf } from './records';

/** The organisations that were typed by hand, by identifier. */
export const freeOrganizationsOf = recordsOf(() => new Map<number, FreeOrganization>());
