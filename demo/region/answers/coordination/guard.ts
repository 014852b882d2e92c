import type { FileFlag, UserFlag } from '@/nimbra/user/rights.types';
import { accessOf } from '../../coordination/circles';
import { type Dossier, findDossier } from '../../coordination/dossiers';
import { type FileRights, fileRightsOf } from '../../coordination/fileRights';
import type { Professionnel } from '../../seed/people';
import { rightsOf } from '../../seed/rights';
import { readActing, Refusal, type RegionRequest } from '../types';

export const refusal = (status: number, Message: string) => new Refusal(status, { Message });

const NO_RIGHT = 'Vous n’avez pas le droit d’effectuer cette action.';

/** Gives the account acted for, after checking that it delegated its patient records and has the named right. */
export function guardAccount(request: RegionRequest, right: UserFlag = 'CanAccessPatientSearch'): Professionnel {
  const { person } = request;
  const account = readActing(request);
  const isDelegated = person.delegants.some((one) => one.idTechPs === account.idTechPs && one.estDelegueDossier);
  if (account !== person && !isDelegated) throw refusal(403, 'Ce compte ne vous a pas délégué ses dossiers.');
  if (!rightsOf(account)[right]) throw refusal(403, NO_RIGHT);
  return account;
}

interface Access {
  account: Professionnel;
  dossier: Dossier;
  rights: FileRights;
}

/**
 * Gives a patient's record, after checking that the account is in the care circle with the named right. Every answer
 * about a patient begins here.
 */
export function guardDossier(request: RegionRequest, patientId: unknown, right?: FileFlag): Access {
  const account = guardAccount(request);
  const dossier = findDossier(request, patientId);
  if (!dossier) throw refusal(404, 'Patient inconnu.');
  const entry = accessOf(request, dossier, account);
  if (!entry) throw refusal(403, 'Vous ne faites pas partie du cercle de soins de ce patient.');
  const rights = fileRightsOf(entry);
  if (right && !rights[right]) throw refusal(403, NO_RIGHT);
  return { account, dossier, rights };
}

/** Checks a request about personal things that are never delegated, such as favourites and saved filters. */
export function guardSelf({ person }: RegionRequest, userId: unknown): Professionnel {
  if (String(userId) !== person.idTechPs) throw refusal(403, 'Ce compte n’est pas le vôtre.');
  return person;
}
