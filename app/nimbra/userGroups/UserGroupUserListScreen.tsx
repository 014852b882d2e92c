import { isExternalStructureInSearch, isLocalStructureInSearch, isZOLVA } from '@/core/config/featureSwitchboard';
import { isSameGiven } from '@/core/ids';
import { closeFront } from '@/core/navigation/ownPlace';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEditedList } from '@/ui/edit/useEditedList';
import { useSubmit } from '@/ui/submit/useSubmit';
import { type DirectoryEntry, type DirectoryMenu, toDirectoryMenu } from '../directory/pickFromDirectory';
import { MemberList } from '../directory/MemberList';
import { addUsersToList, isUserAdded } from '../directory/members';

/**
 * Edits the members of a group, or the people with whom it is shared. Only the header's check button saves the changes.
 */
export function UserGroupUserListScreen(props: ScreenProps<'UserGroupUserList'>) {
  const { route, navigation } = props;
  const { list: userList, setList: setUserList, isChanged } = useEditedList(route.params.userList);
  const { submit } = useSubmit(props, {
    updateUserList: () => {
      if (!navigation.isFocused()) return;
      if (isChanged) route.params.onGoBack(userList);
      closeFront(props);
    },
  });

  const isListed = ({ Id }: DirectoryEntry) => isUserAdded(userList, Id);
  const menu: DirectoryMenu = [
    { text: "Ajouter un professionnel via l'annuaire", among: 'professionnels', isLeftOut: isListed },
    isExternalStructureInSearch() &&
      !isZOLVA && {
        text: "Ajouter une structure via l'annuaire",
        among: 'structures',
        isLeftOut: ({ FunctionalId }) => userList.some(({ User }) => isSameGiven(User?.FunctionalId, FunctionalId)),
      },
    isLocalStructureInSearch() && {
      text: 'Ajouter une structure via une recherche locale',
      among: 'structuresLocales',
      multiselect: false,
      isLeftOut: isListed,
    },
  ];

  const buttons = toDirectoryMenu(menu, (pick) =>
    submit({
      name: 'pickGroupUsers',
      savesNothing: true,
      send: pick,
      onDone: (users) => setUserList(addUsersToList(userList, users)),
    }),
  );
  return <MemberList entries={userList} onChange={setUserList} buttons={buttons} />;
}
