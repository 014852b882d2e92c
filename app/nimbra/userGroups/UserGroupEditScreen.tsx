import { useState } from 'react';
import { ScrollView } from 'react-native';

import type { Answer } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { setUserGroupsRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { SubListRow } from '@/ui/cards/SubListRow';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { InputComponent } from '@/ui/fields/InputComponent';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { useLoad } from '@/ui/load/useLoad';
import { appStyles } from '@/ui/styles/appStyles';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { toEntry, type RecipientEntry } from '../directory/members';
import { UserService } from '../services/UserService';
import type { UserGroupSharing } from './userGroup.types';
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

const describeUnread = (count: number) =>
  count === 1
    ? 'Un participant de la conversation n’a pas pu être ajouté au groupe.'
    : `${count} participants de la conversation n’ont pas pu être ajoutés au groupe.`;

/** Creates, changes or deletes a favourite group. */
export function UserGroupEditScreen(props: ScreenProps<'UserGroupEdit'>) {
  const { userGroup, userGroupMemberIds } = props.route.params ?? {};
  // The key mounts a new editor when a notification reuses the open route for another group: the
  // old members must not stay.
  return <UserGroupEditor key={`${userGroup?.Id} ${userGroupMemberIds?.join()}`} {...props} />;
}

function UserGroupEditor(props: ScreenProps<'UserGroupEdit'>) {
  const dispatch = useCommonDispatch();
  const { userGroup, userGroupMemberIds: presetIds = [] } = props.route.params ?? {};
  const [name, setName] = useState(userGroup?.Name ?? '');
  const [description, setDescription] = useState(userGroup?.Description ?? '');
  const [isActive, setIsActive] = useState(userGroup ? Boolean(userGroup.IsActive) : true);
  const [isPublic, setIsPublic] = useState(Boolean(userGroup?.IsPublic));
  const [editedMembers, setMembers] = useState(userGroup && toEntries(userGroup.Members));
  const [sharings, setSharings] = useState(toEntries(userGroup?.Sharings));
  const preset = useLoad({
    name: 'readGroupMembers',
    ask: () => readMembers(presetIds),
    isEnabled: presetIds.length > 0,
    isEdited: true,
    worksOffline: true,
  });

  const members = editedMembers ?? preset.value ?? [];
  const isReading = presetIds.length > 0 && !preset.value;
  const unread = preset.value && !editedMembers ? presetIds.length - preset.value.length : 0;

  const request = (submit: Submit, verb: string, done: string, send: () => Promise<Answer>) =>
    submit({
      name: 'changeUserGroup',
      confirm: { title: `Voulez-vous ${verb} ce groupe de favoris ?`, option: 'Confirmer' },
      send: () => send().finally(() => dispatch(setUserGroupsRefresh(true))),
      success: `Le groupe de favoris a bien été ${done}`,
      failure: "Une erreur s'est produite",
      closes: true,
    });
  const checkMandatoryFields = () => {
    if (!name) showToast('Veuillez renseigner le nom du groupe');
    return Boolean(name) && !isReading;
  };
  const fields = [name, isActive, description, isPublic, members.map(idOf), sharings.map(idOf)] as const;

  useSubmit(props, {
    createUserGroup: (submit) =>
      checkMandatoryFields() && request(submit, 'créer', 'créé', () => service.CreateUserGroup(...fields)),
    updateUserGroup: (submit) =>
      userGroup &&
      checkMandatoryFields() &&
      request(submit, 'modifier', 'modifié', () => service.UpdateUserGroup(userGroup.Id, ...fields)),
    deleteUserGroup: (submit) =>
      userGroup && request(submit, 'suppprimer', 'supprimé', () => service.DeleteUserGroup(userGroup.Id)),
  });

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={appStyles.container}>
        {unread > 0 && <InfoBlocComponent type={TypeInfoBloc.DANGER} text={describeUnread(unread)} style={MARGIN} />}
        <InputComponent title="Nom du groupe *" value={name} onChange={setName} />
        <InputComponent title="Description" numberOfLines={3} value={description} onChange={setDescription} />
        <SwitchRow label="Activé" value={isActive} onChange={setIsActive} />
        <Users title="Membres" empty="Aucun membre" userList={members} onGoBack={setMembers} />
        <SwitchRow label="Public" value={isPublic} onChange={setIsPublic} />
        <Users title="Partages" empty="Aucun partage" userList={sharings} onGoBack={setSharings} />
      </ScrollView>
      <BlockScreenWithLoaderComponent isLoading={isReading} />
    </>
  );
}

const idOf = ({ UserId }: RecipientEntry) => UserId;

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
      onPress={() => NavigationService.navigate({ name: 'UserGroupUserList', params })}
    />
  );
}

const MARGIN = { margin: 10 };
