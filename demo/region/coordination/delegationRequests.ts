import { recordsOf } from './records';
import { knownUser } from './users';

interface DelegationRequest {
  /** Who is asked to delegate. */
  source: string;
  target: string;
  /** 0 for patient files, 1 for discussions. */
  domain: number;
}

/** Those that wait for an answer: the locum asks the doctor for both domains. */
export const delegationRequestsOf = recordsOf((place): DelegationRequest[] =>
  [0, 1].map((domain) => ({
    source: knownUser(place, 'medecin').idTechPs,
    target: knownUser(place, 'remplacant').idTechPs,
    domain,
  })),
);
