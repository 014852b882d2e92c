import { View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { FilteredList } from '@/ui/load/FilteredList';
import { type Load, useLoad } from '@/ui/load/useLoad';
import { commonStyles } from '@/ui/styles/commonStyles';
import { KeptTabs } from '@/ui/tabs/KeptTabs';
import { idUserIdentifie } from '../user/accountActedFor';
import { isGroupMatch, sortGroups } from './userGroup.rules';
import type { UserGroup } from './userGroup.types';
import { UserGroupLineComponent } from './UserGroupLineComponent';
import { UserGroupService } from './UserGroupService';

/** Lists the favourite groups of the account acted for, on a screen or in a tab. `navigateNewUserGroup` creates one. */
export function UserGroups() {
  const owner = useCommonSelector(idUserIdentifie);
  const load = useLoad({
    name: 'getUserGroupsForUser',
    ask: async () => (await new UserGroupService().GetUserGroupsByUserId(owner)).data,
    subject: owner,
    refreshOn: 'userGroupsRefresh',
  });
  if (load.isOffline) return <OfflineComponent />;

  const tab = (name: string, userGroups: UserGroup[] | null | undefined, isShared: boolean) => ({
    name,
    content: <UserGroupListComponent load={load} userGroups={sortGroups(userGroups)} isShared={isShared} />,
  });
  return (
    <View style={commonStyles.container}>
      <KeptTabs
        tabs={[
          tab('Groupes créés', load.value?.CreatedUserGroups, false),
          tab('Groupes partagés', load.value?.SharedUserGroups, true),
        ]}
      />
    </View>
  );
}

interface ListProps {
  load: Load;
  userGroups: UserGroup[];
  isShared: boolean;
}

function UserGroupListComponent({ load, userGroups, isShared }: ListProps) {
  return (
    <FilteredList
      load={load}
      title="Nom du groupe"
      items={userGroups}
      isMatch={isGroupMatch}
      getKey={({ Id }, index) => String(Id ?? `row ${index}`)}
      renderItem={(userGroup) => <UserGroupLineComponent userGroup={userGroup} isShared={isShared} />}
      texts={{ empty: 'Aucun groupe à afficher' }}
    />
  );
}
