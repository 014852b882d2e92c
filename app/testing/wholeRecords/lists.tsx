/*
 * Sets up tests that remove a member from a favourite group or a professional from a work list.
 * Both screens hand their members to another screen, so a helper catches that navigation and calls
 * its return callback with an edited list. The route holds an older record than the server's
 * answer, and the request must start from the server's. The same helper puts the removed person
 * back.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { UserGroupEditScreen } from '@/nimbra/userGroups/UserGroupEditScreen';
import { WorkListEditScreen } from '@/nimbra/workLists/WorkListEditScreen';
import type { Place } from './place';

const [OWNER, NURSE, MIDWIFE] = [
  { Id: 41, ProfessionalId: 7, IsOwner: true },
  { Id: 42, ProfessionalId: 8 },
  { Id: 43, ProfessionalId: 9 },
];
const WORK_LIST = { Id: 4, Title: 'Tournée', Description: '', Professionals: [OWNER, NURSE] };
const GROUP = {
  Id: 3,
  Name: 'Secteur nord',
  Description: '',
  IsActive: true,
  Members: [{ UserId: 8 }, { UserId: 9 }],
  Sharings: [{ UserId: 8 }],
};

/** Opens the screen of the members, and gives back there what `edit` makes of them. */
function editMembers(edit: (members: never[]) => unknown[]): void {
  // The mocked `push` opens nothing; it only records the parameters, including the callback that
  // the member screen would have called.
  const navigate = jest.spyOn(NavigationService, 'push').mockReturnValue();
  fireEvent.press(screen.getByLabelText('Membres'));
  const [{ params }] = navigate.mock.lastCall as unknown as [{ params: Record<string, never> }];
  // The two editors name their list differently, hence the fallback from `members` to `userList`.
  (params.onGoBack as (members: unknown[]) => void)(edit(params.members ?? params.userList));
  navigate.mockRestore();
}

export const listPlaces: Place[] = [
  {
    place: 'a favourite group',
    sentTo: 'UpdateUserGroup',
    Screen: UserGroupEditScreen,
    params: { userGroup: GROUP },
    answers: {
      // The route's group is active with members 8 and 9; here it is inactive with 10 and 9.
      // Removing 9 must therefore send `[10]`, not `[8]`.
      GetUserGroupsByUserId: () => ({
        CreatedUserGroups: [{ ...GROUP, IsActive: false, Members: [{ UserId: 10 }, { UserId: 9 }], Sharings: [] }],
      }),
    },
    change: () => editMembers((members: { UserId: number }[]) => members.filter(({ UserId }) => UserId !== 9)),
    save: 'updateUserGroup',
    kept: { UserGroupId: 3, IsActive: false, MemberIds: [10, 9], SharingIds: [] },
    changed: { MemberIds: [10] },
    stored: { Id: 3, Members: [{ UserId: 10 }] },
    // Adds 9 at the end, which gives `[10, 9]` again. The final comparison depends on order, so
    // the removed member has to be the last one in the server's answer.
    putBack: () => editMembers((members) => [...members, { UserId: 9, User: { Id: 9 } }]),
  },
  {
    place: 'a work list',
    sentTo: 'UpdateWorkList',
    Screen: WorkListEditScreen,
    params: { workList: WORK_LIST },
    answers: {
      GetAllWorkListByProfessionalId: () => [
        { ...WORK_LIST, Title: 'Tournée du matin', Professionals: [OWNER, MIDWIFE, NURSE] },
      ],
    },
    change: () => editMembers((members: { Id: number }[]) => members.filter(({ Id }) => Id !== NURSE.Id)),
    save: 'sendData',
    kept: { workList: { Title: 'Tournée du matin' }, professionals: [OWNER, MIDWIFE, NURSE] },
    changed: { professionals: [OWNER, MIDWIFE], professionalsToBeDeleted: [NURSE] },
    stored: { Id: 4, Professionals: [OWNER, MIDWIFE] },
    putBack: () => editMembers((members) => [...members, NURSE]),
  },
];
