import type { ComponentType } from 'react';
import { shallowEqual } from 'react-redux';

import { isUserGroups } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { FABComponent } from '@/ui/fab/FABComponent';
import type { GlyphName } from '@/ui/icons/Glyph';
import { KeptTabs } from '@/ui/tabs/KeptTabs';
import { UserGroups } from '../userGroups/UserGroups';
import { NotificationScreen } from './notifications/NotificationScreen';
import { ProfileInfoComponent } from './ProfileInfoComponent';
import { DelegationScreen } from './relations/DelegationScreen';

interface ProfileTab {
  name: string;
  icon: GlyphName;
  Pane: ComponentType;
  isOn?: () => boolean;
  hasDelegationCount?: boolean;
}

const TABS: ProfileTab[] = [
  { name: 'Profil', icon: 'user', Pane: ProfileInfoComponent },
  { name: 'Relations', icon: 'users-cog', Pane: DelegationScreen, hasDelegationCount: true },
  { name: 'Notification', icon: 'bell', Pane: NotificationScreen },
  { name: 'Groupe de favoris', icon: 'users', Pane: GroupsPane, isOn: isUserGroups },
];

const getTabs = () => TABS.filter(({ isOn }) => !isOn || isOn());

/** The screen "Mon compte". */
export function ProfilScreen() {
  const tabs = useCommonSelector(getTabs, shallowEqual);
  const delegationCount = useCommonSelector(({ connectedUserInfos }) => connectedUserInfos.delegationCount);

  return (
    <KeptTabs
      tabs={tabs.map(({ name, icon, Pane, hasDelegationCount }) => ({
        name,
        icon,
        quantity: hasDelegationCount ? delegationCount : 0,
        content: <Pane />,
      }))}
    />
  );
}

function GroupsPane() {
  const create = () => NavigationService.navigate({ name: 'UserGroupEdit', params: {} });
  return (
    <>
      <UserGroups />
      <FABComponent label="Créer un groupe" onPressFAB={create} />
    </>
  );
}
