import { DelegationState } from '@/annuaire/constants';
import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import { readAgain } from '@/core/store/readAgain';
import { useSentValue } from '@/ui/submit/useSentValue';
import type { Submission } from '@/ui/submit/useSubmit';
import { UserRelationService } from '../../services/UserRelationService';
import type { UserRelation } from '../../services/UserRelationService.types';
import type { Domain } from './relations.rules';

export interface RelationProps {
  relationUser: UserRelation;
  /** Whether the account acted for gives this delegation. */
  isUserSource: boolean;
  /** Whether the user may change the relation: only a referent may. */
  canModify: boolean;
}

type Change = Omit<Submission<true>, 'send'> & { send: () => Promise<unknown> };

const { ENABLED, DISABLED, IN_PROGRESS } = DelegationState;

const service = new UserRelationService();

const readRelation = async ({ UserIdSource, UserIdTarget }: UserRelation) =>
  (await service.GetUserRelations(UserIdSource)).data.find((one) => isSameId(one.UserIdTarget, UserIdTarget));

/** Changes one relation, one request after the other. */
export function useRelationChanges({ relationUser, isUserSource, canModify }: RelationProps) {
  const [relation, sendValue] = useSentValue(relationUser);
  const { UserIdSource: source, UserIdTarget: target } = relation;
  const name = (isUserSource ? relation.TargetUserFullName : relation.SourceUserFullName) ?? '';

  const refuse = () => showToast('Impossible de modifier une relation en délégation');
  const change = (changes: Partial<UserRelation>, { send, ...submission }: Change) => {
    if (!canModify) return refuse();
    void sendValue<true>(changes, {
      ...submission,
      send: () => send().then(() => true),
      refreshes: 'relationsRefresh',
    });
  };

  const save = (changes: Partial<UserRelation>) =>
    change(changes, {
      name: 'createOrUpdateUserRelation',
      send: async () => {
        const newest = await readAgain(() => readRelation(relation));
        return service.createOrUpdateUserRelation({ ...newest, ...changes });
      },
      success: 'Vos modifications ont bien été enregistrées',
      failure: 'Erreur lors de la modification de la relation',
    });

  const pressDomain = ({ field, code }: Domain) => {
    if (!canModify) return refuse();
    if (isUserSource) return save({ [field]: relation[field] === DISABLED ? ENABLED : DISABLED });
    if (relation[field] !== DISABLED) return;
    change(
      { [field]: IN_PROGRESS },
      {
        name: 'requestDelegation',
        // This request takes the two accounts in the opposite order: first the one that asks for the delegation.
        send: () => service.requestDelegation(target, source, code),
        failure: "Une erreur s'est produite lors de l'envoi la demande de délégation",
      },
    );
  };

  const accept = ({ field, code }: Domain) =>
    change(
      { [field]: ENABLED },
      {
        name: 'acceptDelegation',
        send: () => service.acceptDelegation(source, target, code),
        failure: "Une erreur s'est produite lors de l'acceptation de la demande de délégation",
      },
    );

  const deny = ({ field, code }: Domain) =>
    change(
      { [field]: DISABLED },
      {
        name: 'denyDelegation',
        send: () => service.denyDelegation(source, target, code),
        failure: "Une erreur s'est produite lors du refus de la demande de délégation",
      },
    );

  const remove = () =>
    change(
      {},
      {
        name: 'DeleteUserRelation',
        confirm: { option: 'Confirmer', title: `Voulez-vous vraiment supprimer la relation ${name} ?` },
        send: () => service.DeleteUserRelation(source, target),
        success: `${name} a bien été retiré de vos relations `,
        failure: "Erreur lors de la suppression de l'utilisateur",
        isDiscreet: false,
      },
    );

  const toggleFavourite = () => save({ EstFavori: !relation.EstFavori });

  return { relation, name, toggleFavourite, pressDomain, accept, deny, remove };
}
