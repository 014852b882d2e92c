import { CABINET } from '../seed/accounts';
import type { Professionnel } from '../seed/people';
import { type Place, recordsOf } from './records';
import { knownUser, professionnelsOf } from './users';

export const [ENABLED, DISABLED, IN_PROGRESS] = [0, 1, 2];

/** A delegation: the source lets the target act in its name. */
export interface Relation {
  source: Professionnel;
  target: Professionnel;
  /** The states for patient records and for messaging. */
  states: [number, number];
  isFavourite?: boolean;
  isReferent?: boolean;
}

const stateOf = (isGranted: boolean) => (isGranted ? ENABLED : DISABLED);

function seedRelations(place: Place): Relation[] {
  const granted = professionnelsOf(place).flatMap((target) =>
    target.delegants.flatMap(({ idTechPs, estDelegueDossier, estDelegueDiscussion }): Relation[] => {
      const source = place.region.people.get(idTechPs);
      if (!source) return [];
      const states: Relation['states'] = [stateOf(estDelegueDossier), stateOf(estDelegueDiscussion)];
      const [isReferent, isFavourite] = [CABINET.referente, CABINET.delegue].map(({ login }) => login === target.login);
      return [{ source, target, states, isReferent, isFavourite }];
    }),
  );
  const [medecin, remplacant, infirmiere, secretaire] = (
    ['medecin', 'remplacant', 'infirmiere', 'secretaire'] as const
  ).map((role) => knownUser(place, role));
  const relations: Relation[] = [
    ...granted,
    { source: medecin, target: remplacant, states: [IN_PROGRESS, IN_PROGRESS] },
  ];

  const managed = granted.find(({ isReferent }) => isReferent);
  if (!managed) return relations;
  const { source, target: referente } = managed;
  return [
    ...relations,
    { source, target: secretaire, states: [DISABLED, DISABLED] },
    { source, target: infirmiere, states: [DISABLED, IN_PROGRESS] },
    { source, target: remplacant, states: [IN_PROGRESS, IN_PROGRESS] },
    { source: infirmiere, target: referente, states: [DISABLED, DISABLED] },
  ];
}

export const relationsOf = recordsOf(seedRelations);

/**
 * Updates a person's delegations after a change. All access checks read `delegants`, so it counts
 * from the next request on.
 */
export function applyRelations(place: Place, target: Professionnel): void {
  target.delegants = relationsOf(place)
    .filter((relation) => relation.target === target && relation.states.includes(ENABLED))
    .map(({ source, states: [dossier, discussion] }) => ({
      idTechPs: source.idTechPs,
      estDelegueDossier: dossier === ENABLED,
      estDelegueDiscussion: discussion === ENABLED,
    }));
}

/** Whether a person may manage an account: it is his own, or he is its referent. */
export const manages = (place: Place, person: Professionnel, account: Professionnel) =>
  person === account ||
  relationsOf(place).some(({ source, target, isReferent }) => isReferent && source === account && target === person);
