import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { navigateNewUserGroup } from './navigateNewUserGroup';
import { UserGroups } from './UserGroups';

export function UserGroupScreen(props: ScreenProps<'UserGroups'>) {
  useHeaderActions(props, { navigateNewUserGroup });
  return <UserGroups />;
}
