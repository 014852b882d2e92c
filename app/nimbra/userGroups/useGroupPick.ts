import { showToast } from '@/core/GenericFunctions';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { useLoad } from '@/ui/load/useLoad';
import { useSubmit } from '@/ui/submit/useSubmit';
import { pickUserGroup } from './pickUserGroup';
import type { UserGroup, UserGroupMember } from './userGroup.types';
import { UserGroupService } from './UserGroupService';

const service = new UserGroupService();

/** Gives a function that lets the user choose a favourite group. The groups are loaded in advance. */
export function useGroupPick(onChosen: (members: UserGroupMember[]) => void): () => void {
  const account = useCommonSelector(getAccount);
  const { submit } = useSubmit();
  const name = 'getValidatedUserGroups';
  const ask = async () => (account ? (await service.GetValidatedUserGroupsByUserId(account)).data : undefined);
  const { value: groups } = useLoad({ name, ask, isQuiet: true });

  const open = (offered: UserGroup[]) =>
    pickUserGroup({
      offered,
      onChosen: ({ Members }) =>
        Members?.length ? onChosen(Members) : showToast('Le groupe sélectionné ne possède pas de membres.'),
    });
  return () =>
    groups
      ? open(groups)
      : void submit({
          name,
          savesNothing: true,
          send: ask,
          failure: 'Les groupes n’ont pas pu être chargés. Veuillez réessayer.',
          onDone: open,
        });
}
