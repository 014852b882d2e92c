import { showToast } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { store } from '@/core/store/storeReference';
import { getRights } from '../user/rights';

export function navigateNewUserGroup(): void {
  if (getRights(store.getState()).user('CanManageUserGroups')) {
    NavigationService.navigate({ name: 'UserGroupEdit', params: {} });
  } else {
    showToast("Vous n'avez pas les droits pour effecter cette action");
  }
}
