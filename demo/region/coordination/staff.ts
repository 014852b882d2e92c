import type { UserRelation } from '@/nimbra/services/UserRelationService.types';
import type { Service } from '../seed/services';
import type { Place } from './records';
import { DISABLED, ENABLED, IN_PROGRESS } from './relations';
import { professionnelsOf, structuresOf } from './users';

/**
 * The staff of an organisation: its referent, a delegate for patient records only, and somebody who
 * still waits for an answer.
 */
const STAFF = [
  { DossierDelegationState: ENABLED, DiscussionDelegationState: ENABLED, EstGestionnaire: true },
  { DossierDelegationState: ENABLED, DiscussionDelegationState: IN_PROGRESS, EstGestionnaire: false },
  { DossierDelegationState: IN_PROGRESS, DiscussionDelegationState: DISABLED, EstGestionnaire: false },
];

/** The people who act for an organisation. */
export function staffOf(place: Place, structure: Service): UserRelation[] {
  const others = professionnelsOf(place).filter(({ particularite }) => !particularite);
  const first = structuresOf(place).indexOf(structure) * STAFF.length;
  return others.slice(first, first + STAFF.length).map(({ idTechPs, libelle }, index) => ({
    UserIdSource: Number(structure.idTechPs),
    SourceUserFullName: structure.libelle,
    UserIdTarget: Number(idTechPs),
    TargetUserFullName: libelle,
    ...STAFF[index],
  }));
}
