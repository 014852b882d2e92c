import type { PushMessage } from '@/platform/push/types';
import type { RegionRequest } from '../answers/types';
import { notifyAll } from '../notify';
import type { Professionnel } from '../seed/people';
import { accessOf, circleOf } from './circles';
import type { Dossier } from './dossiers';
import { type FileRights, fileRightsOf } from './fileRights';

/**
 * Notifies the others who follow a patient: those in his care circle who have access to the
 * record and may see its news.
 */
export function notifyFollowers(
  request: RegionRequest,
  dossier: Dossier,
  message: PushMessage,
  maySee: (follower: Professionnel, rights: FileRights) => boolean,
): void {
  const { region, person } = request;
  const followers = circleOf(request, dossier)
    .flatMap(({ UserId }) => region.people.get(UserId) ?? [])
    .filter((member) => {
      const entry = accessOf(request, dossier, member);
      return entry && maySee(member, fileRightsOf(entry));
    });
  notifyAll(
    region,
    followers.map(({ idTechPs }) => idTechPs),
    person.idTechPs,
    message,
  );
}
