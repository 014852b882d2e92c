import { useLoad } from '@/ui/load/useLoad';
import { KeptTabs } from '@/ui/tabs/KeptTabs';
import { UserRelationService } from '../../services/UserRelationService';
import { setDelegationCount } from '../../user/connectedUserInfosSlice';
import { useAccount } from '../useAccount';
import { UserRelationListComponent } from './UserRelationListComponent';

const TABS = [
  { name: 'Mes délégués', content: <UserRelationListComponent isUserSource /> },
  { name: 'Mes délégants', content: <UserRelationListComponent isUserSource={false} /> },
];

/** The profile's tab "Relations". It also updates the number on the tab. */
export function DelegationScreen() {
  const { userId } = useAccount();
  useLoad({
    name: 'getDelegationCount',
    ask: () => new UserRelationService().getDelegationCount(userId),
    storeWith: setDelegationCount,
    refreshOn: 'relationsRefresh',
    failure: 'Erreur lors de la récupération du nombre de demande délégation en attente',
  });

  return <KeptTabs tabs={TABS} />;
}
