import { ScrollView } from 'react-native';

import type { Answer } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { SubListRow } from '@/ui/cards/SubListRow';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { appStyles } from '@/ui/styles/appStyles';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { toEntry, type RecipientEntry } from '../directory/members';
import { UserService } from '../services/UserService';
import { idUserIdentifie } from '../user/accountActedFor';
import type { UserGroup, UserGroupSharing } from './userGroup.types';
import { UserGroupService } from './UserGroupService';

const service = new UserGroupService();

/** Loads the users with these identifiers. Those who can't be loaded are left out. */
async function readMembers(ids: readonly Id[]): Promise<RecipientEntry[]> {
  const answers = await Promise.allSettled(ids.map((id) => new UserService().GetUserById(id)));
  return answers.flatMap((answer) =>
    answer.status === 'fulfilled' && answer.value.data?.Id ? toEntry(answer.value.data) : [],
  );
}

/** The members of a saved group. One whose data are missing stays in the group. */
const toEntries = (saved: readonly UserGroupSharing[] | null | undefined): RecipientEntry[] =>
  (saved ?? []).map(({ UserId, User }) => ({ UserId, User: User ?? { Id: UserId, FullName: 'Utilisateur inconnu' } }));

const toForm = (group?: UserGroup) => ({
  name: group?.Name ?? '',
  description: group?.Description ?? '',
  isActive: group ? Boolean(group.IsActive) : true,
  isPublic: Boolean(group?.IsPublic),
  // Undefined for a new group: its members are those of the conversation from which it is made, and are loaded first.
  members: group && toEntries(group.Members),
  sharings: toEntries(group?.Sharings),
});

const check = ({ name }: { name: string }) => (name ? undefined : 'Veuillez renseigner le nom du groupe');

const idOf = ({ UserId }: RecipientEntry) => UserId;

const describeUnread = (count: number) =>
  count === 1
    ? 'Un destinataire de la conversation n’a pas pu être ajouté au groupe. Veuillez l’ajouter vous-même.'
    : `${count} destinataires de la conversation n’ont pas pu être ajoutés au groupe. Veuillez les ajouter vous-même.`;

/** Creates, changes or deletes a favourite group. */
export function UserGroupEditScreen(props: ScreenProps<'UserGroupEdit'>) {
  const { userGroup, userGroupMemberIds } = props.route.params ?? {};
  // The key mounts a new editor when a notification reuses the open route for another group: the
  // old members must not stay.
  return <UserGroupEditor key={`${userGroup?.Id} ${userGroupMemberIds?.join()}`} {...props} />;
}

function UserGroupEditor(props: ScreenProps<'UserGroupEdit'>) {
  const { userGroup, userGroupMemberIds: presetIds = [] } = props.route.params ?? {};
  const owner = useCommonSelector(idUserIdentifie);
  const { form, change, save } = useEditedRecord({
    name: 'readUserGroup',
    given: userGroup,
    read: async () => {
      const { data: groups } = await service.GetUserGroupsByUserId(owner);
      return groups?.CreatedUserGroups?.find((one) => isSameId(one.Id, userGroup?.Id));
    },
    toForm,
    lists: { members: idOf, sharings: idOf },
    check,
  });
  const preset = useLoad({
    name: 'readGroupMembers',
    ask: () => readMembers(presetIds),
    isEnabled: presetIds.length > 0,
    isEdited: true,
    worksOffline: true,
  });

  const members = form.members ?? preset.value ?? [];
  const isReading = presetIds.length > 0 && !preset.value;
  const unread = preset.value && !form.members ? presetIds.length - preset.value.length : 0;

  const request = (submit: Submit, verb: string, done: string, send: () => Promise<Answer>) =>
    submit({
      name: 'changeUserGroup',
      confirm: { title: `Voulez-vous ${verb} ce groupe de favoris ?`, option: 'Confirmer' },
      creates: !userGroup,
      refreshes: 'userGroupsRefresh',
      send,
      success: `Le groupe de favoris a bien été ${done}`,
      failure: "Une erreur s'est produite",
      closes: true,
    });
  const checkMandatoryFields = () => {
    const mistake = check(form);
    if (mistake) showToast(mistake);
    return !mistake && !isReading;
  };
  const send = (group: typeof form, stored?: UserGroup) => {
    const memberIds = (group.members ?? members).map(idOf);
    const { name, isActive, description, isPublic, sharings } = group;
    const fields = [name, isActive, description, isPublic, memberIds, sharings.map(idOf)] as const;
    return stored ? service.UpdateUserGroup(stored.Id, ...fields) : service.CreateUserGroup(...fields);
  };

  useSubmit(props, {
    createUserGroup: (submit) => checkMandatoryFields() && request(submit, 'créer', 'créé', () => save(send)),
    updateUserGroup: (submit) =>
      userGroup && checkMandatoryFields() && request(submit, 'modifier', 'modifié', () => save(send)),
    deleteUserGroup: (submit) =>
      userGroup && request(submit, 'suppprimer', 'supprimé', () => service.DeleteUserGroup(userGroup.Id)),
  });

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={appStyles.container}>
        {unread > 0 && <RetryNotice text={describeUnread(unread)} onRetry={preset.reload} />}
        <InputComponent title="Nom du groupe *" value={form.name} onChange={(name) => change({ name })} />
        <InputComponent
          title="Description"
          numberOfLines={3}
          value={form.description}
          onChange={(description) => change({ description })}
        />
        <SwitchRow label="Activé" value={form.isActive} onChange={(isActive) => change({ isActive })} />
        <Users title="Membres" empty="Aucun membre" userList={members} onGoBack={(list) => change({ members: list })} />
        <SwitchRow label="Public" value={form.isPublic} onChange={(isPublic) => change({ isPublic })} />
        <Users
          title="Partages"
          empty="Aucun partage"
          userList={form.sharings}
          onGoBack={(sharings) => change({ sharings })}
        />
      </ScrollView>
      <BlockScreenWithLoaderComponent isLoading={isReading} />
    </>
  );
}

interface UsersProps {
  title: string;
  empty: string;
  userList: RecipientEntry[];
  onGoBack: (userList: RecipientEntry[]) => void;
}

function Users({ title, empty, userList, onGoBack }: UsersProps) {
  const params = { userList, userListName: title, onGoBack };
  return (
    <SubListRow
      title={title}
      empty={empty}
      names={userList.map(({ User }) => User?.FullName)}
      onPress={() => NavigationService.push({ name: 'UserGroupUserList', params })}
    />
  );
}
